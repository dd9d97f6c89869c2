import { type ReactNode, useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { LoadingPage } from "@/app/routing/loading_page";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { Conversation } from "@/core/data/models/conversation";
import { locate } from "@/core/locator";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { Value } from "@/packages/equality/value";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";

class ConversationByIdState extends Value {
  readonly conversation?: Conversation;
  readonly isLoading: boolean = false;
  readonly failure?: string;
}

class ConversationByIdCubit extends RequestCubit<ConversationByIdState> {
  readonly fetchConversation = this.loads(
    (id: string) => locate("repository").getConversation(id),
    {
      during: () => this.state.copyWith({ isLoading: true }),
      done: (conversation) => this.state.copyWith({ conversation }),
      failed: ({ failure }) => this.state.copyWith({ isLoading: false, failure: failure.getError }),
    },
  );

  constructor() {
    super(new ConversationByIdState());
  }
}

interface ConversationByIdProps {
  id: string;
  children: (conversation: Conversation) => ReactNode;
}

/** For a page that was opened by its address: that knows no more than the conversation's id. */
export function ConversationById(props: ConversationByIdProps) {
  return (
    <Provide all={[provide(ConversationByIdCubit, () => new ConversationByIdCubit())]}>
      <Loaded {...props} />
    </Provide>
  );
}

function Loaded({ id, children }: ConversationByIdProps) {
  const cubit = useBloc(ConversationByIdCubit);
  const { conversation, isLoading, failure } = useBlocState(ConversationByIdCubit);
  useEffect(() => void cubit.fetchConversation(id), [cubit, id]);
  if (conversation) return children(conversation);
  if (!failure) return <LoadingPage />;
  return (
    <View style={styles.page}>
      <ZAppBar title={t("messages")} />
      <RetryBlock
        message={failure}
        isLoading={isLoading}
        onRetry={() => cubit.fetchConversation(id)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: zarnelColorsPalette.white },
});
