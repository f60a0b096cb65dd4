import type { ComponentProps, ReactNode } from 'react';
import { contrastNotes } from '#/bedside/doseCheck/contrastNotes';
import { DoseNoteRow } from '#/bedside/doseCheck/DoseNoteRow';
import { type Bounds, decimal, PLAUSIBLE } from '#/bedside/numbers/decimal';
import { cleanNumber } from '#/bedside/numbers/typedNumbers';
import { useRangeHint } from '#/bedside/numbers/useRangeHint';
import { Chips, Column, Field, Line, Txt } from '#/core/controls';
import { asText } from '#/core/state/json';
import { joinNonEmpty } from '#/core/text/joinTexts';
import { withToggledEntry } from '#/core/values/withToggledEntry';
import { CollapsibleCard } from './CollapsibleCard';
import { kidneyLine } from './kidneyLine';
import { SAFETY_TITLE, type SafetyMode, safetyContext, safetyLine } from './safetyContext';
import {
  ALLERGY_GROUPS,
  CONTRAST_ALLERGY,
  CONTRAST_FLAGS,
  LIVER_OPTIONS,
  MAX_OTHER_ALLERGIES,
  NO_ALLERGY,
  PREG_OPTIONS,
  RENAL_OPTIONS,
  type SafetyRecord,
  safetyFilled,
} from './safetyRecord';

const MODES = {
  drug: {
    prompt: ' · 体重、过敏、肝肾功能 · 未填',
    hint: '随下一问带给智能体：按体重和肝肾功能调整剂量、避开过敏药。',
    allergyTitle: '过敏',
    allergies: ALLERGY_GROUPS,
    otherAllergies: '其他过敏药物，用顿号分隔',
  },
  contrast: {
    prompt: ' · 肾功能、对比剂反应史、二甲双胍 · 未填',
    hint: '增强检查前核对：肾功能、既往对比剂反应、二甲双胍、甲状腺、妊娠哺乳和 MRI 植入物。随下一问带给智能体，',
    allergyTitle: '既往对比剂反应/过敏',
    allergies: CONTRAST_ALLERGY,
    otherAllergies: '反应程度或其他过敏，如：碘对比剂荨麻疹',
  },
};

const KEEPING = {
  desk: '回答下面会逐条核对。只存本机，12 小时后或「换患者」时清空。',
  patient: '回答下面会逐条核对。只存本机，随这位患者保留。',
};

type SafetyCardProps = {
  safety: SafetyRecord;
  setSafety: (safety: SafetyRecord) => void;
  /** The values with which the app calculates: those typed here (`safety`), and others from forms or the diagnosis. */
  effectiveSafety?: SafetyRecord;
  /** The patient's age, sex and so on. A weight or creatinine counts only if `effectiveSafety` has none. */
  deskParams: Readonly<Record<string, unknown>>;
  mode?: SafetyMode;
  /** Where typed values are stored: `desk` clears them after 12 hours, `patient` keeps them in the patient's record. */
  keptWith?: keyof typeof KEEPING;
  /** Called when the doctor has finished typing the weight or the creatinine, and leaves the field. */
  onNumberLeft?: () => void;
  /** A notice below the weight and the creatinine. */
  children?: ReactNode;
};

export function SafetyCard(props: SafetyCardProps) {
  const {
    safety,
    setSafety,
    effectiveSafety = safety,
    deskParams,
    mode = 'drug',
    keptWith = 'desk',
    onNumberLeft,
  } = props;
  const texts = MODES[mode];
  const title = SAFETY_TITLE[mode];
  const ctx = safetyContext(effectiveSafety, deskParams, mode);
  const line = safetyLine(ctx);
  const notes = mode === 'contrast' ? contrastNotes(ctx) : [];
  const change = (entries: Partial<SafetyRecord>) => setSafety({ ...safety, ...entries });
  const stateProps = <Key extends 'renal' | 'liver' | 'preg'>(key: Key) => ({
    value: effectiveSafety[key],
    isSetElsewhere: effectiveSafety[key] !== safety[key],
  });
  const realAllergies = safety.allergies.filter(label => label !== NO_ALLERGY);
  const isAllergySetElsewhere = (label: string) =>
    effectiveSafety.allergies.includes(label) && !safety.allergies.includes(label);
  /** Adds or removes an allergy. A tap keeps an allergy that the diagnosis mentions, even if the diagnosis changes. */
  function toggleAllergy(label: string) {
    const noAllergy = safety.allergies.filter(other => other === NO_ALLERGY);
    change({ allergies: withToggledEntry(label === NO_ALLERGY ? noAllergy : realAllergies, label) });
  }

  return (
    <CollapsibleCard
      title={title}
      summary={title + (line ? ` · ${line}` : texts.prompt)}
      filled={line !== ''}
      marked={safetyFilled(safety)}
    >
      <Txt kind="caption">{texts.hint + KEEPING[keptWith]}</Txt>
      <Line gap={10} style={TOP}>
        <NumberField
          label="体重"
          unit="kg"
          value={safety.weight}
          bounds={PLAUSIBLE.weight}
          countedValue={ctx.weight}
          onChange={weight => change({ weight })}
          onLeft={onNumberLeft}
        />
        <NumberField
          label="肌酐"
          unit="µmol/L"
          value={safety.cr}
          bounds={PLAUSIBLE.cr}
          countedValue={ctx.cr}
          onChange={cr => change({ cr })}
          onLeft={onNumberLeft}
        />
      </Line>
      {props.children}
      <Txt kind="label" color={ctx.egfr !== undefined && ctx.egfr < 30 ? 'danger' : 'sub'}>
        {kidneyLine(ctx)}
      </Txt>
      <Choice title="肾脏" options={RENAL_OPTIONS} {...stateProps('renal')} onChange={renal => change({ renal })} />
      {mode === 'drug' ? (
        <Choice title="肝功能" options={LIVER_OPTIONS} {...stateProps('liver')} onChange={liver => change({ liver })} />
      ) : null}
      {/* If a pregnancy was entered before the male sex, the doctor must still be able to remove it. */}
      {deskParams.sex !== 'M' || effectiveSafety.preg || safety.preg ? (
        <Choice title="妊娠/哺乳" options={PREG_OPTIONS} {...stateProps('preg')} onChange={preg => change({ preg })} />
      ) : null}
      {mode === 'contrast' ? (
        <Choice
          title="相关情况"
          options={CONTRAST_FLAGS}
          value={safety.contrast}
          onChange={flag => change({ contrast: withToggledEntry(safety.contrast ?? [], flag) })}
        />
      ) : null}
      <Choice
        title={texts.allergyTitle}
        options={texts.allergies.map(label => ({ key: label, label }))}
        // "No known allergy" isn't selected if another form or the diagnosis adds an allergy.
        value={effectiveSafety.allergies.filter((label, _, { length }) => label !== NO_ALLERGY || length === 1)}
        isSetElsewhere={texts.allergies.some(isAllergySetElsewhere)}
        onChange={toggleAllergy}
      />
      <Field
        placeholder={texts.otherAllergies}
        value={safety.allergyOther}
        maxLength={MAX_OTHER_ALLERGIES}
        onChangeText={allergyOther => change({ allergyOther, allergies: realAllergies })}
      />
      {notes.map((note, index) => (
        <DoseNoteRow key={index} note={note} />
      ))}
      {notes.length > 0 ? <Txt kind="caption">按 ACR 对比剂手册与 ESUR 2018 界值提示，以本院流程为准。</Txt> : null}
    </CollapsibleCard>
  );
}

/** Keeps the two number fields in line if only one of them has a hint below. */
const TOP = { alignItems: 'flex-start' } as const;

const MAX_NUMBER_LENGTH = 4;
const MAY_HAVE_DECIMALS = true;

type NumberFieldProps = {
  label: string;
  unit: string;
  value: string;
  bounds: Bounds;
  /** The value with which the app calculates. It differs from this field if another form has a newer value. */
  countedValue: number | undefined;
  onChange: (text: string) => void;
  onLeft: (() => void) | undefined;
};

function NumberField({ bounds, countedValue, onChange, onLeft, ...field }: NumberFieldProps) {
  const range = useRangeHint(field.value, bounds);
  const isOverruled = field.value && countedValue !== undefined && countedValue !== decimal(field.value);
  return (
    <Field
      grow
      numeric
      {...field}
      {...range}
      placeholder={asText(countedValue) || '—'}
      hint={joinNonEmpty('，', [range.hint, isOverruled && `按 ${countedValue} 计算`])}
      onChangeText={text => onChange(cleanNumber(text, MAX_NUMBER_LENGTH, MAY_HAVE_DECIMALS))}
      onBlur={() => {
        range.onBlur();
        onLeft?.();
      }}
    />
  );
}

type ChoiceProps<Key extends string> = ComponentProps<typeof Chips<Key>> & {
  title: string;
  /** True if the selected option comes from another form or the diagnosis, and can be changed only there. */
  isSetElsewhere?: boolean;
};

function Choice<Key extends string>({ title, isSetElsewhere, ...chips }: ChoiceProps<Key>) {
  return (
    <Column gap={6}>
      <Txt kind="label">{title}</Txt>
      <Chips small {...chips} />
      {isSetElsewhere ? <Txt kind="caption">这项是按诊断或其他表单选上的，要改请到那里改</Txt> : null}
    </Column>
  );
}
