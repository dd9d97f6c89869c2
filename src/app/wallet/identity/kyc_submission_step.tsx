import { StyleSheet, View } from "react-native";
import { t, tHtml } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { ZHtml } from "@/packages/zarnel_ui/html/z_html";
import { RadioGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { RadioButton } from "@/packages/zarnel_ui/inputs/radio_button";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { KycImageBox } from "./kyc_image_box";
import { type DocumentType, KycSubmissionCubit } from "./kyc_submission_cubit";

/** The second step asks for pictures of a document. */
export function KycSubmissionStep() {
  const cubit = useBloc(KycSubmissionCubit);
  const documentType = useBlocState(cubit, (state) => state.documentType);
  const choice = (value: DocumentType, label: string) => (
    <RadioButton
      value={value}
      groupValue={documentType}
      label={label}
      onChanged={(type) => cubit.setDocumentType(type)}
    />
  );
  return (
    <>
      <ZText role="heading" aria-level={2} type="titleMedium">
        {t("choose_document_type")}
      </ZText>
      <RadioGroup label={t("choose_document_type")} style={styles.types}>
        {choice("id_card", t("id_card"))}
        {choice("passport", `${t("passport")} / ${t("driving_license")}`)}
      </RadioGroup>
      <View style={styles.pictures}>
        {documentType === "id_card" ? (
          <>
            <KycImageBox side="frontPage" label={t("kyc_front_face")} />
            <KycImageBox side="backPage" label={t("kyc_back_face")} />
          </>
        ) : (
          <KycImageBox
            side="frontPage"
            label={t("kyc_front_face")}
            explanation={t("personal_details_page")}
          />
        )}
      </View>
      <ZarnelCard.info>
        <ZHtml html={tHtml("kyc_explanation")} />
      </ZarnelCard.info>
    </>
  );
}

const styles = StyleSheet.create({
  types: { flexDirection: "row", flexWrap: "wrap", columnGap: 16 },
  pictures: { flexDirection: "row", flexWrap: "wrap", gap: 16 },
});
