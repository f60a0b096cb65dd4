/*
 * Lets the doctor decide whether the workbench's current patient and the bedside card accompany a
 * question. The ticks are read from `asking` and changed through its functions, so the strips keep
 * no state of their own. While a question stands alone, one line with a link to `takeAlong`
 * replaces both the card strip and the `leftBehind` text.
 */
import { hasTab } from '#/agents/registry/registry';
import type { AgentDef } from '#/agents/registry/types';
import { Check, Column, Line, TextLink, Txt } from '#/core/controls';
import { router } from '#/core/navigation/router';
import { dotted } from '#/core/text/joined';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { patientLabel, type WardPatient } from '#/workbench/patients/patient';
import type { Asking } from './useAsking';

/**
 * Both strips spread these two into their `Check`, so the names must match its props.
 */
type Tick = { checked: boolean; onChange: (checked: boolean) => void };

type ContextStripsProps = {
  agent: AgentDef;
  cardCount: number;
  leftBehind: string;
  asking: Asking;
  onOpenCard: () => void;
};

/** What goes along with the next question, and what doesn't although it is filled in. */
export function ContextStrips({ agent, cardCount, leftBehind, asking, onOpenCard }: ContextStripsProps) {
  const { active } = useWorkbench();
  // The hint to fill in an empty card would be noise beside a ticked patient: with `cardCount` 0,
  // an active patient and `withPatient` true, the card strip is left out.
  const { attach, withPatient, apart } = asking.ticks;
  return (
    <>
      {active ? <PatientStrip patient={active} checked={withPatient} onChange={asking.setWithPatient} /> : null}
      {apart ? (
        <Line>
          <Txt kind="caption" grow>
            单独提问，不带本班患者信息。
          </Txt>
          <TextLink label="带上" onPress={asking.takeAlong} />
        </Line>
      ) : (
        <>
          {leftBehind ? <Txt kind="caption">{leftBehind}</Txt> : null}
          {hasTab(agent, 'bedside') && (cardCount > 0 || !active || !withPatient) ? (
            <CardStrip count={cardCount} checked={attach} onChange={asking.setAttach} onOpen={onOpenCard} />
          ) : null}
        </>
      )}
    </>
  );
}

/** Whether the workbench's current patient goes along with a question. */
function PatientStrip({ patient, ...tick }: Tick & { patient: WardPatient }) {
  const label = dotted(patientLabel(patient), patient.dx.trim());
  return (
    <Line>
      <Column grow>
        <Check small label={`带上在管患者 ${label}`} {...tick} />
      </Column>
      <TextLink label="查看" onPress={() => router.push({ pathname: '/patient/[id]', params: { id: patient.id } })} />
    </Line>
  );
}

/** Whether the bedside card does; `count` is the number of its entries. */
function CardStrip({ count, onOpen, ...tick }: Tick & { count: number; onOpen: () => void }) {
  // With a count of 0 there is nothing to tick, so the hint replaces the checkbox and `attach`
  // keeps its value.
  return (
    <Line>
      <Column grow>
        {count > 0 ? (
          <Check small label={`附带床旁卡参数（${count} 项）`} {...tick} />
        ) : (
          <Txt kind="caption">数值多时可以先在「床旁速算」里填好患者卡，再带入提问。</Txt>
        )}
      </Column>
      <TextLink label={count > 0 ? '查看床旁卡' : '填写床旁卡'} onPress={onOpen} />
    </Line>
  );
}
