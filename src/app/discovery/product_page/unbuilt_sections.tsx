// Parts of the page that are still to come. Each stands in its place already and shows nothing.

/** What a purchase costs, and its button. */
export const BuyItNowSection = () => null;

export const EscrowLotteryVIPCard = () => null;

/** The ways to ask the seller and to make an offer. */
export const ContactCard = () => null;

/** Shows now and then what is going on in the marketplace. */
export const CampaignDialogPresenter = () => null;
