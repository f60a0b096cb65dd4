/*
 * Shows a checklist for a duty situation and marks what has been opened during the current shift.
 * An id from the route is looked up among the duty lists and then among the shift guides, and both
 * sources are converted to the same Checklist shape, so PackPage needs no knowledge of where it
 * came from. Each item carries its own `open` function. The marks come from comparing item ids
 * with the recently opened content in the store.
 */
import { getShiftGuide, listShiftGuides } from '#/content/shiftGuides/registry';
import { Empty, Notice, Page, PageTitle, Row, RowCard, Screen, Section, Txt } from '#/core/controls';
import { goBackOrHome } from '#/core/navigation/goBackOrHome';
import { goRef } from '#/core/navigation/goRef';
import { useRouteParams } from '#/core/navigation/routeParams';
import { router } from '#/core/navigation/router';
import { useStore } from '#/core/store/StoreProvider';
import type { Glyph } from '#/core/theme/glyph';
import { isThisShift } from '#/core/time/thisShift';
import { useNow } from '#/core/time/useNow';
import { refTitle } from '#/tools/catalogue/catalogueIndex';
import { dutyItemKey, getDutyList } from '#/workbench/dutyLists/dutyLists';
import { openDutyItem } from '#/workbench/dutyLists/openDutyItem';

/**
 * `satisfies` checks the shape of the entries but keeps their exact keys, from which the type of
 * `Item.kind` is made. An item kind without an entry here is therefore a type error and not a
 * failed lookup while the page is drawn.
 */
const ITEM_KINDS = {
  tool: { label: '工具', icon: 'calculator-outline' },
  pathway: { label: '路径', icon: 'git-branch-outline' },
  scene: { label: '场景', icon: 'albums-outline' },
  ask: { label: '问影像智能体', icon: 'chatbubble-ellipses-outline' },
  tab: { label: '智能体', icon: 'document-text-outline' },
  route: { label: '工作台', icon: 'folder-open-outline' },
} as const satisfies Record<string, { label: string; icon: Glyph }>;

type Heading = { id: string; icon: string; title: string; blurb: string };

/** An item of a checklist. `id` has the form "kind:key", like the ids of the recently opened content. */
type Item = { id: string; kind: keyof typeof ITEM_KINDS; title: string; open: () => void };

type Checklist = { heading: Heading; items: readonly Item[]; notice: string; siblings: readonly Heading[] };

/**
 * Builds ids such as "tool:egfr". Recent entries and shift guide items both use this function, and
 * the marks depend on the two giving identical text.
 */
const refId = ({ kind, key }: { kind: string; key: string }) => `${kind}:${key}`;

function dutyChecklist(id: string): Checklist | null {
  const duty = getDutyList(id);
  // Null means "not a duty list" and lets PackScreen go on to the shift guides.
  if (!duty) return null;
  return {
    heading: duty.list,
    siblings: duty.siblings,
    items: duty.list.items.map(item => ({
      id: dutyItemKey(item),
      kind: item.kind,
      title: item.label,
      open: () => openDutyItem(item),
    })),
    notice: '按影像科值班场景打包；计算在本机完成，不上传。「问影像智能体」的条目点开即直接提问。',
  };
}

function shiftChecklist(id: string): Checklist | null {
  const guide = getShiftGuide(id, 'zh');
  if (!guide) return null;
  // The guide itself serves as the heading, since it has the required fields. An item's title
  // falls back to the catalogue title when its label is missing or empty, and the guide on screen
  // is left out of its own siblings.
  return {
    heading: guide,
    items: guide.items.map(({ kind, key, label }) => ({
      id: refId({ kind, key }),
      kind,
      title: label || refTitle(kind, key),
      open: () => goRef(kind, key),
    })),
    notice: '按值班场景打包常用工具与路径；计算在本机完成，不上传。',
    siblings: listShiftGuides('zh').filter(other => other.id !== id),
  };
}

/** Shows the checklist for one situation on duty. Items that were opened during this shift are marked. */
export function PackScreen() {
  const { id = '' } = useRouteParams<'id'>();
  // Duty lists take precedence if both sources know the id. When neither does, the result is null
  // and the screen offers a way back.
  const checklist = dutyChecklist(id) ?? shiftChecklist(id);
  return (
    <Screen title="班次包">
      {checklist ? (
        <PackPage {...checklist} />
      ) : (
        <Empty title="没有找到这个班次包" action="返回" onAction={goBackOrHome} />
      )}
    </Screen>
  );
}

function PackPage({ heading, items, notice, siblings }: Checklist) {
  const { recents } = useStore().state;
  const now = useNow();
  // Keeps the entries whose time falls in the same shift as `now`, and turns them into a set of
  // ids. If "tool:egfr" was opened in this shift, its row gets the check mark and "工具 · 本班已打开"; an
  // entry from an earlier shift leaves the row unmarked.
  const openedThisShift = new Set(recents.filter(({ at }) => isThisShift(at, now)).map(refId));
  // The links to sibling packs use `replace`, so looking through several packs adds no history
  // entries, and going back leaves the packs altogether.
  return (
    <Page>
      <PageTitle title={heading.title} sub={heading.blurb} left={<Txt size={38}>{heading.icon}</Txt>} />
      <RowCard>
        {items.map(({ id, kind, title, open }) => {
          const isOpened = openedThisShift.has(id);
          const { label, icon } = ITEM_KINDS[kind];
          return (
            <Row
              key={id}
              icon={isOpened ? 'checkmark-circle' : icon}
              title={title}
              sub={isOpened ? `${label} · 本班已打开` : label}
              onPress={open}
            />
          );
        })}
      </RowCard>
      <Notice>{notice}</Notice>
      <Section title="其他班次包">
        <RowCard>
          {siblings.map(({ id, icon, title, blurb }) => (
            <Row
              key={id}
              emoji={icon}
              title={title}
              sub={blurb}
              onPress={() => router.replace({ pathname: '/pack/[id]', params: { id } })}
            />
          ))}
        </RowCard>
      </Section>
    </Page>
  );
}
