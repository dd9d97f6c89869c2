import type { FastifyInstance, FastifyRequest } from "fastify";
import { signedIn } from "../http/caller.ts";
import { fieldsOf, found, queryOf, type WithId } from "../http/input.ts";
import { tooLate } from "../http/order_moves.ts";
import { ownOrder } from "../http/own.ts";
import { pageOf } from "../http/paging.ts";
import { invalid, notFound } from "../http/refusal.ts";
import { showOrderInList } from "../views/order.ts";
import { showUser } from "../views/user.ts";
import { type Order, roleIn } from "../world/orders.ts";
import { type Review, type ReviewPoint, reviewPoints } from "../world/reviews.ts";

/** When an order has ended well, buyer and seller say what the other was like. */
export async function reviews(server: FastifyInstance) {
  const { world } = server;

  server.get("/api/me/review-requests", async (request) => {
    const own = world.orders.of(signedIn(request)).filter(isOver);
    const { items, paginator } = pageOf(request, own);
    return { review_requests: items.map((order) => showRequest(request, order)), paginator };
  });

  server.get<WithId>("/api/me/review-requests/:id", async (request) => ({
    review_request: showRequest(request, orderToReview(request, request.params.id)),
  }));

  server.get("/api/me/reviews/create", async (request) => {
    orderToReview(request, queryOf(request).user_review_request);
    return { review_options: showPoints(reviewPoints) };
  });

  server.post("/api/me/reviews", async (request) => {
    const person = signedIn(request);
    const order = orderToReview(request, fieldsOf(request).user_review_request);
    const role = roleIn(order, person) ?? "buyer";
    if (order.reviews?.[role]) throw tooLate();
    const form = request.body as Record<string, unknown>;
    const rating = Number(form.rating);
    if (!(Number.isInteger(rating) && rating >= 1 && rating <= 5)) {
      throw invalid({
        rating: {
          en: "Choose 1 to 5 stars",
          el: "Επιλέξτε από 1 έως 5 αστέρια",
          bg: "Изберете от 1 до 5 звезди",
        },
      });
    }
    const ticked = [form.positive_options, form.negative_options].flat();
    const [listing] = order.bundle.listings;
    const review: Review = {
      reviewer: person,
      rating,
      points: reviewPoints.filter(({ value }) => ticked.includes(value)),
      category: listing.category.name,
      createdAt: world.clock.now(),
    };
    order.reviews = { ...order.reviews, [role]: review };
    world.reviews.add(role === "buyer" ? order.bundle.seller : order.buyer, review);
    return { success: true };
  });

  server.get<WithId>("/api/users/:id/reviews", async (request) => {
    const person = found(world.people, request.params.id);
    const all = world.reviews.of(person);
    const { items, paginator } = pageOf(request, all, 20);
    const withRating = (stars: number) => all.filter(({ rating }) => rating === stars).length;
    return {
      user: showUser(request, person),
      ratingGroups: Object.fromEntries([5, 4, 3, 2, 1].map((stars) => [stars, withRating(stars)])),
      reviewOptionGroups: reviewPoints
        .map((point) => ({
          label: point.label,
          count: all.filter(({ points }) => points.includes(point)).length,
          is_positive: point.isPositive ? 1 : 0,
        }))
        .filter(({ count }) => count > 0),
      reviews: items.map(showReview),
      paginator,
    };
  });
}

const isOver = ({ status }: Order) => status === "payment_released";

function orderToReview(request: FastifyRequest, id: string | undefined): Order {
  const order = ownOrder(request, String(id));
  if (!isOver(order)) throw notFound();
  return order;
}

function showRequest(request: FastifyRequest, order: Order) {
  const isBuyer = order.buyer === request.person;
  const { buyer, seller } = order.reviews ?? {};
  const [own, others] = isBuyer ? [buyer, seller] : [seller, buyer];
  return {
    id: order.id,
    url: `${request.base}/user/review-requests/${order.id}`,
    subject: showOrderInList(request, order),
    is_pending: !own || !others,
    other_user: showUser(request, isBuyer ? order.bundle.seller : order.buyer),
    current_user_review: own ? showReview(own) : null,
    other_user_review: others ? showReview(others) : null,
  };
}

const showReview = ({ reviewer, rating, points, category, createdAt }: Review) => ({
  reviewer: { name: reviewer.name },
  rating,
  options: showPoints(points),
  category_name: category,
  created_at: createdAt.toISOString(),
});

function showPoints(points: ReviewPoint[]) {
  const show = (isPositive: boolean) =>
    points
      .filter((point) => point.isPositive === isPositive)
      .map(({ value, label }) => ({ value, label }));
  return { positive: show(true), negative: show(false) };
}
