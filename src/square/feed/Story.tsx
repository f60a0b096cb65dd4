import { Card, Txt } from '#/core/controls';
import { router } from '#/core/navigation/router';
import { screenRoute } from '#/core/site/sitePaths';
import { useTheme } from '#/core/theme/theme';
import { ORBISCA_FOOTER, type OrbiscaEntry, sourceLine } from './entry';

const SEPARATOR = '  ·  ';

export function Story({ it }: { it: OrbiscaEntry }) {
  const { primary } = useTheme();
  const labels = [it.track_label, it.region_label, it.await_translate && '待译'].filter(Boolean).join(SEPARATOR);
  const source = sourceLine(it, SEPARATOR);
  return (
    <Card
      gap={4}
      style={{ borderLeftWidth: 3, borderLeftColor: primary }}
      onPress={() => router.push(screenRoute('orbisca', String(it.id)))}
    >
      {labels ? (
        <Txt kind="label" color="primary">
          {labels}
        </Txt>
      ) : null}
      <Txt kind="strong" lines={2}>
        {it.title}
      </Txt>
      {it.summary ? (
        <Txt kind="detail" lines={2}>
          {it.summary}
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
