import { WithdrawalOrderStatus } from "@/core/data/models/wallet_status";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";

/** The list and the details name a status with keys of their own. */
export const withdrawalLooks = {
  [WithdrawalOrderStatus.unsuccessful]: {
    icon: icons.failed,
    color: colors.error,
    listed: "unsuccessful",
  },
  [WithdrawalOrderStatus.inProgress]: {
    icon: icons.clock,
    color: colors.warning,
    listed: "inprogress",
  },
  [WithdrawalOrderStatus.semisuccessful]: {
    icon: icons.checkCircle,
    color: colors.success,
    listed: "semisuccessful",
  },
  [WithdrawalOrderStatus.successful]: {
    icon: icons.checkCircle,
    color: colors.success,
    listed: "successful",
  },
} as const;
