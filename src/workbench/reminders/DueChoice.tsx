import { Chip, ChipRow, Column, Txt, toast } from '#/core/controls';
import { wrapIfNotEmpty } from '#/workbench/wording';
import { caseDuePresets, dueText } from './due';

export const NO_REMINDER_TEXT = '时间已记下，但手机不会提醒：请在系统设置里允许通知';

type DueChoiceProps = {
  label: string;
  record: { due?: number; notif?: string };
  now: number;
  /** Resolves to false if the phone refused to schedule the reminder. */
  onChange: (due?: number) => Promise<boolean>;
};

/** Lets the doctor choose when the phone reminds of a follow-up case or a project. */
export function DueChoice({ label, record: { due, notif }, now, onChange }: DueChoiceProps) {
  async function choose(at: number) {
    if (!(await onChange(at))) toast(NO_REMINDER_TEXT);
  }
  const chosen = due === undefined ? '' : dueText(due, now) + (notif || due <= now ? '' : '（手机不会提醒）');
  return (
    <Column>
      <Txt kind="label">{label + wrapIfNotEmpty(' · 已设 ', chosen)}</Txt>
      <ChipRow>
        {caseDuePresets(now).map(preset => (
          <Chip key={preset.key} label={preset.label} onPress={() => choose(preset.at)} />
        ))}
        {due === undefined ? null : <Chip label="不提醒" onPress={() => onChange()} />}
      </ChipRow>
    </Column>
  );
}
