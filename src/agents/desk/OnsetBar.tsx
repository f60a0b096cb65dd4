/*
 * Lets the doctor type or stamp the onset time and shows the elapsed time with a verdict on
 * treatment. It keeps no state: each edit goes out through `onChange`, and the parent passes back
 * the new text with the `clause` derived from it. A null `clause` means that there is no usable
 * time, so the card counts as unfilled and shows no verdict.
 */
import { CollapsibleCard } from '#/bedside/safety/CollapsibleCard';
import { Button, Field, Line, Prose, Txt } from '#/core/controls';
import { hourAndMinute } from '#/core/time/time';
import { elapsedText, formatTypedOnset, type OnsetClause, onsetVerdict } from './onset';

type OnsetBarProps = {
  agentId: string;
  onset: string;
  clause: OnsetClause | null;
  onChange: (onset: string) => void;
};

/** The field for the time at which a stroke or an infarction began, with the treatments that are still possible. */
export function OnsetBar({ agentId, onset, clause, onChange }: OnsetBarProps) {
  const verdict = clause && onsetVerdict(agentId, clause.minutes);
  // Complains only once two digits follow the colon. `14:3` is still being typed and stays
  // neutral, while a finished time such as `25:10` turns red if it yields no `clause`.
  const isInvalid = !clause && /:\d\d$/.test(onset);
  const summary = clause
    ? elapsedText(clause) + (verdict ? ` · ${verdict.label}` : '')
    : '发病时间 · 未填，写完自动计算';
  return (
    <CollapsibleCard title="发病时间" summary={summary} filled={clause !== null}>
      <Txt kind="caption">写成 14:30，或点「现在」。写完立刻出时间窗，下一问会带上，不用再点提交。</Txt>
      <Line>
        <Field
          grow
          aria-label="发病时间"
          keyboardType="number-pad"
          placeholder="HH:MM"
          tint={isInvalid ? 'danger' : undefined}
          value={onset}
          onChangeText={text => onChange(formatTypedOnset(text, onset))}
          // When the doctor leaves the field, an hour of one digit gets a 0: "8:30" becomes "08:30".
          onBlur={() => /^\d:/.test(onset) && onChange(`0${onset}`)}
        />
        <Button small kind="soft" label="现在" onPress={() => onChange(hourAndMinute(new Date()))} />
        {onset ? <Button small kind="ghost" label="清除" onPress={() => onChange('')} /> : null}
      </Line>
      {isInvalid ? (
        <Txt kind="caption" color="danger">
          小时用 00–23，分钟用 00–59。
        </Txt>
      ) : null}
      {clause ? <Prose kind="detail">{clause.text}</Prose> : null}
      {verdict ? (
        <>
          <Txt kind="strong">{verdict.label}</Txt>
          <Prose kind="detail">{verdict.detail}</Prose>
        </>
      ) : null}
    </CollapsibleCard>
  );
}
