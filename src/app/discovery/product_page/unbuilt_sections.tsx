// Parts of the page that are still to come. Each stands in its place already and shows nothing.

/** The owner's switch, and his ways to edit and remove the listing. */
export const ProductManagementSection = () => null;

/** How often the listing was seen in the last days, and the way to boost it. */
export const ImpressionsChart = () => null;

/** What a purchase costs, and its button. */
export const BuyItNowSection = () => null;

export const EscrowLotteryVIPCard = () => null;

/** Until when the seller is away. */
export const VacationBanner = () => null;

/** The ways to ask the seller and to make an offer. */
export const ContactCard = () => null;

/** Shows now and then what is going on in the marketplace. */
export const CampaignDialogPresenter = () => null;

/** At the lower edge of the page: why the listing isn't active, and what its owner can do. */
export const BottomStatusAnnouncements = () => null;
