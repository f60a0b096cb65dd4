import type { ReactNode } from 'react';
import { Empty, ErrorState, List, Loading, Screen, Txt } from '#/core/controls';
import { DoubleTapGuard } from '#/core/navigation/DoubleTapGuard';
import type { ConsoleScreen } from './useConsole';

export function LoadState({ screen }: { screen: ConsoleScreen }) {
  if (screen.message) return <ErrorState message={screen.message} onRetry={screen.reload} />;
  return screen.latest ? null : <Loading />;
}

type ConsoleListProps<Item> = {
  title: string;
  screen: ConsoleScreen;
  /** Filters and other controls at the top. The error message appears below them. */
  controls?: ReactNode;
  /** Content between the error message and the items. */
  lead?: ReactNode;
  items: readonly Item[] | undefined;
  keyOf: (item: Item) => string | number;
  renderItem: (item: Item) => ReactNode;
  /** Shown if the reply has no items. */
  emptyText?: string;
  footer?: ReactNode;
  /** Sheets that open over the list. */
  children?: ReactNode;
};

/** When the rows have moved, the list ignores taps for this time: another record may be under the user's finger. */
const TAP_PAUSE_AFTER_MOVE_MS = 1000;

export function ConsoleList<Item>(props: ConsoleListProps<Item>) {
  const { title, screen, controls, lead, items = [], emptyText, children, ...list } = props;
  const hasReply = screen.latest !== undefined;
  const errorAboveRows = hasReply ? screen.message : '';
  const keyThatChangesWhenRowsMove = `${screen.actionsThatMovedRows} ${errorAboveRows}`;
  return (
    // The waiting note is in the header, because in the list it would move the rows away from the user's finger.
    <Screen title={title} right={screen.waiting ? <Txt kind="caption">请稍候…</Txt> : null}>
      <DoubleTapGuard shown={keyThatChangesWhenRowsMove} pauseMs={TAP_PAUSE_AFTER_MOVE_MS}>
        <List
          {...list}
          items={items}
          filter={screen.shownFilterKey}
          header={
            <>
              {controls}
              <LoadState screen={screen} />
              {lead}
            </>
          }
          empty={emptyText && hasReply ? <Empty title={emptyText} /> : null}
        />
      </DoubleTapGuard>
      {screen.sheet}
      {children}
    </Screen>
  );
}
