/*
 * Chooses the overviews for the home page by the mode of the specialty pack. The modes `cases` and
 * `research` put an overview of their own first and the ward below it, while `patients` shows the
 * ward alone and in full. On top are the line with the specialty, a prompt to choose one and the
 * storage notice. The workbench data and the time are read here and handed down to the overviews.
 */
import { useDeferredValue } from 'react';
import type { Specialty } from '#/core/agents/specialty/specialty';
import { useSpecialty } from '#/core/agents/specialty/useSpecialty';
import { Actions, Button, Card, IconButton, Line, Tappable, Txt } from '#/core/controls';
import { router } from '#/core/navigation/router';
import { SPEC_ORDER } from '#/core/specialtyPacks/specialtyPacks';
import { usePrefs } from '#/core/store/StoreProvider';
import { joinWithDots } from '#/core/text/joinTexts';
import { useNow } from '#/core/time/useNow';
import { StorageNotice } from '#/workbench/document/StorageNotice';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { CaseOverview } from './CaseOverview';
import { ProjectOverview } from './ProjectOverview';
import { WardOverview } from './WardOverview';

/**
 * Counts the specialties for the text of the prompt. `general` is left out: an order of 4 ids that
 * includes it gives 3.
 */
const SPECIALTY_COUNT = SPEC_ORDER.filter(id => id !== 'general').length;

const chooseSpecialty = () => router.push('/specialty');

export function WorkbenchHome() {
  const specialty = useSpecialty();
  // The prompt shows only while no specialty is chosen and `specAsked` isn't set. Dismissing it
  // sets the flag in the preferences.
  const { prefs, setPrefs } = usePrefs();
  const now = useNow();
  // This page stays open under the record that the doctor edits. Drawing it later than the record keeps typing fast.
  const wb = useDeferredValue(useWorkbench().wb);
  const { pack, chosen } = specialty;
  // In the other modes the ward is an extra, so it is compact and is left out while there are no
  // patients. Discharged patients count here too: a single one keeps the ward on a research page.
  // In `patients` mode the ward shows even when empty, because it holds the introduction.
  const compact = pack.mode !== 'patients';
  return (
    <>
      <SpecialtyLine {...specialty} />
      {chosen || prefs.specAsked ? null : <SpecialtyPrompt onDismiss={() => setPrefs({ specAsked: true })} />}
      <StorageNotice />
      {pack.mode === 'cases' ? <CaseOverview specialty={specialty} allCases={wb.cases} now={now} /> : null}
      {pack.mode === 'research' ? <ProjectOverview specialty={specialty} allProjects={wb.projects} now={now} /> : null}
      {compact && wb.patients.length === 0 ? null : <WardOverview pack={pack} compact={compact} wb={wb} now={now} />}
    </>
  );
}

/**
 * The padding of 8 makes the line easier to hit, and the margin of -6 takes most of it back from
 * the layout, so only 2 above and below remain as extra space.
 */
function SpecialtyLine({ pack, deptName, subNames, chosen }: Specialty) {
  return (
    <Tappable label="切换专业" onPress={chooseSpecialty} style={{ paddingVertical: 8, marginVertical: -6 }}>
      <Line>
        <Txt kind="strong" lines={1} grow>
          {joinWithDots(`${pack.icon} ${pack.title}`, deptName, subNames.slice(0, 3).join('、'))}
        </Txt>
        <Txt kind="label" color="primary">
          {chosen ? '切换' : '选专业（可选）'}
        </Txt>
      </Line>
    </Tappable>
  );
}

/**
 * Both the cross and 不用了 dismiss the prompt. 选择专业 only opens the page with the specialties and
 * leaves the flag alone.
 */
function SpecialtyPrompt({ onDismiss }: { onDismiss: () => void }) {
  return (
    <Card>
      <Line>
        <Txt kind="strong" grow>
          按你的专业定制工作台（可选）
        </Txt>
        <IconButton name="close" label="不用了" size={18} color="muted" onPress={onDismiss} />
      </Line>
      <Txt kind="detail">
        {`覆盖内外科、急危重症与麻醉、妇儿、神经精神、五官皮肤、医技、全科公卫和医学科研中心共 ${SPECIALTY_COUNT} 个专业。选了以后专科表单、常用评分、待办和对应智能体都会跟着变；不选也能用全部功能，之后可在「我的 → 我的专业」里设置。`}
      </Txt>
      <Actions>
        <Button small label="选择专业" onPress={chooseSpecialty} />
        <Button small kind="ghost" label="不用了" onPress={onDismiss} />
      </Actions>
    </Card>
  );
}
