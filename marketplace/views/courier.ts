import type { Courier } from "../world/couriers.ts";

export function showCourier({ id, name, slug, isIntegrated, phone }: Courier) {
  return {
    id,
    name,
    slug,
    is_integrated: isIntegrated,
    metadata: { phones: [phone], discover_points_url: null },
    toggle_info: { can_be_disabled: !isIntegrated, enabled_by_default: true },
  };
}
