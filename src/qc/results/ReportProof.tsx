/*
 * Lays out everything that the phone's rules found in one report, starting with the proofreading
 * card. Below it come the impressions with their evidence, findings that the impression lacks,
 * remarks on wording, praise and a suggested impression. Each of these sections is left out if it
 * has no content, so a report without problems gives a short page.
 */
import { Badge, Column, Icon, Line, Txt } from '#/core/controls';
import type { EvidencePair } from '#/qc/rules/analysis/analyzeReport';
import { FoldingCard, LEVEL_COLORS, Striped, TitledCard } from './markings';
import { ProofCard, type ProofProps } from './ProofCard';

/**
 * `lead` is the word before the reason: a supported impression gives its evidence, all others give
 * an explanation.
 */
const STATUSES = {
  support: { label: '有依据', level: 'ok', lead: '依据' },
  partial: { label: '依据不足', level: 'warn', lead: '说明' },
  none: { label: '所见未描述', level: 'high', lead: '说明' },
  unknown: { label: '请自行核对', level: 'info', lead: '说明' },
  denial: { label: '阴性结论', level: 'info', lead: '说明' },
  wrongSide: { label: '核对左右', level: 'warn', lead: '说明' },
} as const;

function Pair({ number, impression, status, denies, wrongSide, evidence, reason }: EvidencePair & { number: number }) {
  // The later assignment wins, so a doubt about the side outranks a negative conclusion, and both
  // outrank the plain status. For example, a pair with status `none`, `denies` and `wrongSide`
  // gets the badge 核对左右, not 所见未描述.
  let shownStatus: keyof typeof STATUSES = status;
  if (denies) shownStatus = 'denial';
  if (wrongSide) shownStatus = 'wrongSide';
  const { label, level, lead } = STATUSES[shownStatus];
  return (
    <Striped color={level}>
      <Line>
        <Txt kind="strong" grow>{`${number}. ${impression}`}</Txt>
        <Badge label={label} level={level} />
      </Line>
      {evidence.length > 0 ? <Txt kind="detail">{`所见：${evidence.join('；')}`}</Txt> : null}
      <Txt kind="caption">{`${lead}：${reason}`}</Txt>
    </Striped>
  );
}

function SuggestBox({ text }: { text: string }) {
  // A suggestion that still contains the placeholder 〔请核对 isn't ready for use. Its title then
  // warns in red against signing, instead of offering the text as a wording. The card starts open
  // in both cases.
  const hasPlaceholder = text.includes('〔请核对');
  const title = hasPlaceholder ? '先不要按这条结论签发' : '建议的诊断写法';
  return <FoldingCard startsOpen title={title} color={hasPlaceholder ? 'high' : undefined} text={text} />;
}

/** Shows the result of checking a report on the phone, without the service. */
export function ReportProof({ rq, outdated, onFix }: ProofProps) {
  const { pairs, unmatched, highlights, impressionSuggest } = rq;
  const remarks = [...rq.issues, ...rq.proof.standard];
  // The list mixes two kinds of remark, and `level` need not exist on both, so its presence is
  // tested before its value. A remark without a level is shown in the normal ink colour.
  const isUrgent = (remark: (typeof remarks)[number]) => 'level' in remark && remark.level === 'high';
  return (
    <>
      <ProofCard rq={rq} outdated={outdated} onFix={onFix} />
      {pairs.length > 0 ? (
        <TitledCard title="所见与诊断对应">
          {pairs.map((pair, index) => (
            <Pair key={index} number={index + 1} {...pair} />
          ))}
        </TitledCard>
      ) : null}
      {unmatched.length > 0 ? (
        <TitledCard title="所见中未进入诊断">
          {unmatched.map(({ finding, level, advice }, index) => (
            <Striped key={index} color={LEVEL_COLORS[level]}>
              <Txt>{finding}</Txt>
              <Txt kind="caption">{advice}</Txt>
            </Striped>
          ))}
        </TitledCard>
      ) : null}
      {remarks.length > 0 ? (
        <TitledCard title="报告标准描述">
          {remarks.map((remark, index) => (
            <Column key={index} gap={2}>
              <Txt kind="detail" color={isUrgent(remark) ? 'high' : 'ink'}>{`• ${remark.text}`}</Txt>
              <Txt kind="caption">{`   规范：${remark.suggestion}`}</Txt>
            </Column>
          ))}
        </TitledCard>
      ) : null}
      {highlights.length > 0 ? (
        <TitledCard title="做得好的地方">
          {highlights.map(highlight => (
            <Line key={highlight}>
              <Icon name="checkmark-circle" color="primary" />
              <Txt kind="detail" grow>
                {highlight}
              </Txt>
            </Line>
          ))}
        </TitledCard>
      ) : null}
      {impressionSuggest ? <SuggestBox text={impressionSuggest} /> : null}
    </>
  );
}
