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
import { askedPersonInLink, isMarkedAsOtherPerson } from '#/workbench/scores/prefillFor';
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
  /** The patient for whom the tool is opened, if that isn't the current patient. */
  pid: string | undefined;
};

/** Shows a tool's form and, below it, the result of the values entered so far. */
export function FormTool({ tool, linkValues, pid }: FormToolProps) {
  const { active: current, getPatient } = useWorkbench();
  // Null if the values in the link belong to another person, or if the patient was deleted.
  const patient = isMarkedAsOtherPerson(linkValues) ? null : pid ? getPatient(pid) : current;
  const prefill = toolPrefill(tool.key, patient);
  const [formState, setFormState] = useState(() =>
    linkValues ? withLinkValues(EMPTY_FORM, tool, linkValues, prefill) : withPatientValues(EMPTY_FORM, tool, prefill),
  );
  const [patientId, setPatientId] = useState(patient?.id);
  const [openedLink, setOpenedLink] = useState({ values: linkValues, pid: patient?.id });
  const { isResultBelow, scrollProps, formProps, scrollToResult } = useResultInSight();
  // False while the form is drawn for the first time. The sections below the form appear only after that.
  const hasRendered = useHasRendered();

  if (openedLink.values !== linkValues) {
    setOpenedLink({ values: linkValues, pid: patient?.id });
    setFormState(withLinkValues(formState, tool, linkValues, prefill));
  } else if (patientId !== patient?.id) {
    setPatientId(patient?.id);
    setFormState(withNextPatient(formState, tool, Boolean(patientId), prefill));
  }

  const form = useMemo(() => refreshFromPatient(formState, tool, prefill), [formState, tool, prefill]);
  const { values, errorShown } = form;
  const hasTypedValues = countValues(typedValues(form)) > 0;
  // An update must not restart the app while the form holds typed values.
  useEffect(() => (hasTypedValues ? restartHold.begin() : undefined), [hasTypedValues]);
  // The kidney data in the link count only for the patient for whom the link was opened.
  const linkedKidneys = openedLink.pid === patient?.id ? askedPersonInLink(linkValues) : {};
  const { result, error, subject, isOtherPerson, caveat, time } = resultInForm(tool, form, patient, linkedKidneys);

  const change = (key: string, value: string) =>
    setFormState(previous => withValue(refreshFromPatient(previous, tool, prefill), key, value));

  function calculate() {
    setFormState({ ...form, errorShown: true });
    if (!result && !error) toast('请先填写上面的项目');
    else if (isResultBelow) scrollToResult();
  }

  return (
    <>
      <Page {...scrollProps}>
        <ToolAbout tool={tool} />
        {patient ? (
          <PatientBanner
            patient={patient}
            isCurrent={patient.id === current?.id}
            count={countValues(form.fromPatient)}
            time={time}
            onFill={prefill && !caveat ? () => setFormState(withPatientValues(form, tool, prefill)) : undefined}
            savesToTimeline={!isOtherPerson}
          />
        ) : null}
        {caveat ? <Notice tone="warn">{`${caveat}，未自动带入数值`}</Notice> : null}
        <View {...formProps}>
          <Card gap={18}>
            <ToolForm inputs={tool.inputs} values={values} onChange={change} />
            <Line gap={10}>
              <Button label="计算" icon="calculator-outline" onPress={calculate} grow />
              <Button label="清空" kind="ghost" onPress={() => setFormState(patient ? EMPTIED_FORM : EMPTY_FORM)} />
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
        {hasRendered ? <DocumentPanel toolKey={tool.key} /> : null}
        {hasRendered ? <Discussion {...toolAnchor(tool)} /> : null}
      </Page>
      {result && isResultBelow ? <ResultStrip result={result} onPress={scrollToResult} /> : null}
    </>
  );
}
