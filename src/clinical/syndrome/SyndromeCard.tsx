/*
 * Shows a ranked syndrome as a card with a short summary and a part that opens. The parent owns
 * the open state and receives the taps, so the card itself keeps none. The summary passes small
 * limits to firstLabels, while the details use allLabels for the same missing phenotypes. Texts
 * and headings sent with the row take precedence over the fixed Chinese ones.
 */
import { StyleSheet, View } from 'react-native';
import { Actions, Badge, Button, Card, Column, Line, Tappable, Txt } from '#/core/controls';
import { openExternal } from '#/core/site/openExternal';
import { radius, useTheme } from '#/core/theme/theme';
import { allLabels, firstLabels, type SyndromeCandidate, scoreText } from './syndromeMatching';

type SyndromeCardProps = { row: SyndromeCandidate; rank: number; open: boolean; onToggle: () => void };

/** One candidate syndrome. A tap on the upper part shows or hides the details. */
export function SyndromeCard({ row, rank, open, onToggle }: SyndromeCardProps) {
  // The title is the first non-empty value of Chinese name, name and id. The other name gets its
  // own line only if both names exist and differ, so nothing is printed twice.
  const { name, name_zh, name_zh_note } = row;
  // The limits, 6 matched and 4 missing labels, keep the closed card short. An empty result hides
  // its line.
  const matched = firstLabels(row.matched_labels, 6);
  const missing = firstLabels(row.missing_frequent_labels, 4);
  return (
    <Card gap={12}>
      <Tappable expanded={open} onPress={onToggle} style={styles.head}>
        <Line gap={10}>
          <Badge label={String(rank)} />
          <Txt kind="strong" grow>
            {name_zh || name || row.id}
          </Txt>
          <Txt kind="label" color="primary">
            {open ? '收起' : '展开'}
          </Txt>
        </Line>
        {name_zh && name && name !== name_zh ? <Txt kind="detail">{name}</Txt> : null}
        {name_zh_note ? <Txt kind="caption">{name_zh_note}</Txt> : null}
        <Line gap={10}>
          <Txt kind="heading" color="primary">
            {scoreText(row.score)}
          </Txt>
          <Txt kind="caption" grow>
            {row.score_note || '相对排序分，非诊断概率'}
          </Txt>
        </Line>
        {matched ? <Txt kind="detail">{`已匹配：${matched}`}</Txt> : null}
        {missing ? <Txt kind="detail">{`常见未勾选：${missing}`}</Txt> : null}
      </Tappable>
      {open ? <Details row={row} /> : null}
    </Card>
  );
}

/**
 * Mounted only while the card is open, so a closed card doesn't build these lists.
 */
function Details({ row }: { row: SyndromeCandidate }) {
  const { line, goldPale } = useTheme();
  const points = allLabels(row.diagnostic_points);
  const missing = allLabels(row.missing_frequent_labels);
  // Groups without items are dropped first, so no category is printed with nothing below it. A
  // category "A" with the items "x" and "y" then becomes the three lines "A", "· x" and "· y".
  const workup = row.suggested_workup.filter(({ items }) => items.length > 0);
  return (
    <View style={[styles.details, { borderTopColor: line }]}>
      {row.overview ? <Block title="概况" texts={[row.overview]} /> : null}
      {points ? <Block title={row.diagnostic_points_title || '表型对照（非确诊条件）'} texts={[points]} /> : null}
      {missing ? (
        <View style={[styles.tinted, { backgroundColor: goldPale }]}>
          <Block
            title={row.missing_block_title || '本综合征注释中常见、您尚未勾选的表型（供补问诊，非阴性证据）'}
            texts={[missing]}
          />
        </View>
      ) : null}
      {workup.length > 0 ? (
        <Block
          title={row.suggested_workup_title || '建议补充关注（供补问诊，非阴性证据）'}
          texts={workup.flatMap(({ category, items }) => [
            ...(category ? [category] : []),
            ...items.map(item => `· ${item}`),
          ])}
        />
      ) : null}
      <Actions>
        <RecordLink label="ORPHA" url={row.orpha_url} />
        <RecordLink label="OMIM" url={row.omim_url} />
      </Actions>
    </View>
  );
}

function Block({ title, texts }: { title: string; texts: readonly string[] }) {
  // The index serves as the key because texts may repeat, for instance the same item in two
  // categories, and the lines hold no state of their own.
  return (
    <Column gap={3}>
      <Txt kind="label">{title}</Txt>
      {texts.map((text, index) => (
        <Txt kind="detail" key={index} selectable>
          {text}
        </Txt>
      ))}
    </Column>
  );
}

function RecordLink({ label, url }: { label: string; url: string | undefined }) {
  // A missing or empty address gives no button, so each of the two links appears independently of
  // the other.
  if (!url) return null;
  return <Button small kind="ghost" icon="open-outline" label={label} onPress={() => void openExternal(url)} />;
}

const styles = StyleSheet.create({
  head: { gap: 5 },
  details: { gap: 12, paddingTop: 12, borderTopWidth: StyleSheet.hairlineWidth },
  tinted: { padding: 10, borderRadius: radius.sm },
});
