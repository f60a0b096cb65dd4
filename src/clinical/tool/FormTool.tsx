import { useEffect, useMemo, useState } from 'react';
import { View } from 'react-native';
import { Button, Card, Line, LiveRegion, Notice, Page, toast } from '#/core/controls';
import { useHasRendered } from '#/core/state/useHasRendered';
import { restartHold } from '#/platform/restartHold';
import { Discussion } from '#/square/posts/Discussion';
import { countValues } from '#/tools/form/calculation';
import {
  EMPTIED_FORM,
  EMPTY_FORM,
  refreshFromPatient,
  typedValues,
  withLinkValues,
  withNextPatient,
  withPatientValues,
  withValue,
} from '#/tools/form/formState';
import type { ClinicalTool } from '#/tools/types';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { isMarkedAsOtherPerson, kidneysInLink } from '#/workbench/scores/prefillFor';
import { resultInForm } from '#/workbench/scores/resultInForm';
import { toolPrefill } from '#/workbench/scores/toolPrefill';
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
  const patient = isMarkedAsOtherPerson(linkValues) ? null : pid ? getPatient(pid) : current;
  const prefill = toolPrefill(tool.key, patient);
  const [filled, setForm] = useState(() =>
    linkValues ? withLinkValues(EMPTY_FORM, tool, linkValues, prefill) : withPatientValues(EMPTY_FORM, tool, prefill),
  );
  const [patientId, setPatientId] = useState(patient?.id);
  const [link, setLink] = useState({ values: linkValues, pid: patient?.id });
  const { below, page, form: formPlace, show } = useResultInSight();
  // What stands below the form follows its first picture.
  const drawn = useHasRendered();

  if (link.values !== linkValues) {
    setLink({ values: linkValues, pid: patient?.id });
    setForm(withLinkValues(filled, tool, linkValues, prefill));
  } else if (patientId !== patient?.id) {
    setPatientId(patient?.id);
    setForm(withNextPatient(filled, tool, Boolean(patientId), prefill));
  }

  const form = useMemo(() => refreshFromPatient(filled, tool, prefill), [filled, tool, prefill]);
  const { values, errorShown } = form;
  const entered = countValues(typedValues(form)) > 0;
  useEffect(() => (entered ? restartHold.take() : undefined), [entered]);
  // What the link says about the kidneys holds only for the patient for whom the link was opened.
  const linkedKidneys = link.pid === patient?.id ? kidneysInLink(linkValues) : {};
  const { result, error, subject, isOtherPerson, caveat, time } = resultInForm(tool, form, patient, linkedKidneys);

  const change = (key: string, value: string) =>
    setForm(before => withValue(refreshFromPatient(before, tool, prefill), key, value));

  function calculate() {
    setForm({ ...form, errorShown: true });
    if (!result && !error) toast('请先填写上面的项目');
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
            time={time}
            onFill={prefill && !caveat ? () => setForm(withPatientValues(form, tool, prefill)) : undefined}
            files={!isOtherPerson}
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
        {result ? (
          <ResultCard result={result}>
            <ResultActions
              tool={tool}
              values={values}
              result={result}
              patient={patient}
              isOtherPerson={isOtherPerson}
              subject={subject}
            />
          </ResultCard>
        ) : null}
        <LiveRegion>{error && errorShown ? <Notice tone="warn">{error}</Notice> : null}</LiveRegion>
        {tool.note ? <Notice>{tool.note}</Notice> : null}
        {drawn ? <DocumentPanel toolKey={tool.key} /> : null}
        {drawn ? <Discussion {...toolAnchor(tool)} /> : null}
      </Page>
      {result && below ? <ResultStrip result={result} onPress={show} /> : null}
    </>
  );
}
