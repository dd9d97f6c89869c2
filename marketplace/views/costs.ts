import type { FastifyRequest } from "fastify";
import { walletPart } from "../world/payments.ts";
import { showWallet } from "./wallet.ts";

interface Costs {
  purchaseAmount: number;
  shippingCost: number;
  serviceFee: number;
}

/** What a buyer pays, and how much of it comes from his wallet. All amounts are in cents. */
export function showCosts(request: FastifyRequest, costs: Costs) {
  return {
    purchase_amount: costs.purchaseAmount,
    service_fee: costs.serviceFee,
    ...showTotal(request, costs),
    wallet: showWallet(request),
  };
}

export function showTotal({ person, server }: FastifyRequest, costs: Costs) {
  const total = costs.purchaseAmount + costs.shippingCost + costs.serviceFee;
  const balance = person ? server.world.wallets.of(person).balance : 0;
  const fromWallet = walletPart(total, balance);
  return {
    shipping_cost: costs.shippingCost,
    total_cost: total,
    total_cost_wallet_covered: fromWallet,
    total_cost_card_covered: total - fromWallet,
  };
}
