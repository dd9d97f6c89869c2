import { showCaptcha } from "@/app/captcha/show_captcha";
import { ZPhoneField } from "@/app/common/inputs/z_phone_field";
import { t } from "@/app/common/t";
import { Validator } from "@/app/common/validator";
import { siteCountry } from "@/app/environment/site_country";
import { useImageSelection } from "@/app/pictures/use_image_selection";
import { useClosePage } from "@/app/routing/use_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { AuthenticationUninitialized } from "@/app/session/authentication_state";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { SecondaryButton } from "@/packages/zarnel_ui/buttons/secondary_button";
import { LoadingPage } from "@/packages/zarnel_ui/feedback/loading_page";
import { icons } from "@/packages/zarnel_ui/icons";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import { ScrollingForm } from "@/packages/zarnel_ui/inputs/scrolling_form";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { AttachedPictures } from "./attached_pictures";
import { ContactFormCubit } from "./contact_form_cubit";

export function ContactFormPage() {
  const session = useBloc(AuthenticationBloc);
  const isUndecided = useBlocState(
    session,
    (state) => state instanceof AuthenticationUninitialized,
  );
  if (isUndecided) return <LoadingPage />;

  const create = () => {
    const { user } = session.state;
    const phone = user?.userPhoneNumber(siteCountry());
    return new ContactFormCubit({ email: user?.email, phone, name: user?.name });
  };
  return (
    <Provide all={[provide(ContactFormCubit, create)]}>
      <ContactFormView />
    </Provide>
  );
}

function ContactFormView() {
  const cubit = useBloc(ContactFormCubit);
  const state = useBlocState(ContactFormCubit);
  const session = useBloc(AuthenticationBloc);
  const form = useForm();
  const pictures = useImageSelection();
  const closePage = useClosePage();

  useBlocListener(
    ContactFormCubit,
    (previous, { success, submissionErrorMessage, errorMessage }) => {
      if (errorMessage) ZarnelSnackbar.error(t(errorMessage));
      if (!success || previous.success) return;
      if (submissionErrorMessage) ZarnelSnackbar.info(submissionErrorMessage);
      else ZarnelSnackbar.success(t("contact_form.did_send"));
      closePage();
    },
  );

  const send = () => {
    if (state.isSubmitting || !form.validate()) return;
    if (session.state.user) void cubit.onSubmit();
    else showCaptcha((token) => cubit.onCapchaTokenChanged(token));
  };
  const addPicture = async () =>
    cubit.onImagesAdd(await pictures.selectGalleryImage({ imageQuality: 80 }));
  const required = (label: string) => (text: string) =>
    Validator.isEmptyField(text) ? t("required", { args: [label] }) : undefined;

  return (
    <ScreenWrapperWithBottomActionButton
      title={t("contact_form.appbar_title")}
      backgroundColor={colors.white}
      label={t("contact_form.cta")}
      isDisabled={!state.canSubmit}
      isLoading={state.isSubmitting}
      onPress={send}
    >
      <ScrollingForm form={form}>
        <CustomTextFormField
          name="name"
          caption={t("contact_form.name")}
          value={state.name}
          onChange={cubit.onNameChanged}
          validator={required(t("contact_form.name"))}
          autofillHints="name"
          textInputAction="next"
        />
        <CustomTextFormField
          name="email"
          caption="Email"
          value={state.email}
          onChange={cubit.onEmailChanged}
          validator={(text) => Validator.validateEmail(text.trim())}
          isReadOnly={cubit.hasKnownEmail}
          keyboardType="email-address"
          textCapitalization="none"
          autofillHints="email"
          textInputAction="next"
        />
        <ZPhoneField
          name="phone"
          initialValue={state.phone}
          onChange={cubit.onPhoneChanged}
          autovalidateMode="onUserInteraction"
        />
        <CustomTextFormField
          name="message"
          caption={t("contact_form.message")}
          value={state.feedbackText}
          onChange={cubit.onFeedbackTextChanged}
          validator={required(t("contact_form.message"))}
          minLines={4}
          maxLines={4}
        />
        {state.imagesPresent && (
          <AttachedPictures
            pictures={state.images}
            onRemove={(index) => cubit.onImageRemove(index)}
          />
        )}
        <SecondaryButton.outlined
          label={t("contact_form.add")}
          icon={icons.addPicture}
          isDisabled={state.imagesPresent}
          onPress={addPicture}
        />
      </ScrollingForm>
    </ScreenWrapperWithBottomActionButton>
  );
}
