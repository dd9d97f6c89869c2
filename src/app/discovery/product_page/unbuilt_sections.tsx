// Parts of the page that are still to come. Each stands in its place already and shows nothing.

export const EscrowLotteryVIPCard = () => null;

/** Shows now and then what is going on in the marketplace. */
export const CampaignDialogPresenter = () => null;
