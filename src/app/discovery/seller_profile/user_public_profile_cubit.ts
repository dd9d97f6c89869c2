import type { TranslationStatus } from "@/app/common/translation_status";
import type { Translation } from "@/core/data/models/translation";
import { type User, UserDetails } from "@/core/data/models/user";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { Cubit } from "@/packages/bloc/cubit";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class UserPublicProfileState extends Value {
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

/** What a seller tells everybody about themselves. */
export class UserPublicProfileCubit extends Cubit<UserPublicProfileState> {
  constructor(
    seller: User,
    private readonly repository: Profiles = locate("repository"),
  ) {
    super(new UserPublicProfileState());
    // A page that was opened by its address has asked for the whole profile already.
    if (seller instanceof UserDetails && seller.followers) this.show(seller);
    else void this.getUserPublicProfile(seller.id);
  }

  async getUserPublicProfile(userId: string): Promise<void> {
    this.update({ isProfileLoadInProgress: true, error: undefined });
    try {
      this.show(await this.repository.getUserDetails(userId));
    } catch (error) {
      this.fail(error);
    } finally {
      this.update({ isProfileLoadInProgress: false });
    }
  }

  async translateBio(): Promise<void> {
    const { userProfile, translatedUsersBio, isLoading } = this.state;
    if (translatedUsersBio) this.update({ translationStatus: "translatedText" });
    if (!userProfile || translatedUsersBio || isLoading) return;
    this.update({ isLoading: true, error: undefined });
    try {
      const [first] = await this.repository.getBioTranslation(userProfile.id);
      // The bio may have been written anew meanwhile.
      if (first && this.state.usersBio === userProfile.bio) {
        this.update({
          translatedUsersBio: first.translation,
          translationStatus: "translatedText",
        });
      }
    } catch (error) {
      this.fail(error);
    } finally {
      this.update({ isLoading: false });
    }
  }

  clearTranslation(): void {
    this.update({ translationStatus: "originalText" });
  }

  userBioUpdated(bio: string | undefined): void {
    this.update({
      userProfile: this.state.userProfile?.copyWith({ bio }),
      usersBio: bio,
      translatedUsersBio: undefined,
      translationStatus: "originalText",
    });
  }

  private show(userProfile: UserDetails): void {
    const { bio: usersBio, bioTranslatable: isBioTranslatable } = userProfile;
    this.update({ userProfile, usersBio, isBioTranslatable });
  }

  private update(changes: Partial<UserPublicProfileState>): void {
    this.emit(this.state.copyWith(changes));
  }

  private fail(error: unknown): void {
    reportFailure(this, error);
    this.update({ error });
  }
}
