export interface PullToRefreshProps {
  isEnabled: boolean;
  isRefreshing: boolean;
  onRefresh: () => void;
}
