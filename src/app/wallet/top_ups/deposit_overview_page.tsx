import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { DateTimeHelper } from "@/app/common/date_time_helper";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { useClosePage } from "@/app/routing/use_page";
import { MoneyAmount } from "@/core/data/models/money_amount";
import type { WalletDepositDetails } from "@/core/data/models/top_ups";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { language } from "@/packages/localization/localization";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { CopyToClipBoardIconWidget } from "@/packages/zarnel_ui/controls/copy_to_clipboard_icon_widget";
import { RetryPage } from "@/packages/zarnel_ui/feedback/retry_page";
import { IconInputField } from "@/packages/zarnel_ui/inputs/icon_input_field";
import { PriceInputfield } from "@/packages/zarnel_ui/inputs/price_input_field";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { copyText } from "@/platform/clipboard";
import { forbidScreenshots } from "@/platform/error_reporting";
import { DepositDetailsCubit } from "./deposit_details_cubit";

interface Props {
  depositId: string;
  /** Given where the details are known already. */
  details?: WalletDepositDetails;
}

/** The bank transfer has to bear all of this. */
export function DepositOverviewPage({ depositId, details }: Props) {
  useEffect(forbidScreenshots, []);
  const create = provide(DepositDetailsCubit, () => new DepositDetailsCubit(depositId, details));
  return (
    <Provide all={[create]}>
      <DepositOverview />
    </Provide>
  );
}

function DepositOverview() {
  const cubit = useBloc(DepositDetailsCubit);
  const { walletDepositDetails: details, error } = useBlocState(cubit);
  const closePage = useClosePage();
  const title = t("deposit.deposit_page.title");
  if (details) {
    return (
      <ScreenWrapperWithBottomActionButton
        title={title}
        backgroundColor={zarnelColorsPalette.white}
        label={t("ok_clear")}
        onPress={() => closePage()}
      >
        <ScrollPage>
          <View style={styles.content}>
            <Explanation />
            <TransferDetails details={details} />
            <BeneficiaryDetails details={details} />
          </View>
        </ScrollPage>
      </ScreenWrapperWithBottomActionButton>
    );
  }
  return (
    <View style={styles.page}>
      <ZAppBar title={title} />
      {error ? (
        <RetryPage message={error.message} onRetry={() => void cubit.getDeposit()} />
      ) : (
        <CentredSpinner />
      )}
    </View>
  );
}

function Explanation() {
  return (
    <View style={styles.group}>
      <ZText>
        {`${t("deposit.deposit_overview.explanation")} `}
        <LinkTextSpan
          text={t("deposit.deposit_overview.learn_more")}
          onTap={() => openArticle(Links.despositsAndWithdrawlsInfo)}
        />
      </ZText>
      <ZText>{t("deposit.deposit_overview.deposit_amount_transfer_info")}</ZText>
      <ZText>{t("deposit.deposit_overview.details_sent_to_email")}</ZText>
    </View>
  );
}

function TransferDetails({ details }: { details: WalletDepositDetails }) {
  const { amountToDeposit, iban, wireReference, expiresAt } = details;
  const expiry = DateTimeHelper.formatToDateOnly(expiresAt, language());
  return (
    <>
      <View style={styles.group}>
        <PriceInputfield
          isEnabled={false}
          caption={t("deposit.deposit_overview.amount_field_label")}
          value={MoneyAmount.fromCents(amountToDeposit).amountInEuroFormattedWithoutEuro}
        />
        <ZText type="bodySmall">{t("deposit.deposit_overview.additional_fees")}</ZText>
      </View>
      <CopiedField caption="IBAN:" value={iban} />
      <View style={styles.group}>
        <CopiedField caption={t("deposit.deposit_overview.reference_code")} value={wireReference} />
        <ZText type="bodySmall">
          {t("deposit.deposit_overview.reference_code_tip", { args: [expiry] })}
        </ZText>
      </View>
    </>
  );
}

function CopiedField({ caption, value }: { caption: string; value: string }) {
  return (
    <IconInputField
      isReadOnly
      caption={caption}
      value={value}
      suffix={
        <CopyToClipBoardIconWidget
          copy={() => copyText(value)}
          message={t("copied_to_clipboard", { args: [caption] })}
        />
      }
    />
  );
}

function BeneficiaryDetails({ details }: { details: WalletDepositDetails }) {
  const { beneficiaryName, bic, beneficiaryAddress, beneficiaryCountry } = details;
  const lines = [
    [t("deposit.deposit_overview.beneficiary_name"), beneficiaryName],
    ["BIC:", bic],
    [t("deposit.deposit_overview.address"), beneficiaryAddress],
    [t("deposit.deposit_overview.country"), beneficiaryCountry],
  ];
  return lines.map(([label, value]) => (
    <View key={label} style={styles.line}>
      <ZText style={styles.label}>{label}</ZText>
      <ZText selectable>{value}</ZText>
    </View>
  ));
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: zarnelColorsPalette.white },
  content: { gap: 24, padding: 16 },
  group: { gap: 8 },
  line: { gap: 6 },
  label: { fontWeight: "700" },
});
