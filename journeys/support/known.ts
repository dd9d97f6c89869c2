/** Ids of what the marketplace has at each start. */
export const known = {
  maria: "100000",
  nikos: "100001",

  kite: "1000040",
  motorcycle: "1000041",
  /** They are only handed over in person. */
  gloves: "1000043",
  soldConsole: "1000042",
  kiteInBulgaria: "1000128",

  // Maria's own listings.
  painting: "1000000",
  expiringBike: "1000015",
  hiddenPan: "1000008",
  pausedJudoSuit: "1000009",
  pausedBoat: "1000010",
  expiredRims: "1000013",

  /** Nikos asks Maria about the painting. */
  conversation: "2000000",
  conversationAboutBoots: "2000001",
  /** Nikos is the seller. */
  conversationWithSeller: "2000014",

  // What Maria buys from Nikos.
  orderToPay: "4000000",
  orderToAccept: "4000001",
  finishedOrder: "4000008",
  /** The first order that is made after the start has this id. */
  newOrder: "4000009",

  newTopUp: "6000000",
};
