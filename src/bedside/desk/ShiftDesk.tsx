import type { AgentDef } from '#/agents/registry/types';
import { PatientPackForm } from '#/bedside/form/PatientPackForm';
import { SafetyCard } from '#/bedside/safety/SafetyCard';
import { safetyModeOf } from '#/bedside/safety/safetyContext';
import { Card, Column, Notice, Txt } from '#/core/controls';
import { useNow } from '#/core/time/useNow';
import { DrugCard } from './DrugCard';
import { deskSummary, NO_PATIENT, withOnset } from './deskSummary';
import { DRUG_SEED_SLUGS, withAgeInYears } from './kidneyDrugs';
import { OnsetBar } from './OnsetBar';
import { asksOnset, formatOnsetClause } from './onset';
import { PatientDeskFrame } from './PatientDeskFrame';
import { ShiftBoard } from './ShiftBoard';
import type { DeskHandle } from './usePatientDesk';

const TICK_MS = 30_000;

type ShiftDeskProps = {
  agent: AgentDef;
  desk: DeskHandle;
  /** The bedside card's parameters with the desk's laid over them. */
  deskParams: Readonly<Record<string, unknown>>;
  onOpenSeed: (id: number, title: string) => void;
  /** Changes the patient, where that takes more than clearing the desk. */
  onClear?: () => void;
  /** The question box has the keyboard: the desk stays folded. */
  keyboardHold?: boolean;
  /** The next question goes without the desk, so no caption may promise otherwise. */
  leftOut?: boolean;
};

/** The patient whom the next question is about. */
export function ShiftDesk(props: ShiftDeskProps) {
  const { agent, desk, deskParams, onOpenSeed, onClear, keyboardHold = false, leftOut = false } = props;
  const { ready, pack, values, setValues, onset, onsetAt } = desk;
  // The last tick may be older than an onset that was just entered.
  const now = Math.max(useNow(TICK_MS), onsetAt ?? 0);
  if (!ready)
    return (
      <Card>
        <Txt kind="caption">患者信息加载中…</Txt>
      </Card>
    );

  const timed = asksOnset(agent.id);
  const clause = timed ? formatOnsetClause(onset, now, onsetAt) : null;
  const summary = deskSummary(pack, values);
  const gist = (summary === NO_PATIENT ? '' : summary) + (clause ? onset : '');
  return (
    <Column key={agent.id}>
      {desk.unread ? (
        <Notice tone="warn">没能读出上次填写的患者信息，读出后会补上。已换患者的，请先点「换患者，清空」。</Notice>
      ) : null}
      <PatientDeskFrame
        agentKey={agent.id}
        values={values}
        summary={withOnset(summary, clause)}
        gist={gist}
        keyboardHold={keyboardHold}
        leftOut={leftOut}
        onClear={onClear ?? desk.clear}
      >
        {pack ? (
          <PatientPackForm pack={pack} values={values} onChange={setValues} />
        ) : (
          <ShiftBoard shift={values} onChange={setValues} />
        )}
      </PatientDeskFrame>
      {timed ? (
        <OnsetBar agentId={agent.id} onset={onset} clause={clause} leftOut={leftOut} onChange={desk.setOnset} />
      ) : null}
      {agent.id in DRUG_SEED_SLUGS ? (
        <DrugCard agent={agent} shift={withAgeInYears(pack, values)} safety={desk.safety} onOpenSeed={onOpenSeed} />
      ) : null}
      <SafetyCard
        safety={desk.safety}
        setSafety={desk.setSafety}
        deskParams={deskParams}
        mode={safetyModeOf(agent.id)}
        leftOut={leftOut}
      />
    </Column>
  );
}
