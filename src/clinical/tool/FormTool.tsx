import { useEffect, useMemo, useState } from 'react';
import { View } from 'react-native';
import { withCriticalValues } from '#/bedside/critical/withCriticalValues';
import { Button, Card, Line, Live, Notice, Page, toast } from '#/core/controls';
import { useDrawn } from '#/core/state/useDrawn';
import { restartHold } from '#/platform/restartHold';
import { Discussion } from '#/square/posts/Discussion';
import { countValues, liveResult } from '#/tools/form/calculation';
import {
  EMPTIED_FORM,
  EMPTY_FORM,
  typedValues,
  withLinkValues,
  withNextPatient,
  withPatientValues,
  withRecord,
  withValue,
} from '#/tools/form/formState';
import { withCautions } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { personOf } from '#/workbench/patients/patientSafety';
import { measuredInForm, olderTime } from '#/workbench/scores/measured';
import { patientResult } from '#/workbench/scores/patientResult';
import { isOfAnother, kidneysInLink } from '#/workbench/scores/prefillFor';
import { kidneyCaveat } from '#/workbench/scores/suitability';
import { describesAnother, toolPrefill } from '#/workbench/scores/toolPrefill';
import { DocumentPanel } from './DocumentPanel';
import { PatientBanner } from './PatientBanner';
import { ResultActions } from './ResultActions';
import { ResultCard } from './ResultCard';
import { ResultStrip } from './ResultStrip';
import { ToolAbout } from './ToolAbout';
import { ToolForm } from './ToolForm';
import { toolAnchor } from './toolAnchor';
import { useResultInSight } from './useResultInSight';

export type FormToolProps = {
  tool: ClinicalTool;
  linkValues: string | undefined;
  /** Whom it is opened for, where that isn't the ward's current patient. */
  pid: string | undefined;
};

/** A tool's form and, below it, the result of what is entered so far. */
export function FormTool({ tool, linkValues, pid }: FormToolProps) {
  const { active: current, getPatient } = useWorkbench();
  // With somebody else's values it calculates as if nobody on the ward were current, and so it does for a deleted patient.
  const patient = isOfAnother(linkValues) ? null : pid ? getPatient(pid) : current;
  const prefill = toolPrefill(tool.key, patient);
  const [filled, setForm] = useState(() =>
    linkValues ? withLinkValues(EMPTY_FORM, tool, linkValues, prefill) : withPatientValues(EMPTY_FORM, tool, prefill),
  );
  const [patientId, setPatientId] = useState(patient?.id);
  const [link, setLink] = useState({ values: linkValues, pid: patient?.id });
  const { below, page, form: formPlace, show } = useResultInSight();
  // What stands below the form follows its first picture.
  const drawn = useDrawn();

  if (link.values !== linkValues) {
    setLink({ values: linkValues, pid: patient?.id });
    setForm(withLinkValues(filled, tool, linkValues, prefill));
  } else if (patientId !== patient?.id) {
    setPatientId(patient?.id);
    setForm(withNextPatient(filled, tool, Boolean(patientId), prefill));
  }

  const form = useMemo(() => withRecord(filled, tool, prefill), [filled, tool, prefill]);
  const { values, errorShown } = form;
  const typed = typedValues(form);
  const entered = countValues(typed) > 0;
  useEffect(() => (entered ? restartHold.take() : undefined), [entered]);
  const ofAnother = patient !== null && describesAnother(tool.key, typed, patient);
  const result = liveResult(tool, values);
  const found = result?.error === undefined ? result : null;
  /** A table is looked up by a drug, which tells of nobody else. */
  const isTable = found?.lines.some(({ general }) => general);
  const mayBeAnothers = form.emptied && !isTable;
  /** The patient, unless the values seem to be another's: then their timeline takes no result. */
  const owner = mayBeAnothers || ofAnother ? null : patient;
  const person = {
    ...(owner && personOf(owner)),
    ...(!mayBeAnothers && link.pid === patient?.id && kidneysInLink(linkValues)),
  };
  const caveat = kidneyCaveat(tool.key, person);
  const measured = patient && measuredInForm(tool.key, patient, form);
  const own =
    found && owner && measured
      ? patientResult(tool, values, found, owner, person, measured)
      : found && withCriticalValues(tool, values, found);
  const shown = own && withCautions(own, { when: caveat !== '', text: caveat });

  const change = (key: string, value: string) =>
    setForm(before => withValue(withRecord(before, tool, prefill), key, value));

  function calculate() {
    setForm({ ...form, errorShown: true });
    if (!result) toast('请先填写上面的项目');
    else if (below) show();
  }

  return (
    <>
      <Page {...page}>
        <ToolAbout tool={tool} />
        {patient ? (
          <PatientBanner
            patient={patient}
            isCurrent={patient.id === current?.id}
            count={countValues(form.fromPatient)}
            time={measured ? olderTime(measured) : ''}
            onFill={prefill && !caveat ? () => setForm(withPatientValues(form, tool, prefill)) : undefined}
            files={!ofAnother}
          />
        ) : null}
        {caveat ? <Notice tone="warn">{`${caveat}，未自动带入数值`}</Notice> : null}
        <View {...formPlace}>
          <Card gap={18}>
            <ToolForm inputs={tool.inputs} values={values} onChange={change} />
            <Line gap={10}>
              <Button label="计算" icon="calculator-outline" onPress={calculate} grow />
              <Button label="清空" kind="ghost" onPress={() => setForm(patient ? EMPTIED_FORM : EMPTY_FORM)} />
            </Line>
          </Card>
        </View>
        {shown ? (
          <ResultCard result={shown}>
            <ResultActions
              tool={tool}
              values={values}
              result={shown}
              patient={patient}
              ofAnother={ofAnother}
              owner={owner}
            />
          </ResultCard>
        ) : null}
        <Live>{result?.error && errorShown ? <Notice tone="warn">{result.error}</Notice> : null}</Live>
        {tool.note ? <Notice>{tool.note}</Notice> : null}
        {drawn ? <DocumentPanel toolKey={tool.key} /> : null}
        {drawn ? <Discussion {...toolAnchor(tool)} /> : null}
      </Page>
      {shown && below ? <ResultStrip result={shown} onPress={show} /> : null}
    </>
  );
}
