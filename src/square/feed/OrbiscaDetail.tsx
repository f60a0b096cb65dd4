/*
 * Shows one news entry in full, found by the id in the route. OrbiscaDetail loads the entry and
 * chooses between article, loading sign and error. Article lays out what readingOf has prepared,
 * so the rules about translation stay out of the screen, and Panel hides the extra original text
 * until it is tapped.
 */
import { useState } from 'react';
import {
  Badge,
  Card,
  ChipRow,
  ErrorState,
  Line,
  Loading,
  Notice,
  Page,
  PageTitle,
  Screen,
  Section,
  TextLink,
  Txt,
  toast,
} from '#/core/controls';
import { openOrbisca } from '#/core/navigation/homeMode';
import { useRouteParams } from '#/core/navigation/routeParams';
import { openExternal } from '#/core/site/openExternal';
import { useLoad } from '#/core/state/useLoad';
import { ORBISCA_FOOTER, type OrbiscaEntry, readingOf, sourceLine } from './entry';
import { orbiscaItem } from './feedClient';

const MISSING = '条目不存在';
const TITLE_UNTRANSLATED = '本条暂无中文标题，以下为英文原文（待译）。';
const ABOUT = '本页以中文正文为主，原文可展开对照；内容供了解业界与科研动态，不构成临床结论或诊疗建议。';

export function OrbiscaDetail() {
  const { id = '' } = useRouteParams<'id'>();
  const { data, error, loading, reload } = useLoad(id, () => orbiscaItem(id), { fallback: MISSING });
  // The order of the cases matters: an entry that is present is shown whatever `loading` and
  // `error` say. If a load ends without an entry and without an error, the text of MISSING stands
  // in as the message. The key gives each id its own Article, so opened panels don't stay open for
  // another entry.
  return (
    <Screen title="Orbisca">
      {data?.item ? (
        <Article key={id} entry={data.item} />
      ) : loading ? (
        <Loading />
      ) : (
        <ErrorState message={error || MISSING} onRetry={reload} />
      )}
    </Screen>
  );
}

function Article({ entry }: { entry: OrbiscaEntry }) {
  // The empty default keeps the word "undefined" out of the link text at the top, and it also
  // hides the badge.
  const { track, track_label = '', jurisdiction_label, await_translate, url } = entry;
  // Sections and panels without text are already filtered out here. The titles within each list
  // differ, so they can serve as keys.
  const { title, isTitleUntranslated, isBodyUntranslated, sections, panels } = readingOf(entry);

  async function openSource(address: string) {
    if (!(await openExternal(address))) toast('原文链接打不开');
  }

  return (
    <Page>
      <Line>
        <TextLink role="link" label={`Orbisca / ${track_label}`} onPress={openOrbisca} />
      </Line>
      <ChipRow>
        {track_label ? <Badge label={track_label} level={track === 'research' ? 'info' : 'ok'} /> : null}
        {jurisdiction_label ? <Badge label={jurisdiction_label} level="plain" /> : null}
        {await_translate ? <Badge label="待译" level="warn" /> : null}
        {isBodyUntranslated ? <Badge label="正文待译" level="warn" /> : null}
      </ChipRow>
      <PageTitle
        title={title}
        sub={[isTitleUntranslated && TITLE_UNTRANSLATED, sourceLine(entry, ' · ')].filter(Boolean).join('\n')}
      />
      {sections.map(section => (
        <Section key={section.title} title={section.title}>
          <Txt selectable>{section.text}</Txt>
        </Section>
      ))}
      {panels.map(panel => (
        <Panel key={panel.title} {...panel} />
      ))}
      {url ? (
        <Line>
          <TextLink role="link" label="查看原文 →" onPress={() => openSource(url)} />
        </Line>
      ) : null}
      <Txt kind="caption">{ABOUT}</Txt>
      <Notice>{ORBISCA_FOOTER}</Notice>
    </Page>
  );
}

/**
 * Each panel keeps its own open state and starts closed. The text is rendered only while the panel
 * is open.
 */
function Panel({ title, text }: { title: string; text?: string }) {
  const [open, setOpen] = useState(false);
  return (
    <Card>
      <TextLink color="sub" label={`${open ? '▾' : '▸'} ${title}`} onPress={() => setOpen(!open)} />
      {open ? (
        <Txt kind="detail" selectable>
          {text}
        </Txt>
      ) : null}
    </Card>
  );
}
