import { useEffect, useMemo, useRef, useState } from 'react';
import { View } from 'react-native';
import { withCriticalValues } from '#/bedside/critical/withCriticalValues';
import { Button, Card, Line, Notice, Page, toast } from '#/core/controls';
import { router } from '#/core/navigation/router';
import { NOT_SAVED_TEXT, saveUnsavedDocuments } from '#/core/state/liveDocument';
import { useDrawn } from '#/core/state/useDrawn';
import { useStore } from '#/core/store/StoreProvider';
import { clipboard } from '#/platform/clipboard';
import { haptics } from '#/platform/haptics';
import { restartHold } from '#/platform/restartHold';
import { Discussion } from '#/square/posts/Discussion';
import { pruneHiddenVals } from '#/tools/form/formEngine';
import { ToolForm } from '#/tools/form/ToolForm';
import { withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { workbench } from '#/workbench/document/workbench';
import type { WardPatient } from '#/workbench/patients/patient';
import { personOf } from '#/workbench/patients/patientSafety';
import { measuredInForm, olderTime } from '#/workbench/scores/measured';
import { PatientBanner } from '#/workbench/scores/PatientBanner';
import { patientResult } from '#/workbench/scores/patientResult';
import { kidneysInLink } from '#/workbench/scores/prefillFor';
import { kidneyCaveat } from '#/workbench/scores/suitability';
import { describesAnother, toolPrefill } from '#/workbench/scores/toolPrefill';
import { countValues, liveResult, peerQuestion, resultSummary, shownLevel, timelineText } from './calculation';
import { DocumentPanel } from './DocumentPanel';
import {
  EMPTIED_FORM,
  EMPTY_FORM,
  typedValues,
  withLinkValues,
  withNextPatient,
  withPatientValues,
  withRecord,
  withValue,
} from './formState';
import { ResultCard } from './ResultCard';
import { ResultStrip } from './ResultStrip';
import { copiedText, formatEmrText } from './recordText';
import { ToolAbout } from './ToolAbout';
import { toolAnchor } from './toolAnchor';
import { useResultInSight } from './useResultInSight';

/** The same values saved again within this time are a double tap. */
const SAME_SAVE_MS = 2000;

type Save = { values: ToolValues; pid?: string; at: number; stored: Promise<boolean>; failed?: boolean };

/** A record that could not be stored is in the lists already: only its writing is tried again. */
const writeAgain = () => workbench.flush().then(saveUnsavedDocuments);

const nameOf = ({ alias }: WardPatient) => alias || '当前患者';

/** A tool's form and, below it, the result of what is entered so far. */
export function FormTool({ tool, linkValues }: { tool: ClinicalTool; linkValues: string | undefined }) {
  const { addHistory } = useStore();
  const { active, logEvent } = useWorkbench();
  const prefill = toolPrefill(tool.key, active);
  const [filled, setForm] = useState(() =>
    linkValues ? withLinkValues(EMPTY_FORM, tool, linkValues, prefill) : withPatientValues(EMPTY_FORM, tool, prefill),
  );
  const [patientId, setPatientId] = useState(active?.id);
  const [link, setLink] = useState({ values: linkValues, pid: active?.id });
  const lastSave = useRef<Save>(null);
  const { below, page, form: formPlace, show } = useResultInSight();
  // What stands below the form follows its first picture.
  const drawn = useDrawn();

  if (link.values !== linkValues) {
    setLink({ values: linkValues, pid: active?.id });
    setForm(withLinkValues(filled, tool, linkValues, prefill));
  } else if (patientId !== active?.id) {
    setPatientId(active?.id);
    setForm(withNextPatient(filled, tool, Boolean(patientId), prefill));
  }

  const form = useMemo(() => withRecord(filled, tool, prefill), [filled, tool, prefill]);
  const { values, errorShown } = form;
  const typed = typedValues(form);
  const entered = countValues(typed) > 0;
  useEffect(() => (entered ? restartHold.take() : undefined), [entered]);
  /** The current patient, unless the values seem to be another's. */
  const owner = active && !form.emptied && !describesAnother(tool.key, typed, active) ? active : null;
  const person = {
    ...(owner && personOf(owner)),
    ...(!form.emptied && link.pid === active?.id && kidneysInLink(linkValues)),
  };
  const caveat = kidneyCaveat(tool.key, person);
  const result = liveResult(tool, values);
  const found = result?.error === undefined ? result : null;
  const measured = active && measuredInForm(tool.key, active, form);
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

  const computed = (done: CalcSuccess) => ({ tool, vals: pruneHiddenVals(tool.inputs, values), result: done });

  function addRecord(done: CalcSuccess, patient: WardPatient | null, isListed: boolean) {
    const { key: toolKey, name: toolName } = tool;
    const level = shownLevel(done.level);
    const event = {
      kind: 'calc',
      title: tool.short || toolName,
      text: timelineText(done),
      level,
      ref: toolKey,
    } as const;
    return Promise.all([
      isListed ||
        addHistory({ toolKey, toolName, summary: resultSummary(done), level, emr: formatEmrText(computed(done)) }),
      !patient || logEvent({ ...event, pid: patient.id }),
    ]).then(written => written.every(Boolean));
  }

  /** Into the history, and onto the timeline of the patient, if any. */
  async function save(done: CalcSuccess, patient: WardPatient | null) {
    const last = lastSave.current;
    const listed = last?.values === values ? last : null;
    const same = listed?.pid === patient?.id ? listed : null;
    if (same && !same.failed && Date.now() - same.at < SAME_SAVE_MS) return same.stored;
    // What was copied for nobody is in the history, and only misses on the timeline.
    const isListed = listed !== null && !same && !listed.pid && !listed.failed;
    const stored = same?.failed ? writeAgain() : addRecord(done, patient, isListed);
    const attempt: Save = { values, pid: patient?.id, at: Date.now(), stored };
    lastSave.current = attempt;
    attempt.failed = !(await stored);
    return stored;
  }

  async function copy(done: CalcSuccess) {
    try {
      await clipboard.write(copiedText(computed(done)));
    } catch {
      toast('没能复制，请重试');
      return;
    }
    const filed = owner ? `并记入 ${nameOf(owner)}` : active ? '未记入患者' : '可粘贴进病历';
    toast(`已复制，${(await save(done, owner)) ? filed : '但没能存入计算记录'}`);
    haptics.success();
  }

  async function keep(done: CalcSuccess) {
    if (!(await save(done, active))) return toast(NOT_SAVED_TEXT);
    toast(active ? `已记入工作台 · ${nameOf(active)}` : '已存到「工作台 · 计算记录」');
    haptics.success();
  }

  function askPeers(done: CalcSuccess) {
    const params = { ...toolAnchor(tool), body: peerQuestion(tool, done) };
    router.push({ pathname: '/compose', params });
  }

  return (
    <>
      <Page {...page}>
        <ToolAbout tool={tool} />
        {active ? (
          <PatientBanner
            patient={active}
            count={countValues(form.fromPatient)}
            time={measured ? olderTime(measured) : ''}
            onFill={prefill && !caveat ? () => setForm(withPatientValues(form, tool, prefill)) : undefined}
          />
        ) : null}
        {caveat ? <Notice tone="warn">{`${caveat}，未自动带入数值`}</Notice> : null}
        <View {...formPlace}>
          <Card gap={18}>
            <ToolForm inputs={tool.inputs} values={values} onChange={change} />
            <Line gap={10}>
              <Button label="计算" icon="calculator-outline" onPress={calculate} grow />
              <Button label="清空" kind="ghost" onPress={() => setForm(active ? EMPTIED_FORM : EMPTY_FORM)} />
            </Line>
          </Card>
        </View>
        {shown ? (
          <ResultCard
            result={shown}
            onCopy={() => copy(shown)}
            onSave={() => keep(shown)}
            onAsk={() => askPeers(shown)}
          />
        ) : null}
        {result?.error && errorShown ? (
          <Notice live tone="warn">
            {result.error}
          </Notice>
        ) : null}
        {tool.note ? <Notice>{tool.note}</Notice> : null}
        {drawn ? <DocumentPanel toolKey={tool.key} /> : null}
        {drawn ? <Discussion {...toolAnchor(tool)} /> : null}
      </Page>
      {shown && below ? <ResultStrip result={shown} onPress={show} /> : null}
    </>
  );
}
