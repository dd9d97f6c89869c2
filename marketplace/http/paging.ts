import type { FastifyRequest } from "fastify";

/**
 * One page of a list as "page" and "limit" of the request ask for it, with the paging
 * block of the answer. A page 0 is the first page too.
 */
export function pageOf<Item>(request: FastifyRequest, all: Item[], standardLimit = 36) {
  const query = request.query as Record<string, string | undefined>;
  const page = Math.max(1, Number.parseInt(query.page ?? "", 10) || 1);
  const limit = Math.min(100, Math.max(1, Number.parseInt(query.limit ?? "", 10) || standardLimit));
  const lastPage = Math.max(1, Math.ceil(all.length / limit));
  return {
    items: all.slice((page - 1) * limit, page * limit),
    paginator: {
      current_page: page,
      last_page: lastPage,
      per_page: limit,
      next_page_url: page < lastPage ? addressOfPage(request, page + 1) : null,
      previous_page_url: page > 1 ? addressOfPage(request, page - 1) : null,
    },
  };
}

function addressOfPage(request: FastifyRequest, page: number) {
  const address = new URL(request.base + request.url);
  address.searchParams.set("page", String(page));
  return address.href;
}
