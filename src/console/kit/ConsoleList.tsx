import type { ReactNode } from 'react';
import { Empty, ErrorState, List, Loading, Screen, Txt } from '#/core/controls';
import { DoubleTapGuard } from '#/core/navigation/DoubleTapGuard';
import type { ConsoleScreen } from './useConsole';

/** The screen's message, or the wait for its first reply. */
export function LoadState({ desk }: { desk: ConsoleScreen }) {
  if (desk.message) return <ErrorState message={desk.message} onRetry={desk.reload} />;
  return desk.shown ? null : <Loading />;
}

type ConsoleListProps<Item> = {
  title: string;
  desk: ConsoleScreen;
  /** Filters and other controls; the message stands below them, and `lead` between that and the items. */
  controls?: ReactNode;
  lead?: ReactNode;
  items: readonly Item[] | undefined;
  keyOf: (item: Item) => string | number;
  renderItem: (item: Item) => ReactNode;
  /** Said of a reply without items. */
  emptyText?: string;
  footer?: ReactNode;
  /** Sheets. */
  children?: ReactNode;
};

/** Nobody has read by then which record has come under the finger. */
const READING_MS = 1000;

export function ConsoleList<Item>(props: ConsoleListProps<Item>) {
  const { title, desk, controls, lead, items = [], emptyText, children, ...list } = props;
  return (
    // The wait is told in the header: in the list it would move the rows under a finger that is about to press.
    <Screen title={title} right={desk.waiting ? <Txt kind="caption">请稍候…</Txt> : null}>
      {/* A message above the rows moves them, too. */}
      <DoubleTapGuard shown={`${desk.actionsDone} ${desk.shown ? desk.message : ''}`} pauseMs={READING_MS}>
        <List
          {...list}
          items={items}
          filter={desk.edition}
          header={
            <>
              {controls}
              <LoadState desk={desk} />
              {lead}
            </>
          }
          empty={emptyText && desk.shown ? <Empty title={emptyText} /> : null}
        />
      </DoubleTapGuard>
      {desk.sheet}
      {children}
    </Screen>
  );
}
