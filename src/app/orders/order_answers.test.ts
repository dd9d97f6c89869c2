import { beforeEach, describe, expect, it } from "vitest";
import { Courier } from "@/core/data/models/courier";
import { eventually } from "@/core/testing/eventually";
import { signInAs, startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";
import type { AnyCubit } from "@/packages/bloc/cubit";
import { PhoneNumber } from "@/packages/phone_number/phone_number";
import { couriers } from "../../../marketplace/world/couriers";
import { deal, moveSimply } from "../../../marketplace/world/deals";
import type { Order } from "../../../marketplace/world/orders";
import type { Person } from "../../../marketplace/world/people";
import { DisputeMeetInPersonCubit } from "./meeting/dispute_meet_in_person_cubit";
import { MeetInPersonCubit } from "./meeting/meet_in_person_cubit";
import { answersOnce } from "./order_answers";
import { OrderBloc } from "./order_bloc";
import { OrderRejectionCubit } from "./order_request/order_rejection_cubit";
import { OrderSuccess } from "./order_state";
import { ReviewShipmentCubit } from "./parcel/review_shipment_cubit";
import { ShipmentDeliveryClaimCubit } from "./parcel/shipment_delivery_claim_cubit";
import { ReviewRefundRequestCubit } from "./refund_request/review_refund_request_cubit";
import { ShipmentRequestPendingCubit } from "./shipping/by_hand/shipment_request_pending_cubit";
import { IntegratedShipmentCubit } from "./shipping/voucher/integrated_shipment_cubit";
import { sampleOrder } from "./timeline/sample_order";

const marketplace = await startTestMarketplace();
const { repository } = startTestServices();

beforeEach(() => marketplace.world.reset());

interface Sheet {
  /** What the page hears when the answer was taken. Without it the page hears only of failures. */
  readonly told?: string;
  readonly cubit: AnyCubit;
  readonly submit: () => Promise<void>;
}

interface Row {
  readonly by: "maria" | "nikos";
  /** Left out when the two meet. */
  readonly courier?: string;
  /** The moves that have happened before. */
  readonly moves: readonly string[];
  readonly open: (page: OrderBloc, loaded: OrderSuccess) => Sheet | Promise<Sheet>;
}

const address = {
  firstName: "Νίκος",
  lastName: "Γεωργίου",
  addressLine1: "Ερμού 12",
  city: "Πάτρα",
  postalCode: "26221",
  country: "GR",
  phone: new PhoneNumber("GR", "6941234500"),
};

const sent = ["order-request/approve", "parcels/ship"];
const refused = [...sent, "deliver", "shipment/reject"];
const returned = [...refused, "refund-request/approve", "return-parcels/ship"];

const elta = new Courier({ id: "13", name: "ELTA", slug: "elta-post", isIntegrated: false });

type MeetingAnswer = Exclude<keyof MeetInPersonCubit, keyof AnyCubit>;

const meeting = (page: OrderBloc, answer: MeetingAnswer, told?: string): Sheet => {
  const cubit = new MeetInPersonCubit(page);
  return { cubit, told, submit: cubit[answer] };
};

const tracking = (page: OrderBloc, isReturn: boolean): Sheet => {
  const cubit = new ShipmentRequestPendingCubit(page, { courier: elta, isReturn });
  cubit.updateTrackingNumber(`${isReturn ? "RT" : "ZR"}${page.orderId}`);
  return { cubit, told: "isTrackingNumberSubmitted", submit: cubit.submitTrackingNumber };
};

const claiming = (page: OrderBloc, isReturn: boolean): Sheet => {
  const cubit = new ShipmentDeliveryClaimCubit(page, isReturn);
  return { cubit, told: "claimDeliverySuccess", submit: cubit.submit };
};

const reviewing = (page: OrderBloc, isReturn: boolean, isApproved: boolean): Sheet => {
  const cubit = new ReviewShipmentCubit(page, isReturn);
  cubit.updateRejectExplanation("It has a scratch");
  return isApproved
    ? { cubit, told: "approvalSubmitted", submit: cubit.submitApproval }
    : { cubit, told: "rejectionSubmitted", submit: cubit.submitRejection };
};

const refunding = (page: OrderBloc, isApproved: boolean): Sheet => {
  const cubit = new ReviewRefundRequestCubit(page, { country: "GR" });
  if (isApproved) cubit.goToApprovalStep();
  else cubit.goToRejectionStep();
  cubit.updateShipmentDetails(address);
  cubit.updateMessage("It worked");
  const told = isApproved ? "refundRequestApproved" : "refundRequestRejected";
  return { cubit, told, submit: cubit.submit };
};

/** The rows by the move that the answer makes. */
const rows: Record<string, Row> = {
  "order-request/reject": {
    by: "nikos",
    moves: [],
    open: ({ orderId }) => {
      const cubit = new OrderRejectionCubit(orderId);
      cubit.updateRejectionReason("item_already_sold");
      return { cubit, told: "submitted", submit: cubit.submitOrderRejection };
    },
  },
  "meeting-dispute": {
    by: "maria",
    moves: ["order-request/approve", "meeting/start", "meeting-item/approve"],
    open: (page) => {
      const cubit = new DisputeMeetInPersonCubit(page);
      cubit.updateRejectExplanation("It wasn't the one in the pictures");
      return { cubit, told: "rejectionSubmitted", submit: cubit.submitRejection };
    },
  },
  "meeting/start": {
    by: "nikos",
    moves: ["order-request/approve"],
    open: (page) => meeting(page, "startMeetInPerson"),
  },
  "meeting/cancel": {
    by: "nikos",
    moves: ["order-request/approve"],
    open: (page) => meeting(page, "cancelMeetInPerson"),
  },
  "meeting/reject": {
    by: "maria",
    moves: ["order-request/approve"],
    open: (page) => meeting(page, "rejectMeetInPerson"),
  },
  "meeting-item/approve": {
    by: "maria",
    moves: ["order-request/approve", "meeting/start"],
    open: (page) => meeting(page, "acceptMeetInPersonItem", "isItemAccepted"),
  },
  "meeting-item/reject": {
    by: "maria",
    moves: ["order-request/approve", "meeting/start"],
    open: (page) => meeting(page, "rejectMeetInPersonItem", "isItemRejected"),
  },
  "shipment-request/reject": {
    by: "nikos",
    courier: "elta-post",
    moves: ["order-request/approve"],
    open: (page) => {
      const cubit = new ShipmentRequestPendingCubit(page);
      return { cubit, told: "isShipmentRejected", submit: cubit.rejectShipmentRequest };
    },
  },
  "parcels/issue-voucher": {
    by: "nikos",
    courier: "geniki-taxydromiki-gr",
    moves: ["order-request/approve"],
    open: async (_, { order }) => {
      const cubit = new IntegratedShipmentCubit(order, "GR");
      await eventually(() => expect(cubit.state.isInitializing).toBe(false));
      cubit.updateSender(address);
      cubit.updateDropoffPickupOffice({ id: "1", address: "Ermou 1" } as never);
      return { cubit, told: "isVoucherCreated", submit: cubit.issueVoucher };
    },
  },
  "parcels/ship": {
    by: "nikos",
    courier: "elta-post",
    moves: ["order-request/approve"],
    open: (page) => tracking(page, false),
  },
  "shipment/claim": {
    by: "maria",
    courier: "elta-post",
    moves: sent,
    open: (page) => claiming(page, false),
  },
  "shipment/approve": {
    by: "maria",
    courier: "elta-post",
    moves: [...sent, "deliver"],
    open: (page) => reviewing(page, false, true),
  },
  "shipment/reject": {
    by: "maria",
    courier: "elta-post",
    moves: [...sent, "deliver"],
    open: (page) => reviewing(page, false, false),
  },
  "refund-request/approve": {
    by: "nikos",
    courier: "elta-post",
    moves: refused,
    open: (page) => refunding(page, true),
  },
  "refund-request/reject": {
    by: "nikos",
    courier: "elta-post",
    moves: refused,
    open: (page) => refunding(page, false),
  },
  "return-parcels/ship": {
    by: "maria",
    courier: "elta-post",
    moves: [...refused, "refund-request/approve"],
    open: (page) => tracking(page, true),
  },
  "return/claim": {
    by: "nikos",
    courier: "elta-post",
    moves: returned,
    open: (page) => claiming(page, true),
  },
  "return/approve": {
    by: "nikos",
    courier: "elta-post",
    moves: [...returned, "deliver"],
    open: (page) => reviewing(page, true, true),
  },
  "return/dispute": {
    by: "nikos",
    courier: "elta-post",
    moves: [...returned, "deliver"],
    open: (page) => reviewing(page, true, false),
  },
};

async function open({ by, courier: slug, moves, open }: Row) {
  const { world } = marketplace;
  const [buyer, seller] = ["maria", "nikos"].map((name) =>
    world.people.withEmail(`${name}@zarnel.test`),
  ) as [Person, Person];
  const [listing] = world.listings.publishedBy(seller);
  if (!listing) throw new Error("Nikos sells nothing");
  const courier = couriers.gr.find((each) => each.slug === slug);
  const bundle = world.bundles.of([listing]);
  const order = deal(world, { buyer, bundle, courier, isAskedFor: false, moves });

  await signInAs(by);
  const page = new OrderBloc(order.id, await repository.getUserRecord());
  await eventually(() => expect(page.state).toBeInstanceOf(OrderSuccess));
  return { order, page, sheet: await open(page, page.state as OrderSuccess) };
}

const taken = ({ told }: Sheet) => (told ? { [told]: true } : { error: undefined });
const historyOf = ({ history }: Order) => [...history];

describe.each(Object.entries(rows))("%s", (move, row) => {
  const fault = (order: Order, answer: "half" | "drop") =>
    marketplace.world.fail({
      path: `/payments/orders/${order.id}/${move}`,
      method: "POST",
      answer,
    });

  it("is told as taken although its answer is lost", async () => {
    const { order, page, sheet } = await open(row);
    fault(order, "half");
    const before = historyOf(order).length;
    await sheet.submit();
    expect(sheet.cubit.state).toMatchObject(taken(sheet));
    expect(historyOf(order).length).toBeGreaterThan(before);
    page.close();
  });

  it("is told as taken at the second tap when it arrived after the first was given up", async () => {
    const { order, page, sheet } = await open(row);
    fault(order, "drop");
    await sheet.submit();
    expect(sheet.cubit.state).not.toMatchObject(taken(sheet));
    moveSimply(marketplace.world, order, move, row.by === "maria" ? "buyer" : "seller");
    const arrived = historyOf(order);
    await sheet.submit();
    expect(sheet.cubit.state).toMatchObject(taken(sheet));
    expect(historyOf(order)).toEqual(arrived);
    page.close();
  });
});

it("finds an answer by where the order stands, though its history ends before that", async () => {
  const answer = answersOnce(async () => sampleOrder("shipment_disputed", ["shipment_delivered"]));
  const lost = () => Promise.reject(new Error("The answer is lost"));
  await answer((order) => order.had("shipment_disputed"), lost);
});
