import { router } from 'expo-router';
import { cardCount } from '#/agents/profile/bedsideCard';
import { hasTab } from '#/agents/registry/registry';
import type { AgentDef } from '#/agents/registry/types';
import { deskFilled } from '#/bedside/desk/patientDesk';
import { SAFETY_TITLE, safetyModeOf } from '#/bedside/safety/safetyContext';
import { Check, Column, Line, Notice, TextLink, Txt } from '#/core/controls';
import { dotted } from '#/core/text/joined';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { patientLabel, type WardPatient } from '#/workbench/patients/patient';
import type { Situation, Stranger } from './askContext';
import type { Asking } from './useAsking';

type Tick = { checked: boolean; onChange: (checked: boolean) => void };

type ContextStripsProps = Pick<Situation, 'desk' | 'card'> & {
  agent: AgentDef;
  stranger: Stranger;
  asking: Asking;
  onOpenCard: () => void;
};

const HOLDERS = { desk: '本班患者', card: '床旁卡' };

/** What goes along with the next question, and what doesn't although it is filled in. */
export function ContextStrips({ agent, desk, card, stranger, asking, onOpenCard }: ContextStripsProps) {
  const { active } = useWorkbench();
  const { attach, withPatient, apart } = asking.ticks;
  const count = cardCount(card);
  const filled = count > 0 || deskFilled(desk);
  const entries = `本班患者信息（含${SAFETY_TITLE[safetyModeOf(agent.id)]}）${hasTab(agent, 'bedside') ? '和床旁卡' : ''}`;
  return (
    <>
      {stranger ? (
        <Notice tone="warn">
          {`${HOLDERS[stranger]}的年龄或性别与在管患者不符，提问不带${entries}。问的不是在管患者时，请取消「带上在管患者」。`}
        </Notice>
      ) : null}
      {active ? <PatientStrip patient={active} checked={withPatient} onChange={asking.setWithPatient} /> : null}
      {apart && filled ? (
        <Line>
          <Txt kind="caption" grow>{`单独提问，不带${entries}。`}</Txt>
          <TextLink label="带上" onPress={() => asking.setApart(false)} />
        </Line>
      ) : hasTab(agent, 'bedside') ? (
        <CardStrip count={count} checked={attach} onChange={asking.setAttach} onOpen={onOpenCard} />
      ) : null}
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
