import { once } from "@/core/containers/once";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class UpdatePasswordState extends Value {
  static override readonly toldOnce: News<UpdatePasswordState> = ["passwordUpdated", "error"];

  readonly currentPassword: string = "";
  readonly newPassword: string = "";
  readonly verifyNewPassword: string = "";
  readonly isSubmitting: boolean = false;
  readonly passwordUpdated?: boolean;
  readonly error?: ApiResponseException;
}

export class UpdatePasswordCubit extends RequestCubit<UpdatePasswordState> {
  private readonly change = once(
    (current: string, next: string, confirmation: string) =>
      this.repository.updatePassword(current, next, confirmation),
    async (_, next) =>
      (await this.repository.tryPassword(next, this.email)) && { answer: undefined },
  );

  private readonly send = this.sends(this.change, {
    during: () => this.state.copyWith({ isSubmitting: true }),
    done: () => this.state.copyWith({ isSubmitting: false, passwordUpdated: true }),
    failed: (error) => this.state.copyWith({ isSubmitting: false, error }),
  });

  constructor(
    private readonly email: string,
    private readonly repository: Pick<Repository, "updatePassword" | "tryPassword"> = locate(
      "repository",
    ),
  ) {
    super(new UpdatePasswordState());
  }

  updatePassword(): Promise<void> {
    const { currentPassword, newPassword, verifyNewPassword } = this.state;
    return this.send(currentPassword, newPassword, verifyNewPassword);
  }

  updateCurrentPassword = (currentPassword: string) =>
    this.emit(this.state.copyWith({ currentPassword }));

  updateNewPassword = (newPassword: string) => this.emit(this.state.copyWith({ newPassword }));

  updateConfirmNewPassword = (verifyNewPassword: string) =>
    this.emit(this.state.copyWith({ verifyNewPassword }));
}
