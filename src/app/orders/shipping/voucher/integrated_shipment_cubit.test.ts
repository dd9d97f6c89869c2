/*
 * Checks the voucher form's rules and how its cubit sends it. The first two tests call
 * voucherErrors on states built by hand; the last two drive a real cubit over a faked repository.
 * The builders at the top supply a sample order, a form and a valid sender, so each test states
 * only what differs from a shipment that is in order.
 */
import { expect, it, vi } from "vitest";
import { ShipmentDetails } from "@/core/data/models/shipment_details";
import { IssueVoucherCreate } from "@/core/data/models/voucher";
import { eventually } from "@/core/testing/eventually";
import { PhoneNumber } from "@/packages/phone_number/phone_number";
import { sampleOrder } from "../../timeline/sample_order";
import { IntegratedShipmentCubit } from "./integrated_shipment_cubit";
import { IntegratedShipmentState } from "./integrated_shipment_state";
import { voucherErrors } from "./voucher_errors";

const courier = (slug: string) => ({ id: "1", name: slug, slug, is_integrated: true });
/**
 * The history follows the slug, so a test that wants a history has to name the courier too.
 */
const order = (slug = "box-now", ...history: string[]) =>
  sampleOrder("shipment_requested", history, { courier: courier(slug) });

const formOf = (hasLockers: boolean) =>
  IssueVoucherCreate.fromJson({
    form_fields: { compartment_size: { required: hasLockers }, parcel_measurement_limits: {} },
    form_values: {
      address: {
        first_name: "Νίκος",
        last_name: "Γεωργίου",
        address_line_1: "Ερμού 12",
        city: "Πάτρα",
        postal_code: "26221",
        phone: "6941234500",
        phone_country: "GR",
      },
    },
  });

/**
 * Valid as it is, which the first row below confirms, so the errors in the other rows come from
 * their own changes.
 */
const sender = ShipmentDetails.fromDefaultAddress(formOf(false).formValues.address, "GR");

// Each row holds a title, the changes to the sender and the exact errors expected. Two blanks pass
// as a first name because they are two characters, whereas "N" is one too few.
it.each([
  ["all is there", {}, {}],
  ["blanks are a name", { firstName: "  " }, {}],
  [
    "a letter isn't",
    { firstName: "N", lastName: "" },
    { surname: "required", name: "requires_at_least_two_chars" },
  ],
  ["a code with blanks around it", { postalCode: " 1234 " }, {}],
  ["a code that begins with 0", { postalCode: "0123" }, { postal_code: "invalid_field" }],
  ["a blank code", { postalCode: " " }, { postal_code: "required" }],
  ["no phone", { phone: new PhoneNumber("GR", "") }, { phone: "required" }],
  ["a phone too short", { phone: new PhoneNumber("GR", "694") }, { phone: "invalid_phone" }],
])("looks for what is wrong with the sender: %s", (_, changes, errors) => {
  // No form is set and the courier is Box Now, so neither a compartment nor an office is asked for
  // and the sender's errors stand alone.
  const state = new IntegratedShipmentState(order(), "GR");
  expect(voucherErrors(state.copyWith({ sender: sender.copyWith(changes) }))).toEqual(errors);
});

it("asks for a compartment or an office only where the courier needs one", () => {
  // The courier and the need for lockers vary separately: the office depends on the slug, the
  // compartment on the form.
  const errorsWith = (slug: string, hasLockers: boolean) =>
    voucherErrors(
      new IntegratedShipmentState(order(slug), "GR").copyWith({
        sender,
        issueVoucherCreateResults: formOf(hasLockers),
      }),
    );
  expect(errorsWith("box-now", true)).toEqual({ compartment_size: "required" });
  expect(errorsWith("geniki-taxydromiki-gr", false)).toEqual({ drop_off_point: "required" });
  expect(errorsWith("speedy", false)).toEqual({});
});

it("leads to the street before the name, at every attempt, and forgets what was mended", async () => {
  const cubit = await opened();
  // Collects the first key of the errors each time the state asks to scroll, which is the field
  // people are led to.
  const ledTo: (string | undefined)[] = [];
  cubit.stream.subscribe(({ scrollToErrors, errors }) => {
    if (scrollToErrors) ledTo.push(Object.keys(errors)[0]);
  });
  cubit.updateSender({ firstName: "", addressLine1: "" });
  // The second attempt changes nothing in the form and still has to lead to the street again.
  for (const _ of [1, 2]) await cubit.issueVoucher();
  // Mending the street removes its error at once, without another attempt, and leaves the one for
  // the name. It must not ask to scroll, or the list below would have a fourth entry.
  cubit.updateSender({ addressLine1: "Ερμού 12" });
  expect(cubit.state.errors).toEqual({ name: "required" });
  await cubit.issueVoucher();
  expect(ledTo).toEqual(["address_line_1", "address_line_1", "name"]);
});

it("orders one label, although the first answer is lost and people tap twice", async () => {
  // The first call fails as if the connection were lost, while the order fetched afterwards
  // already has its shipment. The cubit has to learn from that order that the label exists.
  const issueVoucher = vi.fn().mockRejectedValueOnce(new Error("offline"));
  const fetchOrder = vi.fn().mockResolvedValue(order("box-now", "shipment_created"));
  const cubit = await opened({ issueVoucher, fetchOrder });
  // Both calls start before either has finished, as with a double tap.
  await Promise.all([cubit.issueVoucher(), cubit.issueVoucher()]);
  expect(cubit.state).toMatchObject({ isSubmiting: false, isVoucherCreated: true });
  expect(issueVoucher).toHaveBeenCalledTimes(1);
});

/**
 * The given answers come last, so they can replace the default form. Waiting for the end of the
 * initial load matters, since the sender isn't filled in before it.
 */
async function opened(answers: object = {}): Promise<IntegratedShipmentCubit> {
  const issueVoucherCreate = async () => formOf(false);
  const cubit = new IntegratedShipmentCubit(order(), "GR", {
    issueVoucherCreate,
    ...answers,
  } as never);
  await eventually(() => expect(cubit.state.isInitializing).toBe(false));
  return cubit;
}
