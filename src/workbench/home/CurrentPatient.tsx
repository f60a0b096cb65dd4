/*
 * Shows the current patient with a diagnosis, warning badges, scores and shortcuts to suggested
 * agents. Alerts and scores are derived from the patient's record on each drawing; nothing is kept
 * in the card itself. Closing it sets an empty active id through `operations`, and tapping the
 * middle part opens the full record.
 */
import { UncheckedValuesNote } from '#/bedside/critical/UncheckedValuesNote';
import { openForPatient } from '#/core/agents/openAgent';
import { getAgent } from '#/core/agents/registry/registry';
import { Actions, Badge, Button, Card, ChipRow, IconButton, Line, Tappable, Txt } from '#/core/controls';
import { useTheme } from '#/core/theme/theme';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { operations } from '#/workbench/document/workbench';
import { openRecord } from '#/workbench/openRecord';
import type { WardPatient } from '#/workbench/patients/patient';
import { alertParams, criticalAlerts } from '#/workbench/patients/patientAlerts';
import { patientLabel } from '#/workbench/patients/patientLabel';
import { diagnosisText } from '#/workbench/patients/patientTexts';
import { suggestAgents } from '#/workbench/patients/suggestAgents';
import { assumedMark, timedName, withDoctorsResult } from '#/workbench/scores/scoreTexts';
import { useAutoScores } from '#/workbench/scores/useAutoScores';

/** The card of the current patient, whose values fill calculators and are sent to agents. */
export function CurrentPatient({ patient, now }: { patient: WardPatient; now: number }) {
  const { primary } = useTheme();
  const { events } = useWorkbench().wb;
  // Without scores the list is empty, so the card is drawn without them. The timeline is passed
  // along because a result recorded by the doctor is looked up there.
  const scores = (useAutoScores(patient, 3) ?? []).map(score => withDoctorsResult(score, patient.id, events));
  // At most two alerts are shown, so the order from `criticalAlerts` decides which. Their badges
  // drop the first remark in full-width brackets to stay short: 'K 6.8（复查）' becomes 'K 6.8'. The
  // prefix in their React keys keeps them apart from scores in the same row.
  const alerts = criticalAlerts(patient, now).slice(0, 2);
  // An empty text leaves out the whole line below, so no gap appears under the name.
  const diagnosis = diagnosisText(patient, ' · ');
  return (
    <Card style={{ borderWidth: 1.5, borderColor: primary }}>
      <Line>
        <Badge label="当前患者" />
        <Txt kind="caption" grow>
          工具与智能体自动带入
        </Txt>
        <IconButton
          name="close"
          label="取消当前患者"
          size={18}
          color="muted"
          onPress={() => operations.setActive('')}
        />
      </Line>
      <Tappable onPress={() => openRecord('patient', patient.id)} style={{ gap: 6 }}>
        <Txt kind="heading">{patientLabel(patient)}</Txt>
        {diagnosis ? (
          <Txt kind="detail" lines={2}>
            {diagnosis}
          </Txt>
        ) : null}
        {alerts.length + scores.length > 0 ? (
          <ChipRow>
            {alerts.map(({ key, text }) => (
              <Badge key={`alert ${key}`} level="high" label={text.replace(/（.*?）/, '')} />
            ))}
            {scores.map(score => (
              <Badge
                key={score.key}
                level={score.level}
                label={`${timedName(score)} ${score.value}${assumedMark(score)}`}
              />
            ))}
          </ChipRow>
        ) : null}
        <UncheckedValuesNote params={alertParams(patient)} />
      </Tappable>
      <Actions style={{ marginTop: 4 }}>
        {suggestAgents(patient)
          .slice(0, 2)
          .map(id => (
            <Button
              key={id}
              small
              kind="soft"
              icon="sparkles-outline"
              label={`问${getAgent(id)?.name ?? ''}`}
              onPress={() => openForPatient(id)}
            />
          ))}
      </Actions>
    </Card>
  );
}
