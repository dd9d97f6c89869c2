import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { pushPage } from "@/app/routing/app_router";
import { useClosePage } from "@/app/routing/use_page";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { SecondaryButton } from "@/packages/zarnel_ui/buttons/secondary_button";
import { Divider } from "@/packages/zarnel_ui/divider";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { forbidScreenshots } from "@/platform/error_reporting";
import { BankAccountCreationPage } from "./bank_account_creation_page";
import { BankAccountTile } from "./bank_account_tile";
import { BankAccountsCubit } from "./bank_accounts_cubit";

/** The page closes with the id of the account that the money goes to. */
export function BankAccountPage() {
  useEffect(forbidScreenshots, []);
  return (
    <View style={styles.page}>
      <ZAppBar title={t("bank_accounts")} />
      <Provide all={[provide(BankAccountsCubit, () => new BankAccountsCubit())]}>
        <BankAccountChoice />
      </Provide>
    </View>
  );
}

function BankAccountChoice() {
  const cubit = useBloc(BankAccountsCubit);
  const { items, isLoading } = useBlocState(cubit);
  const closePage = useClosePage();
  useBlocListener(cubit, (_, { error }) => {
    if (error) tellFailure(error);
  });

  const add = async () => closePage(await pushPage(() => <BankAccountCreationPage />).result);

  if (isLoading) return <CentredSpinner />;
  return (
    <ScrollPage>
      {items ? (
        items.map((account) => (
          <View key={account.id}>
            <BankAccountTile account={account} onTap={() => closePage(account.id)} />
            <Divider />
          </View>
        ))
      ) : (
        <RetryBlock message="something_went_wrong" onRetry={() => void cubit.load()} />
      )}
      <View style={styles.add}>
        <SecondaryButton.outlined isFullWidth label={t("add_new")} onPress={() => void add()} />
      </View>
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: zarnelColorsPalette.white },
  add: { padding: 16 },
});
