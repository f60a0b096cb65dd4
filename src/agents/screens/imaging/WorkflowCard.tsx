/*
 * Shows one workflow as a card that unfolds into a form, and turns the filled-in form into a
 * question. `Input` reports each change to the card, which holds all values in one record under
 * the fields' keys. From this record come the button's state, the text of the question and the
 * choice of tools. The parent decides which card is open and what happens to the question.
 */
import { useState } from 'react';
import {
  Button,
  Card,
  Check,
  Chip,
  ChipRow,
  Chips,
  Column,
  Field,
  FieldLabel,
  Icon,
  IconTile,
  Line,
  Tappable,
  Txt,
} from '#/core/controls';
import { router } from '#/core/navigation/router';
import { screenRoute } from '#/core/site/sitePaths';
import { useTheme } from '#/core/theme/theme';
import { WORKFLOW_TOOL_NAMES } from './imagingWorkflows';
import {
  canAsk,
  chosenOption,
  type ImagingWorkflow,
  type ImagingWorkflowField,
  type WorkflowValues,
  workflowQuestion,
} from './workflowQuestion';

export type WorkflowCardProps = {
  workflow: ImagingWorkflow;
  open: boolean;
  onToggle: () => void;
  /** The values that were typed last. The doctor decides if they are sent, because they may be another patient's. */
  deskSummary: string;
  /**
   * `withDesk` says whether the doctor wants the summarized values to go along. It is true only if
   * there is a summary.
   */
  onAsk: (question: string, withDesk: boolean) => void;
};

/** The form of one workflow. If the doctor closes the form, the typed text is kept. */
export function WorkflowCard({ workflow, open, onToggle, deskSummary, onAsk }: WorkflowCardProps) {
  // The state lives in the card and not in the form, because closing the card unmounts the form. A
  // select field that was never touched has no entry here.
  const [values, setValues] = useState<WorkflowValues>({});
  // Off at first, so nothing is added without a tick. The tick stays set if the summary becomes
  // empty and its checkbox disappears, which is why `onPress` checks the summary again.
  const [withDesk, setWithDesk] = useState(false);
  return (
    <Card gap={14}>
      <Tappable expanded={open} onPress={onToggle}>
        <Line gap={10}>
          <IconTile emoji={workflow.icon} size={38} />
          <Column grow gap={2}>
            <Txt kind="strong">{workflow.title}</Txt>
            <Txt kind="caption">{workflow.why}</Txt>
          </Column>
          <Icon name={open ? 'chevron-down' : 'chevron-forward'} size={18} color="muted" />
        </Line>
      </Tappable>
      {open ? (
        <>
          {workflow.fields.map(field => (
            <Input
              key={field.k}
              field={field}
              values={values}
              onChange={value => setValues(before => ({ ...before, [field.k]: value }))}
            />
          ))}
          {deskSummary ? <Check label={`带上：${deskSummary}`} checked={withDesk} onChange={setWithDesk} /> : null}
          <Button
            icon="send"
            label="交给智能体"
            disabled={!canAsk(workflow, values)}
            onPress={() => onAsk(workflowQuestion(workflow, values), withDesk && deskSummary !== '')}
          />
          <Tools keys={workflow.toolsFor?.(values) ?? workflow.tools} topic={workflow.topic} />
          <Txt kind="caption">请先去除姓名、住院号等身份信息。报告与 AI 输出原文不记录到问答日志。</Txt>
        </>
      ) : null}
    </Card>
  );
}

/**
 * A multiline field is at least one line taller than its `rows`: with 3 rows it is 22 × 4 = 88
 * high.
 */
const LINE_HEIGHT = 22;
/**
 * The most characters that a text field accepts, depending on whether the field has `rows`.
 */
const MAX_LENGTH = { oneLine: 300, multiline: 1500 };

type InputProps = { field: ImagingWorkflowField; values: WorkflowValues; onChange: (value: string) => void };

function Input({ field, values, onChange }: InputProps) {
  const { k, label, ph, rows, options } = field;
  // Before any choice, `chosenOption` returns the first option, so that chip looks selected.
  // `workflowQuestion` uses the same function, so the question contains what the chips show.
  if (options) {
    return (
      <Column>
        <FieldLabel label={label} />
        <Chips
          small
          options={options.map(({ v, l }) => ({ key: v, label: l }))}
          value={chosenOption(field, values)?.v}
          onChange={onChange}
        />
      </Column>
    );
  }
  // A field without an entry gets an empty string, which keeps the input controlled from the first
  // render on.
  return (
    <Field
      label={label}
      placeholder={ph}
      multiline={Boolean(rows)}
      maxLength={rows ? MAX_LENGTH.multiline : MAX_LENGTH.oneLine}
      style={rows ? { minHeight: LINE_HEIGHT * (rows + 1) } : undefined}
      value={values[k] ?? ''}
      onChangeText={onChange}
    />
  );
}

/**
 * The keys come from `toolsFor` if the workflow has it, even if it returns an empty list, and
 * otherwise from `tools`. A key without an entry in `WORKFLOW_TOOL_NAMES` is shown as it is. The
 * topic chip takes only its label from the workflow, since its route is fixed.
 */
function Tools({ keys, topic }: { keys: readonly string[]; topic: ImagingWorkflow['topic'] }) {
  const { tag } = useTheme();
  // Without this, the heading would stand above an empty row.
  if (keys.length === 0 && !topic) return null;
  return (
    <Column>
      <Txt kind="label">可直接计算的工具</Txt>
      <ChipRow>
        {topic ? <Chip small tone={tag.anchor} label={topic.label} onPress={() => router.push('/topic/msk')} /> : null}
        {keys.map(key => (
          <Chip
            key={key}
            small
            label={WORKFLOW_TOOL_NAMES[key] ?? key}
            onPress={() => router.push(screenRoute('tool', key))}
          />
        ))}
      </ChipRow>
    </Column>
  );
}
