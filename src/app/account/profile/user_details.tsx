import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { LocationPicker } from "@/app/places/location_picker";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { useIfSignedIn } from "@/app/session/use_if_signed_in";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import type { Place } from "@/core/data/models/place";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { ZCard } from "@/packages/zarnel_ui/cards/z_card";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { withoutEmojis } from "@/packages/zarnel_ui/inputs/emoji_filter";
import { Form, useForm } from "@/packages/zarnel_ui/inputs/form";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { primary } from "@/packages/zarnel_ui/tokens/colors";
import { UserAvatar } from "./user_avatar";
import {
  UpdateUserDetails,
  UserDetailsBloc,
  UserDetailsError,
  UserDetailsSubmitted,
  UserDetailsSubmitting,
} from "./user_details_bloc";

export function UserDetails({ user }: { user: AuthenticatedUser }) {
  const create = provide(
    UserDetailsBloc,
    (read) => new UserDetailsBloc(read(AuthenticationBloc), user.id),
  );
  return (
    <ZCard elevation={2} style={styles.card}>
      <View style={styles.band} />
      <View style={styles.picture}>
        <UserAvatar user={user} />
      </View>
      <Provide all={[create]}>
        <Details user={user} />
      </Provide>
    </ZCard>
  );
}

/** Shows what the session knows, and keeps what is typed or chosen when that changes. */
function Details({ user }: { user: AuthenticatedUser }) {
  const bloc = useBloc(UserDetailsBloc);
  const isSubmitting = useBlocState(bloc, (state) => state instanceof UserDetailsSubmitting);
  const [typedName, setName] = useState<string>();
  const [chosenPlace, setPlace] = useState<Place>();
  const name = typedName ?? user.name;
  const place = chosenPlace ?? user.place;
  const form = useForm();
  const ifSignedIn = useIfSignedIn();

  useBlocListener(bloc, (_, state) => {
    if (state instanceof UserDetailsSubmitted) ZarnelSnackbar.success(t("user_details_updated"));
    if (state instanceof UserDetailsError) {
      const { failure, message } = state.exception;
      form.showErrors(failure.errors);
      ZarnelSnackbar.error(t(message));
    }
  });

  const save = () => {
    if (form.validate()) ifSignedIn(() => bloc.add(new UpdateUserDetails(name, place)));
  };

  return (
    <View style={styles.fields}>
      <Form form={form}>
        <CustomTextFormField
          name="name"
          caption={t("name")}
          value={name}
          onChange={setName}
          inputFormatters={[withoutEmojis]}
          validator={errorOfName}
          autovalidateMode="afterError"
          autofillHints="name"
          textCapitalization="words"
        />
        <LocationPicker
          name="place_id"
          hasLabel
          value={place?.regionAddress}
          onChanged={setPlace}
        />
      </Form>
      <ZarnelActionButton label={t("save_changes")} isLoading={isSubmitting} onPress={save} />
    </View>
  );
}

const shortestName = 3;

function errorOfName(name: string): string | undefined {
  if (!name) return t("required", { args: [t("name")] });
  if (name.length >= shortestName) return undefined;
  return t("short_field", { args: [t("name"), shortestName] });
}

const bandHeight = 80;

const styles = StyleSheet.create({
  card: { margin: 0, borderRadius: 0 },
  band: {
    position: "absolute",
    top: 0,
    left: 0,
    right: 0,
    height: bandHeight,
    backgroundColor: primary[200],
  },
  picture: { alignItems: "center", paddingTop: bandHeight - 50 },
  fields: { gap: 12, padding: 16 },
});
