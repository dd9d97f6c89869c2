/**
 * Android's questions whether the app may do something. Whoever asks while another question is open takes the answer
 * away from it, and gets none either.
 */
export class Questions {
  open = 0;
  private answered: Promise<void> = Promise.resolve();
  private turn: Promise<void> = Promise.resolve();

  /** Somebody thinks about them until the given function is called. */
  leaveOpen(): () => void {
    let answer = () => {};
    this.answered = new Promise((resolve) => {
      answer = resolve;
    });
    return answer;
  }

  private ask = async () => {
    this.open++;
    await this.answered;
    if (this.open > 1) await new Promise(() => {});
    this.open--;
  };

  /** Expo's packages wait for each other. */
  askInTurn(): Promise<void> {
    this.turn = this.turn.then(this.ask);
    return this.turn;
  }

  readonly modules = {
    PermissionsAndroid: {
      requestPermission: async () => {
        await this.ask();
        return "granted";
      },
    },
    ExpoNotificationPermissionsModule: {
      requestPermissionsAsync: async () => {
        await this.askInTurn();
        return { granted: true };
      },
    },
  };
}
