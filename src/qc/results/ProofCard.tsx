/*
 * Shows the result of the phone's proofreading: the score, a tile with a count for each list, the
 * report with its marks, and then the marks in detail. `proofLists` supplies the lists for both
 * the tiles and the details, so the two agree on names and order. The fix button passes the press
 * on to `onFix` and reports the number that comes back. Its own label is counted here, from the
 * proof that is shown.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Actions, Button, Card, Column, Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';
import { isFixable, type ProofMark, type RuleMark, type TypoMark } from '#/qc/rules/proof/marks';
import type { RuleQcResult } from '#/qc/rules/ruleQc';
import { proofLists } from '#/qc/rules/summarize';
import { MarkedReport } from './MarkedReport';
import { LEVEL_COLORS, STRUCK, Striped } from './markings';

/**
 * `ProofCard` looks these texts up by the `key` of each list from `proofLists`, so a list with a
 * new key needs an entry here too.
 */
const ALL_CLEAR = { typos: '未发现错别字', units: '未发现数值和单位错误', sides: '未发现左右侧矛盾' };

type CountTileProps = { name: string; errorCount: number; nonStandardTermCount: number };

function CountTile({ name, errorCount, nonStandardTermCount }: CountTileProps) {
  // Only errors turn the tile red. With 0 errors and 2 non-standard terms it stays green with a
  // tick, and the terms appear just in the small line below.
  const level = errorCount > 0 ? 'high' : 'ok';
  return (
    <View style={[styles.tile, { backgroundColor: useTheme().levelPale[level] }]}>
      <Txt kind="label" color={level}>
        {name}
      </Txt>
      <Txt kind="heading" color={level}>
        {errorCount > 0 ? `${errorCount} 处` : '✓'}
      </Txt>
      {nonStandardTermCount > 0 ? <Txt kind="caption" center>{`另有规范用字 ${nonStandardTermCount} 处`}</Txt> : null}
    </View>
  );
}

function Typo({ wrong, fix, kind, context, note }: TypoMark) {
  // A mark of kind `term` gets a neutral stripe and a caption, because it is a matter of standard
  // wording. The other typos get the colour of a severe error.
  return (
    <Striped color={kind === 'term' ? 'lineStrong' : 'high'}>
      <Txt>
        <Txt color="muted" style={STRUCK}>
          {wrong}
        </Txt>
        <Txt kind="strong" color="primary">{` → ${fix}`}</Txt>
        {kind === 'term' ? <Txt kind="caption">{'  规范用字'}</Txt> : null}
      </Txt>
      <Txt kind="caption">{note ? `${context}\u3000${note}` : context}</Txt>
    </Striped>
  );
}

function Objection({ level, text, context, suggestion }: RuleMark) {
  return (
    <Striped color={LEVEL_COLORS[level]}>
      <Txt>{text}</Txt>
      {context ? <Txt kind="caption">{`原文：${context}`}</Txt> : null}
      <Txt kind="detail" color="primary">{`改法：${suggestion}`}</Txt>
    </Striped>
  );
}

/**
 * An empty list shows its all-clear sentence instead of a heading. In a filled list, the presence
 * of `kind` tells a typo from a rule's objection, so a rule mark must not gain a field of that
 * name.
 */
function MarkList({ name, marks, allClear }: { name: string; marks: readonly ProofMark[]; allClear: string }) {
  if (marks.length === 0) return <Txt kind="detail" color="primary">{`✓ ${allClear}`}</Txt>;
  return (
    <Column>
      <Txt kind="label">{name}</Txt>
      {marks.map((mark, index) =>
        'kind' in mark ? <Typo key={index} {...mark} /> : <Objection key={index} {...mark} />,
      )}
    </Column>
  );
}

function FixButton({ count, onFix }: { count: number; onFix: () => number }) {
  // Holds the hint at first and the outcome after a press. The message lives only as long as the
  // button is mounted, and `ProofCard` removes the button when nothing fixable is left or the
  // result is outdated.
  const [message, setMessage] = useState('只改有明确改法的错字和单位；左右侧需人工核对');
  const fix = () => {
    // `onFix` returns its count at once, while the new check that it starts may still be running.
    const fixedCount = onFix();
    setMessage(fixedCount > 0 ? `已改正 ${fixedCount} 处，正在重新质控` : '没有可自动改正的内容');
  };
  return (
    <Column gap={6}>
      <Button small icon="color-wand-outline" label={`一键改正 ${count} 处并重新质控`} onPress={fix} />
      <Txt kind="caption" center>
        {message}
      </Txt>
    </Column>
  );
}

/** `onFix` corrects the report and returns the number of corrections. If `outdated`, the button for it is hidden. */
export type ProofProps = { rq: RuleQcResult; outdated: boolean; onFix: () => number };

/** Shows the score, and all errors in characters, numbers, units and sides of the body (left or right). */
export function ProofCard({ rq: { score, grade, summary, proof, text }, outdated, onFix }: ProofProps) {
  const lists = proofLists(proof);
  // Marks of left and right are left out, because the one-click fix doesn't decide which side is
  // correct. Typos and units count only if `isFixable` accepts them.
  const fixableCount = [...proof.typos, ...proof.units].filter(isFixable).length;
  return (
    <Card gap={12}>
      <Actions style={styles.heading}>
        <Txt kind="strong">精准核查</Txt>
        <Txt kind="label" style={styles.score}>
          {`本机规则 · ${outdated ? '改动前' : ''}评分 ${score}（${grade}）`}
        </Txt>
      </Actions>
      <Txt kind="detail">{summary}</Txt>
      <View style={styles.tiles}>
        {lists.map(({ key, name, marks, errorCount }) => (
          <CountTile key={key} name={name} errorCount={errorCount} nonStandardTermCount={marks.length - errorCount} />
        ))}
      </View>
      <MarkedReport text={text} proof={proof} />
      {lists.map(({ key, name, marks }) => (
        <MarkList key={key} name={name} marks={marks} allClear={ALL_CLEAR[key]} />
      ))}
      {fixableCount > 0 && !outdated ? <FixButton count={fixableCount} onFix={onFix} /> : null}
      <Txt kind="caption">文字来自拍照识别时，个别错字可能是识别误差，请对照原报告确认。</Txt>
    </Card>
  );
}

const styles = StyleSheet.create({
  heading: { justifyContent: 'space-between' },
  score: { flexShrink: 1 },
  tiles: { flexDirection: 'row', gap: 8 },
  tile: { flex: 1, alignItems: 'center', padding: 8, borderRadius: radius.sm },
});
