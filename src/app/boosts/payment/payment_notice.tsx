/*
 * Picks the card that explains an order's status to the user.
 */
import type { ReactNode } from "react";
import { t } from "@/app/common/t";
import type { BoostOrderStatus } from "@/core/data/models/boosts";
import { rowFor, type Word } from "@/packages/record/word";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";

/**
 * The rows are functions, so only the chosen card is built, and its text is looked up at the time
 * of drawing.
 */
const notices: Readonly<Record<BoostOrderStatus, () => ReactNode>> = {
  payment_pending_authorization: () => (
    <ZarnelCard.warning text={t("payment_pending_authorization_explanation")} />
  ),
  payment_attempt_failed: () => <ZarnelCard.error role="alert" text={t("payment_failed_retry")} />,
  payment_pending_provider_action: () => (
    <ZarnelCard.info role="alert" text={t("payment_pending_provider_action")} />
  ),
  unexpected_error_occured: () => (
    <ZarnelCard.error role="alert" text={t("unexpected_error_occured_explanation")} />
  ),
  payment_received: () => null,
};

/**
 * The status may be a word without a row. Then the optional call gives undefined and no notice
 * appears.
 */
export const PaymentNotice = ({ status }: { status: Word<BoostOrderStatus> }) =>
  rowFor(status, notices)?.();
