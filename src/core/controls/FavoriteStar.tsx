import { useStore } from '#/core/store/StoreProvider';
import type { ContentRef } from '#/core/store/storeState';
import { useTheme } from '#/core/theme/theme';
import { IconButton } from './IconButton';
import { tellIfUnsaved } from './tellIfUnsaved';

export function FavoriteStar({ item }: { item: ContentRef }) {
  const { isFavorite, toggleFavorite } = useStore();
  const { gold, ink } = useTheme();
  const pinned = isFavorite(item.kind, item.key);
  return (
    <IconButton
      name={pinned ? 'star' : 'star-outline'}
      color={pinned ? gold : ink}
      label={pinned ? '取消收藏' : '收藏'}
      onPress={() => tellIfUnsaved(toggleFavorite(item))}
    />
  );
}
