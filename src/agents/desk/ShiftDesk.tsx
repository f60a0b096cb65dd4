import { PatientDeskForm } from '#/agents/deskForm/fields/PatientDeskForm';
import { SafetyCard } from '#/bedside/safety/SafetyCard';
import { safetyModeOf } from '#/bedside/safety/safetyContext';
import type { SafetyRecord } from '#/bedside/safety/safetyRecord';
import type { PatientValues } from '#/core/agents/client/records';
import type { AgentDef } from '#/core/agents/registry/types';
import { Card, Column, Notice, Txt } from '#/core/controls';
import { joinWithDots } from '#/core/text/joinTexts';
import { useNow } from '#/core/time/useNow';
import { operations } from '#/workbench/document/workbench';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientLabel } from '#/workbench/patients/patientLabel';
import { DrugCard } from './DrugCard';
import { deskSummary, NO_PATIENT, withOnset } from './deskSummary';
import { DRUG_SEED_SLUGS } from './kidneyDrugs';
import { OnsetBar } from './OnsetBar';
import { asksOnset, formatOnsetClause } from './onset';
import { PatientDeskFrame } from './PatientDeskFrame';
import { ShiftBoard } from './ShiftBoard';
import type { DeskHandle } from './usePatientDesk';

const TICK_MS = 30_000;

type ShiftDeskProps = {
  agent: AgentDef;
  desk: DeskHandle;
  /** Whose desk it is, where that is a patient of the ward. */
  patient: WardPatient | null;
  /** The values that count for that person, from wherever they were typed last. */
  known: { params: PatientValues['params']; safety: SafetyRecord };
  /** Says why what was typed doesn't go along. */
  leftBehind?: string;
  onOpenSeed: (id: number, title: string) => void;
  /** Changes the patient, where that takes more than clearing the desk. */
  onClear?: () => void;
  /** The question box has the keyboard: the desk stays folded. */
  keyboardHold?: boolean;
};

/** What was typed about the person whom the next question is about. */
export function ShiftDesk(props: ShiftDeskProps) {
  const { agent, desk, patient, known, leftBehind, onOpenSeed, onClear, keyboardHold = false } = props;
  const { ready, awaitsForm, deskForm, values, setValues, onset, onsetAt } = desk;
  const tick = useNow(TICK_MS);
  // The last tick may be older than an onset that was just entered, though by no more than another.
  const now = Math.max(tick, Math.min(onsetAt ?? 0, tick + TICK_MS));
  if (!ready || awaitsForm)
    return (
      <Card>
        <Txt kind="caption">患者信息加载中…</Txt>
      </Card>
    );

  const timed = asksOnset(agent.id);
  const clause = timed ? formatOnsetClause(onset, now, onsetAt) : null;
  const summary = deskSummary(deskForm, values);
  const gist = (summary === NO_PATIENT ? '' : summary) + (clause ? onset : '');
  const line = withOnset(summary, clause);
  const frame = patient
    ? {
        title: patientLabel(patient),
        summary: joinWithDots(patientLabel(patient), line === NO_PATIENT ? '可补充数值' : line),
        clearLabel: '清空',
        note: '下一问会带上这些数值。',
      }
    : {
        title: '本班同一患者',
        summary: line,
        clearLabel: '换患者，清空',
        note: '下一问会带上这些数值。换患者时清空，避免算到上一个人。',
      };
  return (
    <Column>
      {desk.unread ? (
        <Notice tone="warn">
          {`没能读出上次填写的患者信息，读出后会补上。${patient ? '' : '已换患者的，请先点「换患者，清空」。'}`}
        </Notice>
      ) : null}
      <PatientDeskFrame
        agentKey={agent.id}
        values={values}
        gist={gist}
        keyboardHold={keyboardHold}
        onClear={onClear ?? desk.clear}
        {...frame}
        note={leftBehind || frame.note}
      >
        {deskForm ? (
          <PatientDeskForm deskForm={deskForm} values={values} onChange={setValues} />
        ) : (
          <ShiftBoard shift={values} onChange={setValues} />
        )}
      </PatientDeskFrame>
      {timed ? <OnsetBar agentId={agent.id} onset={onset} clause={clause} onChange={desk.setOnset} /> : null}
      {agent.id in DRUG_SEED_SLUGS ? <DrugCard agent={agent} {...known} onOpenSeed={onOpenSeed} /> : null}
      <SafetyCard
        counted={known.safety}
        deskParams={known.params}
        mode={safetyModeOf(agent.id)}
        {...(patient
          ? {
              safety: patient.safety,
              setSafety: next => void operations.setSafety(patient.id, next),
              keptWith: 'patient',
            }
          : { safety: desk.safety, setSafety: desk.setSafety })}
      />
    </Column>
  );
}
