import type { ReactNode } from 'react';
import type { Paged } from '#/core/state/usePaged';
import { Button } from './Button';
import { ErrorState } from './ErrorState';
import { List, type ListProps } from './List';
import { Loading } from './Loading';
import { Column } from './layout';
import { Notice } from './Notice';
import { Txt } from './Txt';

type PagedListProps<Item> = Pick<ListProps<Item>, 'renderItem' | 'header' | 'footer' | 'gap' | 'filter'> & {
  paged: Paged<Item>;
  /** Shown when the service has answered that there is nothing. */
  empty: ReactNode;
  /** The label of a button that fetches the next page; without one, scrolling to the end does. */
  moreLabel?: string;
  /** Stands below the last item of the last page. */
  endText?: string;
};

/** A list that the service gives page by page, in every state from its first wait to its end. */
export function PagedList<Item>({ paged, header, footer, empty, moreLabel, endText, ...look }: PagedListProps<Item>) {
  const { items, busy, failed, error } = paged;
  const outdated = failed === 'first' && items.length > 0;
  return (
    <List
      {...look}
      items={items}
      keyOf={paged.keyOf}
      header={
        header || outdated ? (
          <>
            {header}
            {outdated ? <Notice tone="warn">{error}</Notice> : null}
          </>
        ) : null
      }
      empty={busy ? <Loading /> : failed ? <ErrorState message={error} onRetry={paged.refresh} /> : empty}
      footer={
        <>
          {items.length > 0 ? <Footer paged={paged} moreLabel={moreLabel} endText={endText} /> : null}
          {footer}
        </>
      }
      refreshing={busy === 'first' && items.length > 0}
      onRefresh={paged.refresh}
      // After a failure the next page waits for the button, or it would be asked for again with every move.
      onEnd={moreLabel || failed === 'next' ? undefined : paged.loadMore}
    />
  );
}

function Footer<Item>({ paged, moreLabel, endText }: Pick<PagedListProps<Item>, 'paged' | 'moreLabel' | 'endText'>) {
  const { busy, failed, error, more, loadMore } = paged;
  if (busy === 'next') return <Loading label="加载更多…" />;
  const text = failed === 'next' ? error : more ? '' : endText;
  return (
    <Column style={{ alignItems: 'center' }}>
      {text ? (
        <Txt kind="caption" center>
          {text}
        </Txt>
      ) : null}
      {more ? (
        <Button small kind="ghost" label={failed === 'next' ? '重试' : (moreLabel ?? '加载更多')} onPress={loadMore} />
      ) : null}
    </Column>
  );
}
