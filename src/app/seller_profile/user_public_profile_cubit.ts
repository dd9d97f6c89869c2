import type { TranslationStatus } from "@/app/common/translation_status";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { Translation } from "@/core/data/models/translation";
import { type User, UserDetails } from "@/core/data/models/user";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class UserPublicProfileState extends Value {
  static override readonly toldOnce: News<UserPublicProfileState> = ["error"];

  readonly userProfile?: UserDetails;
  readonly usersBio?: string;
  readonly translatedUsersBio?: Translation;
  readonly isProfileLoadInProgress: boolean = false;
  /** The translation is on its way. */
  readonly isLoading: boolean = false;
  readonly translationStatus: TranslationStatus = "originalText";
  readonly isBioTranslatable: boolean = false;
  readonly error?: ApiResponseException;

  get hasUserBioAvailable(): boolean {
    return Boolean(this.usersBio);
  }

  get isTranslationShown(): boolean {
    return this.translationStatus === "translatedText";
  }

  /** The bio in the language that is shown. */
  get shownBio(): string | undefined {
    return this.isTranslationShown ? this.translatedUsersBio?.text : this.usersBio;
  }
}

type Profiles = Pick<Repository, "getUserDetails" | "getBioTranslation">;

export class UserPublicProfileCubit extends RequestCubit<UserPublicProfileState> {
  readonly getUserPublicProfile = this.loads(
    (userId: string) => this.repository.getUserDetails(userId),
    {
      // Whether the seller is followed depends on who asks.
      during: () => this.state.copyWith({ isProfileLoadInProgress: true, userProfile: undefined }),
      done: (profile) => this.withProfile(profile),
      failed: (error) => this.state.copyWith({ isProfileLoadInProgress: false, error }),
    },
  );

  private readonly fetchTranslation = this.sends(
    ({ id }: UserDetails) => this.repository.getBioTranslation(id),
    {
      during: () => this.state.copyWith({ isLoading: true }),
      done: ([first], { bio }) => {
        const { state } = this;
        // The bio may have been written anew meanwhile.
        if (!first || state.usersBio !== bio) return state.copyWith({ isLoading: false });
        return state.copyWith({
          isLoading: false,
          translatedUsersBio: first.translation,
          translationStatus: "translatedText",
        });
      },
      failed: (error) => this.state.copyWith({ isLoading: false, error }),
    },
  );

  constructor(
    seller: User,
    private readonly repository: Profiles = locate("repository"),
  ) {
    super(new UserPublicProfileState());
    // A page that was opened by its address has asked for the whole profile already.
    if (seller instanceof UserDetails && seller.followers) this.emit(this.withProfile(seller));
    else void this.getUserPublicProfile(seller.id);
  }

  async translateBio(): Promise<void> {
    const { userProfile, translatedUsersBio } = this.state;
    if (translatedUsersBio) this.emit(this.state.copyWith({ translationStatus: "translatedText" }));
    else if (userProfile) await this.fetchTranslation(userProfile);
  }

  clearTranslation(): void {
    this.emit(this.state.copyWith({ translationStatus: "originalText" }));
  }

  userBioUpdated(bio: string | undefined): void {
    this.emit(
      this.state.copyWith({
        userProfile: this.state.userProfile?.copyWith({ bio }),
        usersBio: bio,
        translatedUsersBio: undefined,
        translationStatus: "originalText",
      }),
    );
  }

  private withProfile(userProfile: UserDetails): UserPublicProfileState {
    return this.state.copyWith({
      isProfileLoadInProgress: false,
      userProfile,
      usersBio: userProfile.bio,
      isBioTranslatable: userProfile.bioTranslatable,
    });
  }
}
