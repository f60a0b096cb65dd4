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
  /** Shown if the service has answered that there are no items. */
  empty: ReactNode;
  /** The label of the button that loads the next page. Without it, the next page loads when the list's end is near. */
  moreLabel?: string;
  /** Shown below the last item of the last page. */
  endText?: string;
};

/** A list that is loaded page by page. Also shows if it is loading, has failed or is empty. */
export function PagedList<Item>({ paged, header, footer, empty, moreLabel, endText, ...look }: PagedListProps<Item>) {
  const { items, busy, failed, error } = paged;
  const isOutdated = failed === 'first' && items.length > 0;
  const emptyOrFailed = failed ? <ErrorState message={error} onRetry={paged.refresh} /> : empty;
  return (
    <List
      {...look}
      items={items}
      keyOf={paged.keyOf}
      header={
        header || isOutdated ? (
          <>
            {header}
            {isOutdated ? <Notice tone="warn">{error}</Notice> : null}
          </>
        ) : null
      }
      empty={busy ? <Loading /> : emptyOrFailed}
      footer={
        <>
          {items.length > 0 ? <Footer paged={paged} moreLabel={moreLabel} endText={endText} /> : null}
          {footer}
        </>
      }
      refreshing={busy === 'first' && items.length > 0}
      onRefresh={paged.refresh}
      // After a failure, only the retry button loads the next page. Otherwise every scroll would try again.
      onEnd={moreLabel || failed === 'next' ? undefined : paged.loadMore}
    />
  );
}

function Footer<Item>({ paged, moreLabel, endText }: Pick<PagedListProps<Item>, 'paged' | 'moreLabel' | 'endText'>) {
  const { busy, failed, error, more, loadMore } = paged;
  if (busy === 'next') return <Loading label="加载更多…" />;
  const hasFailed = failed === 'next';
  const textAtEnd = more ? '' : endText;
  const text = hasFailed ? error : textAtEnd;
  return (
    <Column style={{ alignItems: 'center' }}>
      {text ? (
        <Txt kind="caption" center>
          {text}
        </Txt>
      ) : null}
      {more ? (
        <Button small kind="ghost" label={hasFailed ? '重试' : (moreLabel ?? '加载更多')} onPress={loadMore} />
      ) : null}
    </Column>
  );
}
