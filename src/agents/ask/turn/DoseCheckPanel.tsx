import { DoseNoteRow } from '#/bedside/doseCheck/DoseNoteRow';
import { SAFETY_TITLE, safetyLine } from '#/bedside/safety/safetyContext';
import type { DoseNote, PatientValues, SafetyContext } from '#/core/agents/client/records';
import { Card, Icon, Line, Txt } from '#/core/controls';
import { joinNonEmpty } from '#/core/text/joinTexts';
import { useTheme } from '#/core/theme/theme';
import { ageAndSexText } from '#/workbench/patients/age';

const BASIS = {
  drug: '本机按常用说明书界值提示，剂量以药品说明书和本院药学为准。',
  contrast: '本机按 ACR 对比剂手册与 ESUR 2018 界值提示，以本院流程为准。',
};

type DoseCheckPanelProps = {
  notes: readonly DoseNote[];
  safety?: SafetyContext | null;
  /**
   * The patient's values that were sent with the question. The panel shows the age and the sex. For an archived answer,
   * `params` is missing, and the panel shows only the age, which `safety` contains.
   */
  params?: PatientValues['params'];
  /** Names the patient for whom the doses were checked: "按 3床" (for bed 3). Missing for the current patient. */
  by?: string;
};

/** Shows what the dose check has found in an answer, and for which patient it was checked. */
export function DoseCheckPanel({ notes, safety, params, by = '按本患者' }: DoseCheckPanelProps) {
  const palette = useTheme();
  if (notes.length === 0) return null;
  const mode = safety?.mode ?? 'drug';
  const patient = joinNonEmpty('；', [ageAndSexText(params ?? { age: safety?.age }), safety && safetyLine(safety)]);
  const hasDanger = notes.some(note => note.level === 'danger');
  const isAllAvoided = notes.every(note => note.level === 'avoided');
  const colorWithoutDanger = isAllAvoided ? 'muted' : 'gold';
  const color = hasDanger ? 'danger' : colorWithoutDanger;
  const fromSite = notes.some(note => note.from === 'site');
  return (
    <Card style={{ borderLeftWidth: 4, borderLeftColor: palette[color] }}>
      <Line gap={6}>
        <Icon name="medkit-outline" size={17} color={color} />
        <Txt kind="strong" color={hasDanger ? 'danger' : 'ink'}>{`${SAFETY_TITLE[mode]}核对`}</Txt>
      </Line>
      {patient ? <Txt kind="caption">{`${by}：${patient}`}</Txt> : null}
      {notes.map((note, index) => (
        <DoseNoteRow key={index} note={note} next={notes[index + 1]} />
      ))}
      <Txt kind="caption">{(fromSite ? '含Nornwick网站核对结果；' : '') + BASIS[mode]}</Txt>
    </Card>
  );
}
