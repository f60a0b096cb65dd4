import { type ReactNode, useState } from 'react';
import { Card, Chips, Column, Field, Line, Txt } from '#/core/controls';
import { useHasStayedSame } from '#/core/navigation/useHasStayedSame';
import { getPack, patientPack, SPEC_ORDER } from '#/core/specialtyPacks/specialtyPacks';
import { Choice, SexChoice } from '#/workbench/controls/Choice';
import { operations, storedPatient } from '#/workbench/document/workbench';
import { yearsFieldText } from './age';
import { changeSpecialtyForm } from './changeForm';
import { saveDrafts } from './drafts';
import type { WardPatient } from './patient';

const SHORT_FIELD = { minHeight: 64 };

/** A typed age is complete after this pause. On the way from 45 to 46, the field contains 4 for a moment. */
const TYPING_MS = 1000;

type IdentityEditorProps = { patient: WardPatient; autoFocus: boolean; otherPatientWarning: ReactNode };

/** The form for the patient's identity, diagnosis and plan. Every change is stored at once. */
export function IdentityEditor({ patient, autoFocus, otherPatientWarning }: IdentityEditorProps) {
  const { id, specId, alias, age, sex, dxType, dx, plan } = patient;
  const isAgeTyped = useHasStayedSame(age, TYPING_MS);
  const change = (changes: Partial<WardPatient>) => operations.updatePatient(id, changes);
  return (
    <Card gap={14}>
      <Line gap={10}>
        <Field
          grow
          label="床号 / 代号"
          placeholder="如：12床、急诊3号"
          autoFocus={autoFocus && !alias}
          value={alias}
          maxLength={12}
          onChangeText={text => change({ alias: text })}
        />
        <Column style={{ width: 96 }}>
          <Field
            numeric
            label="年龄"
            placeholder="岁"
            value={age}
            onChangeText={text => change({ age: yearsFieldText(text, age) })}
          />
        </Column>
      </Line>
      <SexChoice value={sex} onChange={chosen => change({ sex: chosen })} />
      {isAgeTyped ? otherPatientWarning : null}
      <PackChoice patient={patient} />
      <Choice
        label="诊断类型"
        options={patientPack(specId).dxOptions}
        value={dxType}
        onChange={chosen => change({ dxType: chosen })}
      />
      <Field
        multiline
        style={SHORT_FIELD}
        label="诊断 / 主诉"
        placeholder="如：社区获得性肺炎，2 型糖尿病"
        value={dx}
        maxLength={160}
        onChangeText={text => change({ dx: text })}
      />
      <Field
        multiline
        style={SHORT_FIELD}
        label="主要问题与计划"
        placeholder="如：头孢曲松+阿奇霉素 D2，监测血糖，明日复查胸片"
        value={plan}
        maxLength={300}
        onChangeText={text => change({ plan: text })}
      />
      <Txt kind="caption">只存本机。请勿填写姓名、住院号、身份证号；问智能体时不会带上床号。</Txt>
    </Card>
  );
}

function PackChoice({ patient }: { patient: WardPatient }) {
  const { specId } = patient;
  // Lists the patient's specialty first. The order stays after a tap, so that no chip moves away from the finger.
  const [packsInFixedOrder] = useState(() =>
    [...new Set([specId, ...SPEC_ORDER])]
      .map(getPack)
      .filter(pack => pack.mode === 'patients')
      .map(pack => ({ key: pack.id, label: `${pack.icon} ${pack.name}` })),
  );
  function choose(chosen: string) {
    if (chosen === specId) return;
    // Saves the typed values first, because they belong to the old form.
    saveDrafts();
    const patientWithSavedValues = storedPatient(patient.id) ?? patient;
    changeSpecialtyForm(patientWithSavedValues, chosen);
  }
  return (
    <Column>
      <Txt kind="label">专科表单</Txt>
      <Chips scroll options={packsInFixedOrder} value={specId} onChange={choose} />
    </Column>
  );
}
