import { Card, Icon, Line, TextLink, Txt } from '#/core/controls';
import { joinWithDots } from '#/core/text/joinTexts';
import { useTheme } from '#/core/theme/theme';
import { isInCare, type WardPatient } from '#/workbench/patients/patient';
import { patientLabel } from '#/workbench/patients/patientLabel';
import { wrapIfNotEmpty } from '#/workbench/wording';

type PatientBannerProps = {
  patient: WardPatient;
  /** False if the tool was opened for another patient than the one who is selected in the workbench. */
  isCurrent: boolean;
  /** How many of the form's values came from the patient. */
  count: number;
  /** When the oldest of these values was measured. Empty if all of them are recent. */
  time: string;
  /** Fills the form with the patient's values. Absent if the patient has no values for this form. */
  onFill?: () => void;
  /** True if a result that is saved now goes into the patient's timeline. */
  savesToTimeline: boolean;
};

/** A banner above a tool's form. It names the patient for whom the tool calculates. */
export function PatientBanner({ patient, isCurrent, count, time, onFill, savesToTimeline }: PatientBannerProps) {
  const { primaryPale } = useTheme();
  const label = joinWithDots(patientLabel(patient), !isInCare(patient) && '已转出');
  const statusText =
    count > 0
      ? `已按 ${label} 带入 ${count} 项${wrapIfNotEmpty('（最早 ', time, '）')}，请逐项核对`
      : `${isCurrent ? '当前患者' : '患者'} ${label}`;
  return (
    <Card style={{ backgroundColor: primaryPale, paddingVertical: 10 }}>
      <Line>
        <Icon name="person-outline" size={16} color="primary" />
        <Txt kind="caption" color="primaryInk" lines={isCurrent ? 2 : 3} grow>
          {joinWithDots(statusText, savesToTimeline ? '存记录会记入其时间线' : '存记录不会记入其时间线')}
        </Txt>
        {count === 0 && onFill ? <TextLink label="带入" onPress={onFill} /> : null}
      </Line>
    </Card>
  );
}
