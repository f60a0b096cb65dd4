/*
 * Shows the editable facts of one follow-up case, from its code and age to the findings and the
 * doctor's diagnosis. The form keeps no draft: its inputs show `record`, and an edit goes through
 * `change` to the shared workbench document, so new text appears once a changed record comes back
 * as a prop. The case's specialty decides the labels, the kinds of examination and the
 * sub-specialties on offer.
 */
import { getAgent } from '#/core/agents/registry/registry';
import { Card, Column, Field, Line, Section, Txt } from '#/core/controls';
import { getPack } from '#/core/specialtyPacks/specialtyPacks';
import { Choice, SexChoice } from '#/workbench/controls/Choice';
import { operations } from '#/workbench/document/workbench';
import { yearsFieldText } from '#/workbench/patients/age';
import { caseLabels, type FollowupCase } from './followupCase';
import { useOwnSubs } from './useOwnSubs';

/**
 * Wording for this form only. The case summary and the question to the agent take their labels
 * from `caseLabels`, so a change here does not reach them.
 */
const IMAGING_FORM = {
  partPh: '如 胸部平扫+增强、肝脏 MRI',
  findPh: '关键征象：部位、大小、密度/信号、强化方式…',
  dxLabel: '我的诊断',
  dxPh: '如 右肺上叶部分实性结节，考虑浸润性腺癌可能',
};

export function CaseFindings({ record, autoFocus }: { record: FollowupCase; autoFocus: boolean }) {
  const { id, specId } = record;
  // The later spread wins, so the imaging wording replaces the general labels. For another
  // specialty the condition is false, and spreading false adds nothing.
  const labels = { ...caseLabels(specId), ...(specId === 'imaging' && IMAGING_FORM) };
  const ownSubs = useOwnSubs(specId);
  // Sorts a copy, because `sort` works in place and would reorder the registry's own list. The
  // doctor's own sub-specialties count as 1 and come first; ties keep their order, so a, b, c with
  // b as the doctor's own becomes b, a, c.
  const subs = [...(getAgent(getPack(specId).agentId)?.tax.subs ?? [])].sort(
    (a, b) => Number(ownSubs.includes(b.key)) - Number(ownSubs.includes(a.key)),
  );
  const change = (changes: Partial<FollowupCase>) => operations.updateCase(id, changes);
  return (
    <Section title={`${labels.noun}信息`}>
      <Card gap={14}>
        <Line gap={10}>
          <Field
            grow
            label="病例代号"
            placeholder="如 检查号后 4 位、教学编号"
            autoFocus={autoFocus}
            value={record.code}
            maxLength={16}
            onChangeText={code => change({ code })}
          />
          <Column style={{ width: 80 }}>
            <Field
              numeric
              label="年龄"
              placeholder="岁"
              value={record.age}
              onChangeText={text => change({ age: yearsFieldText(text, record.age) })}
            />
          </Column>
        </Line>
        <SexChoice value={record.sex} onChange={sex => change({ sex })} />
        <Choice
          label="亚专业（决定归入哪个病例库）"
          options={subs}
          value={record.sub}
          onChange={sub => change({ sub })}
        />
        <Choice
          label={labels.kindLabel}
          options={labels.kinds}
          value={record.modality}
          onChange={modality => change({ modality })}
        />
        <Field
          label={labels.partLabel}
          placeholder={labels.partPh}
          value={record.part}
          maxLength={30}
          onChangeText={part => change({ part })}
        />
        <Field
          multiline
          label={labels.findLabel}
          placeholder={labels.findPh}
          value={record.findings}
          maxLength={2000}
          onChangeText={findings => change({ findings })}
        />
        <Field
          multiline
          label={labels.dxLabel}
          placeholder={labels.dxPh}
          value={record.impression}
          maxLength={500}
          onChangeText={impression => change({ impression })}
        />
        <Txt kind="caption">只存本机。请勿填写姓名、住院号；问智能体和分享时会再次自动脱敏。</Txt>
      </Card>
    </Section>
  );
}
