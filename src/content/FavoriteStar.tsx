import { IconButton } from '#/core/controls';
import { type Ref, useStore } from '#/core/store';
import { useTheme } from '#/core/theme';

/** Pins a content reference to the favourites, or takes it off them. */
export function FavoriteStar({ item }: { item: Ref }) {
  const { isFavorite, toggleFavorite } = useStore();
  const { gold, ink } = useTheme();
  const pinned = isFavorite(item.kind, item.key);
  return (
    <IconButton
      name={pinned ? 'star' : 'star-outline'}
      color={pinned ? gold : ink}
      label={pinned ? '取消收藏' : '收藏'}
      onPress={() => toggleFavorite(item)}
    />
  );
}
