/*
 * Builds the landing view of the hub, shown while no category, topic or search is active. Counts
 * and picks come in as props, and the tiles turn them into entry points: a tap reports a key
 * through `onCat` or `onTopic`, and the parent then replaces this view with a filtered list.
 * Choosing an agent keeps the view but narrows it, without the picks and the list of sources.
 */
import { StyleSheet } from 'react-native';
import { mdToPlain } from '#/core/agents/client/answerText';
import { openAgent } from '#/core/agents/openAgent';
import { AGENTS } from '#/core/agents/registry/registry';
import {
  Actions,
  Card,
  Figures,
  Icon,
  IconTile,
  Line,
  Row,
  RowCard,
  Section,
  SectionHeader,
  Tappable,
  Txt,
} from '#/core/controls';
import type { Glyph } from '#/core/theme/glyph';
import { useTheme } from '#/core/theme/theme';
import { agentName, agentTone } from './agentLabels';
import { type HubHeading, KB_CATS, KB_TOPICS, MINE } from './hubCatalogue';
import { type Counts, formatCount, type HubCounts } from './hubCounts';
import type { HubPick } from './hubRequests';
import { openPick } from './openPick';

/**
 * Tags missing from this map get the general label 推荐.
 */
const PICK_TAG_LABELS: ReadonlyMap<string, string> = new Map([
  ['today', '今日'],
  ['push', '推送'],
]);

type HubOverviewProps = {
  agent: string;
  counts: HubCounts;
  /**
   * At most five are shown, and none once an agent is chosen, because the picks aren't filtered by
   * agent here.
   */
  picks: readonly HubPick[];
  /**
   * False turns the note on the 我的专业 tile from a count into a prompt to set up a specialty.
   */
  hasDirections: boolean;
  /**
   * Receives `MINE` from the accented tile, or the key of a category from the others.
   */
  onCat: (key: string) => void;
  onTopic: (key: string) => void;
};

/** The part above an unfiltered list: counts, recommended articles, and tiles for each category, topic and agent. */
export function HubOverview({ agent, counts, picks, hasDirections, onCat, onTopic }: HubOverviewProps) {
  // Formatted once, because the figures and both versions of the note show the same number.
  const onPhone = formatCount(counts.onPhone);
  // The tile counts can cover the whole site, although a tap lists only the articles on the phone.
  // The note tells the doctor which case applies, so that a tile with a higher number than its
  // list doesn't look like an error.
  const kindsNote = counts.kindsAreSiteWide
    ? `数量为全站实时统计；点开列出本机已同步的 ${onPhone} 条，更早的用上方搜索`
    : `按本机已同步的 ${onPhone} 条统计；更早的条目用上方搜索查全站`;
  return (
    <>
      <Figures
        figures={[
          { label: '条知识', value: agent ? counts.site[agent] : counts.siteTotal },
          { label: '近 7 天新增', value: counts.last7 },
          { label: '本机已同步', value: onPhone },
        ]}
      />
      {picks.length > 0 && !agent ? <Picks picks={picks.slice(0, 5)} /> : null}
      <Section title="按知识类型" sub={kindsNote}>
        <Actions style={styles.tiles}>
          <Tile
            accent
            icon="star"
            label="我的专业"
            note={hasDirections ? `${counts.fitting} 条` : '去设置'}
            onPress={() => onCat(MINE)}
          />
          <Tiles headings={KB_CATS} counts={counts.kinds} onChoose={onCat} />
        </Actions>
      </Section>
      <Section title="按系统主题">
        <Actions style={styles.tiles}>
          <Tiles headings={KB_TOPICS} counts={counts.topics} onChoose={onTopic} />
        </Actions>
      </Section>
      {agent ? null : <Sources counts={counts.site} />}
      <SectionHeader title="最新入库" />
    </>
  );
}

/**
 * The tag, the agent's name and the title are nested in one text, so they wrap together and share
 * the limit of two lines.
 */
function Picks({ picks }: { picks: readonly HubPick[] }) {
  return (
    <Card gap={12}>
      <Txt kind="heading">今日推荐</Txt>
      {picks.map(pick => (
        <Tappable key={pick.id} onPress={() => openPick(pick)}>
          <Txt weight="600" lines={2}>
            <Txt
              kind="label"
              color="primaryInk"
            >{`${PICK_TAG_LABELS.get(pick.tag) ?? '推荐'} · ${agentName(pick.agent)}  `}</Txt>
            {pick.title}
          </Txt>
          {pick.summary ? (
            <Txt kind="caption" lines={2}>
              {mdToPlain(pick.summary)}
            </Txt>
          ) : null}
        </Tappable>
      ))}
    </Card>
  );
}

type TilesProps = { headings: readonly HubHeading[]; counts: Counts; onChoose: (key: string) => void };

/**
 * Leaves out headings whose count is zero or absent, so a tile never leads to a category counted
 * as empty. The 我的专业 tile is rendered outside this function and therefore stays visible without
 * any articles.
 */
function Tiles({ headings, counts, onChoose }: TilesProps) {
  return headings
    .filter(({ key }) => counts[key])
    .map(({ key, icon, label }) => (
      <Tile key={key} icon={icon} label={label} note={`${counts[key]} 条`} onPress={() => onChoose(key)} />
    ));
}

type TileProps = { icon: Glyph; label: string; note: string; accent?: boolean; onPress: () => void };

/**
 * `accent` changes only the colours: a pale gold background and a gold icon.
 */
function Tile({ icon, label, note, accent, onPress }: TileProps) {
  const { goldPale } = useTheme();
  return (
    <Card gap={2} onPress={onPress} style={[styles.tile, accent && { backgroundColor: goldPale }]}>
      <Txt kind="label" color="ink" lines={1}>
        {label}
      </Txt>
      <Line gap={5}>
        <Icon name={icon} size={15} color={accent ? 'gold' : 'primary'} />
        <Txt kind="caption">{note}</Txt>
      </Line>
    </Card>
  );
}

/**
 * Unlike the tiles, an agent without articles keeps its row and shows 0, because the row opens the
 * agent's chat rather than a list.
 */
function Sources({ counts }: { counts: Counts }) {
  const palette = useTheme();
  return (
    <Section title="知识来源">
      <RowCard>
        {AGENTS.map(({ id, name, icon, depts }) => (
          <Row
            key={id}
            left={<IconTile icon={icon} tone={agentTone(id, palette)} />}
            title={`${name}智能体`}
            sub={`${depts} · ${formatCount(counts[id] ?? 0)} 条`}
            right={
              <Txt kind="label" color="primary">
                进入问答 ›
              </Txt>
            }
            onPress={() => openAgent(id)}
          />
        ))}
      </RowCard>
    </Section>
  );
}

/**
 * With a basis of 30%, no more than three tiles fit side by side, since four would need 120%.
 * `flexGrow` shares out the remaining width, and `minWidth` stops tiles from becoming too narrow
 * on small screens.
 */
const styles = StyleSheet.create({
  tiles: { alignItems: 'stretch' },
  tile: { flexGrow: 1, flexBasis: '30%', minWidth: 96, paddingHorizontal: 10, paddingVertical: 9 },
});
