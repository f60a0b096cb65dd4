import { router } from 'expo-router';
import { Check, Column, Line, TextLink, Txt } from '#/core/controls';
import { dotted } from '#/core/text/joined';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { patientLabel } from '#/workbench/patients/patient';

type Tick = { checked: boolean; onChange: (checked: boolean) => void };

/** Whether the workbench's current patient goes along with a question. */
export function PatientStrip(tick: Tick) {
  const { active } = useWorkbench();
  if (!active) return null;
  const label = dotted(patientLabel(active), active.dx.trim());
  return (
    <Line>
      <Column grow>
        <Check small label={`带上在管患者 ${label}`} {...tick} />
      </Column>
      <TextLink label="查看" onPress={() => router.push({ pathname: '/patient/[id]', params: { id: active.id } })} />
    </Line>
  );
}

/** Whether the bedside card does; `count` is the number of its entries. */
export function CardStrip({ count, onOpen, ...tick }: Tick & { count: number; onOpen: () => void }) {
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
