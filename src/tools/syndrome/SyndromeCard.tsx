import { Pressable, StyleSheet, View } from 'react-native';
import { Button, Card, Txt } from '#/core/controls';
import { openExternal } from '#/core/site/openExternal';
import { radius, useTheme } from '#/core/theme/theme';
import { firstLabels, type SyndromeCandidate, scoreText } from './syndromeMatching';

type ResultCardProps = { row: SyndromeCandidate; rank: number; open: boolean; onToggle: () => void };

/** One candidate syndrome; its head opens and closes it. */
export function SyndromeCard({ row, rank, open, onToggle }: ResultCardProps) {
  const { primary, primaryPale, muted, sub } = useTheme();
  const { name, name_zh, name_zh_note } = row;
  const matched = firstLabels(row.matched_labels, 6);
  const missing = firstLabels(row.missing_frequent_labels, 4);
  return (
    <Card style={styles.card}>
      <Pressable role="button" aria-expanded={open} onPress={onToggle} style={styles.head}>
        <View style={styles.line}>
          <View style={[styles.rank, { backgroundColor: primaryPale }]}>
            <Txt size={13} weight="800" color={primary}>
              {String(rank)}
            </Txt>
          </View>
          <Txt size={16} weight="700" style={styles.title}>
            {name_zh || name || row.id}
          </Txt>
          <Txt size={13} weight="600" color={primary}>
            {open ? '收起' : '展开'}
          </Txt>
        </View>
        {name_zh && name && name !== name_zh ? (
          <Txt size={13} color={muted}>
            {name}
          </Txt>
        ) : null}
        {name_zh_note ? (
          <Txt size={12.5} color={muted}>
            {name_zh_note}
          </Txt>
        ) : null}
        <View style={styles.line}>
          <Txt size={17} weight="800" color={primary}>
            {scoreText(row.score)}
          </Txt>
          <Txt size={12} color={muted} style={styles.title}>
            {row.score_note || '相对排序分，非诊断概率'}
          </Txt>
        </View>
        {matched ? (
          <Txt size={13} color={sub}>
            {`已匹配：${matched}`}
          </Txt>
        ) : null}
        {missing ? (
          <Txt size={13} color={muted}>
            {`常见未勾选：${missing}`}
          </Txt>
        ) : null}
      </Pressable>
      {open ? <Details row={row} /> : null}
    </Card>
  );
}

function Details({ row }: { row: SyndromeCandidate }) {
  const { line, goldPale } = useTheme();
  const points = firstLabels(row.diagnostic_points, Number.POSITIVE_INFINITY);
  const missing = firstLabels(row.missing_frequent_labels, Number.POSITIVE_INFINITY);
  const workup = (row.suggested_workup ?? []).filter(({ items }) => items?.length);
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
          texts={workup.flatMap(({ category, items = [] }) => [
            ...(category ? [category] : []),
            ...items.map(item => `· ${item}`),
          ])}
        />
      ) : null}
      <View style={styles.links}>
        <RecordLink label="ORPHA" url={row.orpha_url} />
        <RecordLink label="OMIM" url={row.omim_url} />
      </View>
    </View>
  );
}

function Block({ title, texts }: { title: string; texts: readonly string[] }) {
  const { sub } = useTheme();
  return (
    <View style={styles.block}>
      <Txt size={13} weight="700">
        {title}
      </Txt>
      {texts.map((text, index) => (
        <Txt key={index} size={13} color={sub} selectable>
          {text}
        </Txt>
      ))}
    </View>
  );
}

function RecordLink({ label, url }: { label: string; url: string | undefined }) {
  if (!url) return null;
  return <Button small kind="ghost" icon="open-outline" label={label} onPress={() => void openExternal(url)} />;
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  head: { gap: 5 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  rank: { minWidth: 26, height: 26, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  title: { flex: 1 },
  details: { gap: 12, paddingTop: 12, borderTopWidth: StyleSheet.hairlineWidth },
  tinted: { padding: 10, borderRadius: radius.sm },
  block: { gap: 3 },
  links: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
