import { Card, Icon, Line, TextLink, Txt } from '#/core/controls';
import { joinWithDots } from '#/core/text/joinTexts';
import { useTheme } from '#/core/theme/theme';
import { isInCare, type WardPatient } from '#/workbench/patients/patient';
import { patientLabel } from '#/workbench/patients/patientLabel';
import { wrapIfNotEmpty } from '#/workbench/wording';

type PatientBannerProps = {
  patient: WardPatient;
  /** The ward's current one, and not one from whose record the tool was opened. */
  isCurrent: boolean;
  /** How many of the form's values came from the patient. */
  count: number;
  /** When the oldest of them was saved, once that is a while ago. */
  time: string;
  /** Absent when the patient has nothing for this form. */
  onFill?: () => void;
  /** Whether a result that is kept now is the patient's. */
  files: boolean;
};

/** Above a tool's form: for whom it calculates. */
export function PatientBanner({ patient, isCurrent, count, time, onFill, files }: PatientBannerProps) {
  const { primaryPale } = useTheme();
  const label = joinWithDots(patientLabel(patient), !isInCare(patient) && '已转出');
  const state =
    count > 0
      ? `已按 ${label} 带入 ${count} 项${wrapIfNotEmpty('（最早 ', time, '）')}，请逐项核对`
      : `${isCurrent ? '当前患者' : '患者'} ${label}`;
  return (
    <Card style={{ backgroundColor: primaryPale, paddingVertical: 10 }}>
      <Line>
        <Icon name="person-outline" size={16} color="primary" />
        <Txt kind="caption" color="primaryInk" lines={isCurrent ? 2 : 3} grow>
          {joinWithDots(state, files ? '存记录会记入其时间线' : '存记录不会记入其时间线')}
        </Txt>
        {count === 0 && onFill ? <TextLink label="带入" onPress={onFill} /> : null}
      </Line>
    </Card>
  );
}
