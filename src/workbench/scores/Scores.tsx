import { Chevron, Chip, ChipRow, Column, Dot, Line, Notice, RowCard, Section, Txt } from '#/core/controls';
import { patientPack } from '#/core/specialtyPacks/specialtyPacks';
import { Entry } from '#/workbench/controls/Entry';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import type { WardPatient } from '#/workbench/patients/patient';
import { packHeading } from '#/workbench/wording';
import type { AutoScore } from './autoScores';
import { openToolFromRecord } from './openToolFromRecord';
import { timedName, withDoctorsResult } from './scoreTexts';
import { isSuitableForPatient } from './suitability';
import { useAutoScores } from './useAutoScores';
import { usualTools } from './usualTools';

const NO_SCORES = {
  adult: '填入呼吸、血压、心率、SpO₂、体温和 GCS 后，NEWS2、qSOFA 会自动算出；再加尿素和年龄可算 CURB-65。',
  other: 'NEWS2、qSOFA 和 CURB-65 是成人评分，儿童和孕妇不适用，所以没有计算。',
};

export function Scores({ patient }: { patient: WardPatient }) {
  const { events } = useWorkbench().wb;
  const scores = useAutoScores(patient, 8)?.map(score => withDoctorsResult(score, patient.id, events));
  if (!scores?.length) {
    const areAdultScoresSuitable = isSuitableForPatient('qsofa', patient);
    return (
      <Section title="自动评分">
        {scores && <Notice>{areAdultScoresSuitable ? NO_SCORES.adult : NO_SCORES.other}</Notice>}
      </Section>
    );
  }
  return (
    <Section title="自动评分" sub="由上面的数值即时算出，点开可核对每一项">
      <RowCard>
        {scores.map(score => (
          <ScoreRow key={score.key} score={score} patientId={patient.id} />
        ))}
      </RowCard>
    </Section>
  );
}

function ScoreRow({ score, patientId }: { score: AutoScore; patientId: string }) {
  const { key, value, unit, level, assumed } = score;
  const color = level === 'plain' ? 'muted' : level;
  return (
    <Entry onPress={() => openToolFromRecord(key, patientId)}>
      <Line>
        <Dot color={color} />
        <Column grow gap={0}>
          <Txt weight="600" lines={1}>
            {timedName(score)}
          </Txt>
          {assumed ? (
            <Txt kind="caption" color="gold">
              {assumed.join('；')}
            </Txt>
          ) : null}
        </Column>
        <Txt kind="heading" color={color} style={{ maxWidth: '55%' }}>
          {value}
          {unit ? <Txt kind="caption">{` ${unit}`}</Txt> : null}
        </Txt>
        <Chevron />
      </Line>
    </Entry>
  );
}

/** Buttons for the scores that the patient's specialty uses most. */
export function PackTools({ id, specId }: { id: string; specId: string }) {
  const pack = patientPack(specId);
  const tools = usualTools(pack);
  if (tools.length === 0) return null;
  return (
    <Column>
      <Txt kind="label">{`${packHeading(pack)}常用评分 · 自动带入本患者`}</Txt>
      <ChipRow>
        {tools.map(({ key, short }) => (
          <Chip key={key} label={short} onPress={() => openToolFromRecord(key, id)} />
        ))}
      </ChipRow>
    </Column>
  );
}
