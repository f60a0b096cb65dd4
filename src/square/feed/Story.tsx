/*
 * Draws a news entry as a card for the lists, and the footer that goes below them. A tap opens the
 * entry's own screen by its id. The lines for labels, summary and source appear only if they have
 * text.
 */
import { Card, Txt } from '#/core/controls';
import { router } from '#/core/navigation/router';
import { screenRoute } from '#/core/site/sitePaths';
import { joinNonEmpty } from '#/core/text/joinTexts';
import { useTheme } from '#/core/theme/theme';
import { ORBISCA_FOOTER, type OrbiscaEntry, sourceLine } from './entry';

const SEPARATOR = '  ·  ';

export function Story({ it: entry }: { it: OrbiscaEntry }) {
  const { primary } = useTheme();
  // Missing parts leave no stray separator: an entry with a track label, no region and no
  // translation yet shows the track label, one separator and 待译.
  const labels = joinNonEmpty(SEPARATOR, [entry.track_label, entry.region_label, entry.await_translate && '待译']);
  const source = sourceLine(entry, SEPARATOR);
  return (
    <Card
      gap={4}
      style={{ borderLeftWidth: 3, borderLeftColor: primary }}
      onPress={() => router.push(screenRoute('orbisca', String(entry.id)))}
    >
      {labels ? (
        <Txt kind="label" color="primary">
          {labels}
        </Txt>
      ) : null}
      <Txt kind="strong" lines={2}>
        {entry.title}
      </Txt>
      {entry.summary ? (
        <Txt kind="detail" lines={2}>
          {entry.summary}
        </Txt>
      ) : null}
      {source ? <Txt kind="caption">{source}</Txt> : null}
    </Card>
  );
}

export const FeedFooter = () => (
  <Txt kind="caption" center>
    {ORBISCA_FOOTER}
  </Txt>
);
