import { personal } from "@/platform/personal";
import type { Api } from "../api/api";
import type { UserRepository } from "../user_repository";
import { accountRepository } from "./account_repository";
import { createChanges } from "./changes";
import { chatRepository } from "./chat_repository";
import { favoritesRepository } from "./favorites_repository";
import { recentCategories } from "./recent_categories";
import { recentQueries } from "./recent_queries";

export function createRepository(api: Api, userRepository: UserRepository) {
  const changes = createChanges();
  userRepository.expectNoAnswer();
  const repository = {
    ...api,
    ...changes,
    ...accountRepository(api, userRepository, changes),
    ...chatRepository(api, userRepository, changes),
    ...favoritesRepository(api, userRepository, changes),
    ...recentCategories(personal),
    ...recentQueries(personal),
  };
  // Those endpoints of the API that aren't loaded yet can't be copied.
  return Object.setPrototypeOf(repository, api) as typeof repository;
}

export type Repository = ReturnType<typeof createRepository>;
