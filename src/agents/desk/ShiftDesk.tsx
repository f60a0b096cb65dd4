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
  /** The ward patient whom the typed values are about. Null for a person who is not in the doctor's patient list. */
  patient: WardPatient | null;
  /** The same person's newest values: from this form, the patient record and the agent's tab that computes scores. */
  facts: { params: PatientValues['params']; safety: SafetyRecord };
  /** Says why the typed values are not sent with the next question. Empty if they are sent. */
  notSentReason?: string;
  onOpenSeed: (id: number, title: string) => void;
  /** Runs after a tap on 清空 (clear), and must empty this form. If `onClear` is missing, the form empties itself. */
  onClear?: () => void;
  /** True while the doctor types a question. The form then shows only its summary. */
  keyboardHold?: boolean;
};

/** The fields for the values of the patient whom the next question is about, with advice on drugs below them. */
export function ShiftDesk(props: ShiftDeskProps) {
  const { agent, desk, patient, facts, notSentReason, onOpenSeed, onClear, keyboardHold = false } = props;
  const { ready, awaitsForm, deskForm, values, setValues, onset, onsetAt } = desk;
  const tick = useNow(TICK_MS);
  // `tick` can be up to 30 seconds old. If the onset of symptoms was typed after `tick`, that time counts as now.
  const now = Math.max(tick, Math.min(onsetAt ?? 0, tick + TICK_MS));
  if (!ready || awaitsForm)
    return (
      <Card>
        <Txt kind="caption">患者信息加载中…</Txt>
      </Card>
    );

  const hasOnset = asksOnset(agent.id);
  const clause = hasOnset ? formatOnsetClause(onset, now, onsetAt) : null;
  const valuesSummary = deskSummary(deskForm, values);
  const stableSummary = (valuesSummary === NO_PATIENT ? '' : valuesSummary) + (clause ? onset : '');
  const summary = withOnset(valuesSummary, clause);
  const frame = patient
    ? {
        title: patientLabel(patient),
        summary: joinWithDots(patientLabel(patient), summary === NO_PATIENT ? '可补充数值' : summary),
        clearLabel: '清空',
        note: '下一问会带上这些数值。',
      }
    : {
        title: '本班同一患者',
        summary,
        clearLabel: '换患者，清空',
        note: '下一问会带上这些数值。换患者时清空，避免算到上一个人。',
      };
  return (
    <Column>
      {desk.hasReadingFailed ? (
        <Notice tone="warn">
          {`上次填写的患者信息暂时读不出来，读到后会自动补上。${patient ? '' : '如果已经换了患者，请先点「换患者，清空」。'}`}
        </Notice>
      ) : null}
      <PatientDeskFrame
        agentKey={agent.id}
        values={values}
        stableSummary={stableSummary}
        keyboardHold={keyboardHold}
        onClear={onClear ?? desk.clear}
        {...frame}
        note={notSentReason || frame.note}
      >
        {deskForm ? (
          <PatientDeskForm deskForm={deskForm} values={values} onChange={setValues} />
        ) : (
          <ShiftBoard shift={values} onChange={setValues} />
        )}
      </PatientDeskFrame>
      {hasOnset ? <OnsetBar agentId={agent.id} onset={onset} clause={clause} onChange={desk.setOnset} /> : null}
      {agent.id in DRUG_SEED_SLUGS ? <DrugCard agent={agent} {...facts} onOpenSeed={onOpenSeed} /> : null}
      <SafetyCard
        effectiveSafety={facts.safety}
        deskParams={facts.params}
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
