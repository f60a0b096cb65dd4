/*
 * Shows the service's answer around the phone's own result, which arrives ready-made as `proof`.
 * The same component serves the early answer, which has only the rules' results, and the final
 * one: `awaitsAi` decides between progress texts and final wording. The corrected report follows
 * the list of issues, and is compared with `sentText`, the masked text that the service received.
 */
import type { ReactNode } from 'react';
import { QC_TYPE_LABEL } from '#/core/agents/registry/vocabulary';
import { Badge, ChipRow, Notice, Txt } from '#/core/controls';
import { awaitsAi, type QcIssue, type QcResult } from '#/qc/qcResult';
import type { CheckState } from '#/qc/reportCheck';
import { withoutWhitespace } from '#/qc/rules/wording';
import { Working } from '#/qc/Working';
import { FoldingCard, Striped, TitledCard } from './markings';
import { RevisedReport } from './RevisedReport';

/**
 * `key` is matched against the severity of an issue, `level` colours the badge and `stripe` the
 * edge of the entry. The order is also the order of the badges.
 */
const SEVERITIES = [
  { key: 'high', label: '高', level: 'high', stripe: 'high' },
  { key: 'medium', label: '中', level: 'warn', stripe: 'gold' },
  { key: 'low', label: '低', level: 'plain', stripe: 'lineStrong' },
] as const;
/**
 * Relies on the lowest severity staying third in the list. `Issue` borrows its colours for
 * severities that the list doesn't know.
 */
const LOWEST = SEVERITIES[2];

function Summary({ result, maskedCount }: { result: QcResult; maskedCount: number }) {
  const { examType, summary, issues, notice, aiTimeout, warnings } = result;
  // Takes the larger number instead of the sum, so that an item counted on both sides isn't
  // reported twice: 3 masked on the phone and 2 in the answer give 3, not 5.
  const hiddenCount = Math.max(maskedCount, result.redacted);
  const countIssues = (level: string) => issues.filter(({ severity }) => severity === level).length;
  return (
    <TitledCard title={examType ? `质控结果 · ${examType}` : '质控结果'}>
      {summary ? <Txt>{summary}</Txt> : null}
      <ChipRow>
        {SEVERITIES.map(({ key, label, level }) => (
          <Badge key={key} level={level} label={`${label} ${countIssues(key)}`} />
        ))}
      </ChipRow>
      {awaitsAi(result) ? (
        <Working label="规则检查已完成；AI 复核与润色进行中，最长约 45 秒，完成后自动更新下方结果……" />
      ) : null}
      {notice ? (
        <Txt kind={aiTimeout ? 'label' : 'caption'} color={aiTimeout ? 'danger' : undefined}>
          {notice}
        </Txt>
      ) : null}
      {hiddenCount > 0 ? <Txt kind="caption">{`已自动隐去 ${hiddenCount} 处患者身份信息`}</Txt> : null}
      {warnings.length > 0 ? <Notice tone="warn">{warnings.map(warning => `• ${warning}`).join('\n')}</Notice> : null}
    </TitledCard>
  );
}

function Issue({ severity, type, src, unconfirmed, quote, problem, fix }: QcIssue) {
  // An unknown severity keeps its own text as the label but gets the look of the lowest one, so
  // the entry is still shown.
  const { label, level, stripe } = SEVERITIES.find(({ key }) => key === severity) ?? { ...LOWEST, label: severity };
  return (
    <Striped color={stripe}>
      <ChipRow>
        <Badge label={label} level={level} />
        <Badge label={QC_TYPE_LABEL.get(type) ?? type} />
        {unconfirmed ? (
          <Badge label="待核实" level="warn" />
        ) : (
          <Badge label={src === 'rule' ? '规则' : 'AI'} level="plain" />
        )}
      </ChipRow>
      {quote ? <Txt kind="caption">{`「${quote}」`}</Txt> : null}
      <Txt>{problem}</Txt>
      {fix ? <Txt kind="detail" color="primary">{`建议：${fix}`}</Txt> : null}
    </Striped>
  );
}

function sourcesOf(result: QcResult): string {
  // This test has to come first: while the AI's part is pending, the heading must not present the
  // sources as final.
  if (awaitsAi(result)) return '（规则，AI 复核中）';
  return result.aiChecked ? '（规则 + AI 复核）' : '（规则）';
}

type ResultProps = Pick<CheckState, 'sentText' | 'maskedCount' | 'fixed'> & {
  result: QcResult;
  outdated: boolean;
  proof: ReactNode;
  leftToCheck: number;
};

/** Shows the service's and the phone's check (`proof`). `leftToCheck` counts the places that the doctor must check. */
export function ServiceResult({ result, sentText, maskedCount, fixed, leftToCheck, outdated, proof }: ResultProps) {
  const { calc, issues, revised } = result;
  // Differences in spaces and line breaks alone don't count as a revision, and neither does an
  // empty `revised`.
  const isRevised = revised !== '' && withoutWhitespace(revised) !== withoutWhitespace(sentText);
  // Counts the faults found by the service, if it has corrected nothing, because the doctor then has to correct them.
  const uncorrectedIssues = isRevised ? 0 : issues.filter(({ severity }) => severity !== 'low').length;
  // If the one-click fix changed the report but the service didn't, `RevisedReport` gets
  // `sentText` as both texts. It then shows no marks but still offers the corrected report for
  // copying. The notice that nothing was changed waits until the AI's part is no longer pending,
  // because a revision may still arrive.
  return (
    <>
      <Summary result={result} maskedCount={maskedCount} />
      {calc.length > 0 ? (
        <FoldingCard icon="calculator-outline" title="本站计算器结果（分类与随访以此为准）" text={calc.join('\n\n')} />
      ) : null}
      {proof}
      {issues.length > 0 ? (
        <TitledCard title={`逐条问题${sourcesOf(result)}`}>
          {issues.map((issue, index) => (
            <Issue key={index} {...issue} />
          ))}
        </TitledCard>
      ) : null}
      {isRevised || fixed ? (
        <RevisedReport
          sentText={sentText}
          revised={isRevised ? revised : sentText}
          leftToCheck={Math.max(leftToCheck, uncorrectedIssues)}
          onlyRules={awaitsAi(result)}
          outdated={outdated}
        />
      ) : null}
      {revised && !isRevised && !fixed && !awaitsAi(result) ? (
        <Notice>{`没有自动改动${issues.length > 0 ? '，请按上面列出的问题修改' : ''}`}</Notice>
      ) : null}
      <Txt kind="caption" center>
        质控结果由规则与 AI 生成，仅供书写自查参考，不替代审核医师判断；请对照原始图像核实后再签发。
      </Txt>
    </>
  );
}
