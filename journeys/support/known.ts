/** Ids of what the marketplace has at each start. */
export const known = {
  maria: "100000",
  nikos: "100001",

  kite: "1000002",
  motorcycle: "1000006",
  /** They are only handed over in person. */
  gloves: "1000011",
  soldConsole: "1000154",
  kiteInBulgaria: "1003378",

  // Maria's own listings.
  painting: "1000001",
  expiringBike: "1000170",
  hiddenPan: "1000172",
  pausedJudoSuit: "1000173",
  pausedBoat: "1000174",
  expiredRims: "1000177",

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
