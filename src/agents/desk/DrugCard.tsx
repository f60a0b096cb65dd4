/*
 * Turns a patient's age, sex and creatinine into an eGFR card with drug advice. `drugCardBasis`
 * yields the values to calculate with and perhaps a caveat; `useEgfr` sends those values to the
 * agent service and returns a result only while it still fits them. The result then picks the
 * metformin band for the summary and the highlighted row. A caveat takes precedence over both: it
 * replaces the advice in the summary and hides the metformin table. The source links load
 * separately, so the rest of the card doesn't wait for them.
 */
import { StyleSheet } from 'react-native';
import type { DeskValues } from '#/agents/deskForm/deskValues';
import { CollapsibleCard } from '#/bedside/safety/CollapsibleCard';
import type { SafetyRecord } from '#/bedside/safety/safetyRecord';
import { agentApi } from '#/core/agents/client/agentApi';
import type { PatientValues, ToolCalc } from '#/core/agents/client/records';
import type { AgentDef } from '#/core/agents/registry/types';
import { Actions, Column, Line, Notice, TextLink, Txt } from '#/core/controls';
import { useLoad } from '#/core/state/useLoad';
import { joinWithDots } from '#/core/text/joinTexts';
import { radius, useTheme } from '#/core/theme/theme';
import { DRUG_GAPS, DRUG_SEED_SLUGS, drugCardBasis, METFORMIN_BANDS, metforminBand } from './kidneyDrugs';
import { shiftParams, shiftSentence } from './minimalDesk';

const PAUSE_MS = 350;

/**
 * A stored result is compared with the form on these inputs alone, so a change in blood pressure
 * doesn't count as making the eGFR outdated.
 */
const EGFR_INPUTS = ['age', 'sex', 'cr'];

/** The eGFR that the service computes from these values. An eGFR of older values is never shown, not even offline. */
function useEgfr(agent: AgentDef, values: DeskValues): ToolCalc | undefined {
  const params = shiftParams(values);
  const sentence = shiftSentence(values);
  // Age and creatinine are the least that a request needs. Sex may be missing here, yet changing
  // it later still discards the old result, because `EGFR_INPUTS` lists it.
  const canBeCalculated = params.age !== undefined && params.cr !== undefined;
  // The reply is stored together with the `params` it was computed from. Without them, the
  // comparison below couldn't tell an old result from a current one.
  const { latest } = useLoad(
    canBeCalculated ? `${agent.id} ${sentence}` : null,
    async () => ({ params, scores: await agentApi(agent).tools({ params, flags: [] }, sentence) }),
    { pauseMs: PAUSE_MS },
  );
  // If the result was computed with a creatinine of 90 and the form now says 95, the two differ
  // and the eGFR disappears until a matching result arrives. With nothing loaded and empty inputs
  // nothing differs, but the lookup on `latest` still gives undefined.
  const haveInputsChanged = EGFR_INPUTS.some(input => latest?.data.params[input] !== params[input]);
  return haveInputsChanged ? undefined : latest?.data.scores?.results?.find(({ key }) => key === 'egfr');
}

type DrugCardProps = {
  agent: AgentDef;
  params: PatientValues['params'];
  safety: SafetyRecord;
  onOpenSeed: (id: number, title: string) => void;
};

/** Shows the eGFR and what it means for the specialty's usual drugs. */
export function DrugCard({ agent, params, safety, onOpenSeed }: DrugCardProps) {
  // The eGFR must be computed from these `values`, not from the raw `params`, so that the number
  // and the caveat rest on the same basis.
  const { values, caveat } = drugCardBasis(params, safety);
  const egfr = useEgfr(agent, values);
  const seeds = useLoad(agent.id, () => agentApi(agent).toolSeeds()).data?.seeds;
  // The links follow the order of the slugs. A slug without a loaded seed adds nothing, and an
  // agent without an entry, or seeds that haven't arrived, give an empty list and no source row.
  const sources = (DRUG_SEED_SLUGS[agent.id] ?? []).flatMap(slug => seeds?.find(seed => seed.slug === slug) ?? []);
  const hasMetformin = agent.id === 'endo';
  const band = metforminBand(egfr?.primary.value);
  // Stays undefined without a result, which the summary uses to fall back to its prompt. An empty
  // value shows as `eGFR —`, a value of 62 as `eGFR 62`.
  const egfrText = egfr && `eGFR ${egfr.primary.value === '' ? '—' : egfr.primary.value}`;
  const warning = caveat && hasMetformin ? `${caveat}，不能按 eGFR 给二甲双胍分档` : caveat;
  // Is `false`, not a text, for agents other than `endo` and for the band `none`.
  const action = hasMetformin && band.key !== 'none' && `二甲双胍${band.action}`;

  return (
    <CollapsibleCard
      title="eGFR 药卡"
      filled={Boolean(egfr || warning)}
      summary={joinWithDots(egfrText ?? 'eGFR 药卡', warning || (egfrText ? action : '填年龄、性别和肌酐后自动计算'))}
    >
      {egfr ? <Txt kind="heading">{`${egfrText} ${egfr.primary.unit ?? ''}`}</Txt> : null}
      {egfr || warning ? null : <Txt kind="caption">填上年龄、性别和肌酐后，用现有计算器出 eGFR</Txt>}
      {warning ? <Notice tone="warn">{warning}</Notice> : null}
      {egfr?.assumed?.length ? (
        <Txt kind="caption" color="gold">
          {egfr.assumed.join('；')}
        </Txt>
      ) : null}
      {hasMetformin && !warning ? <MetforminRows current={band.key} /> : null}
      <DrugNote drug="SGLT2 抑制剂" note={DRUG_GAPS.sglt2Note} />
      {agent.id === 'cardio' ? <DrugNote drug="DOAC" note={DRUG_GAPS.doacNote} /> : null}
      {sources.length > 0 ? (
        <Actions>
          <Txt kind="caption">依据：</Txt>
          {sources.map(({ id, title }) => (
            <TextLink key={id} role="link" label={title} onPress={() => onOpenSeed(id, title)} />
          ))}
        </Actions>
      ) : null}
    </CollapsibleCard>
  );
}

function MetforminRows({ current }: { current: string }) {
  const { primaryPale } = useTheme();
  return (
    <Column gap={2}>
      {METFORMIN_BANDS.map(({ key, band, action }) => {
        // A `current` that matches no band leaves the rows plain, so the table also serves as a
        // reference before there is an eGFR. Spreading undefined into `Txt` adds no props.
        const highlight = key === current ? ({ weight: '700', color: 'primaryInk' } as const) : undefined;
        return (
          <Line key={key} style={[styles.band, highlight && { backgroundColor: primaryPale }]}>
            <Txt kind="detail" {...highlight}>
              二甲双胍
            </Txt>
            <Txt kind="detail" {...highlight} style={styles.range}>
              {band}
            </Txt>
            <Txt kind="detail" {...highlight} grow>
              {action}
            </Txt>
          </Line>
        );
      })}
    </Column>
  );
}

function DrugNote({ drug, note }: { drug: string; note: string }) {
  return (
    <Txt kind="detail">
      <Txt kind="detail" weight="700" color="ink">
        {drug}
      </Txt>
      {` ${note}`}
    </Txt>
  );
}

/**
 * The fixed width of `range` lines up the actions in a column across the rows.
 */
const styles = StyleSheet.create({
  band: { paddingHorizontal: 10, paddingVertical: 6, borderRadius: radius.sm },
  range: { width: 50 },
});
