import { Empty } from './Empty';

export function ErrorState({ message, onRetry }: { message: string; onRetry?: () => void }) {
  return (
    <Empty
      icon="cloud-offline-outline"
      title="没能加载出来"
      sub={message}
      action={onRetry && '重试'}
      onAction={onRetry}
    />
  );
}
