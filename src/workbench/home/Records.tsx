/*
 * Offers ways back to earlier work, all read from the store: saved results, recently opened pages
 * and favourites. The section for results is there even when empty and then explains how to fill
 * it, while the other two appear only once they have entries. Recent pages and favourites open
 * through `goRef` with their kind and key, and a saved result picks its target from its `toolKey`.
 */
import { Card, Chip, ChipRow, FavoriteStar, IconTile, Row, RowCard, Section, Txt } from '#/core/controls';
import { goRef } from '#/core/navigation/goRef';
import { router } from '#/core/navigation/router';
import { useStore } from '#/core/store/StoreProvider';
import type { ContentRef, HistoryEntry } from '#/core/store/storeState';
import type { Glyph } from '#/core/theme/glyph';
import { clock } from '#/core/time/time';
import { Entry } from '#/workbench/controls/Entry';
import { FirstRows } from '#/workbench/controls/FirstRows';

/**
 * A kind can be any string, so a lookup may give `undefined` and each reader needs an answer for
 * that. The chips for recent pages fall back to a circle, and a favourite goes without an icon.
 */
const REF_KIND_ICONS: Readonly<Record<string, Glyph | undefined>> = {
  tool: 'calculator-outline',
  pathway: 'git-branch-outline',
  scene: 'albums-outline',
  pack: 'layers-outline',
  labs: 'flask-outline',
};

/**
 * Shared by the section's 全部 action and by entries whose `toolKey` is `workbench`, which stands
 * for no calculator.
 */
const openHistory = () => router.push('/history');

/** Opens the calculator of a saved result. For a progress note, opens the list that shows its text. */
const openEntry = ({ toolKey }: HistoryEntry) => (toolKey === 'workbench' ? openHistory() : goRef('tool', toolKey));

/** The doctor's saved results, recently opened pages and favourites. */
export function Records() {
  // The lists are shown in the order of the store and cut from the front: 4 results, with the rest
  // behind 全部, and 12 recent pages. Favourites start with 12 as well, but are handed to
  // `FirstRows` in full. Recent pages and favourites use kind and key together as the React key,
  // because a key alone could occur under two kinds.
  const { history, recents, favorites } = useStore().state;
  return (
    <>
      <Section
        title="计算记录"
        sub="复制入病历或存记录的结果"
        action={history.length > 0 ? '全部' : undefined}
        onAction={openHistory}
      >
        {history.length > 0 ? (
          <RowCard>
            {history.slice(0, 4).map(entry => (
              <Row
                key={entry.id}
                icon="document-text-outline"
                title={entry.toolName}
                sub={`${clock(entry.at)} · ${entry.summary}`}
                onPress={() => openEntry(entry)}
              />
            ))}
          </RowCard>
        ) : (
          <Card>
            <Txt kind="caption" center>
              在任一工具里点「复制入病历」或「存记录」，结果会出现在这里。
            </Txt>
          </Card>
        )}
      </Section>
      {recents.length > 0 ? (
        <Section title="最近打开">
          <ChipRow>
            {recents.slice(0, 12).map(({ kind, key, title }) => (
              <Chip
                key={`${kind}:${key}`}
                icon={REF_KIND_ICONS[kind] ?? 'ellipse-outline'}
                label={title}
                onPress={() => goRef(kind, key)}
              />
            ))}
          </ChipRow>
        </Section>
      ) : null}
      {favorites.length > 0 ? (
        <Section title="收藏">
          <FirstRows items={favorites} initialCount={12} unit="项">
            {shown => (
              <RowCard>
                {shown.map(item => (
                  <Favorite key={`${item.kind}:${item.key}`} item={item} />
                ))}
              </RowCard>
            )}
          </FirstRows>
        </Section>
      ) : null}
    </>
  );
}

/** A favourite with a star. A tap on the star removes the favourite, even if its page no longer exists. */
function Favorite({ item }: { item: ContentRef }) {
  const { kind, key, title } = item;
  // For a kind without an icon the left side stays empty. The star gets the whole `item`, not just
  // the icon's kind, so an unknown kind can still be removed.
  const icon = REF_KIND_ICONS[kind];
  return (
    <Entry
      left={icon ? <IconTile icon={icon} /> : null}
      right={<FavoriteStar item={item} />}
      onPress={() => goRef(kind, key)}
    >
      <Txt weight="600" lines={2}>
        {title}
      </Txt>
    </Entry>
  );
}
