export interface PullToRefreshProps {
  isRefreshing: boolean;
  onRefresh: () => void;
}
