/*
 * Leads the doctor through up to four steps and holds the unfinished choice in local state. The
 * list of steps is computed from that choice at each render, so picking a specialty can make it
 * longer or shorter, and the name of the current step selects both its texts and its controls.
 * Finishing trims the choice, hands it to onDone and updates the agent's profile a little later.
 * Until then the caller learns nothing of what was picked.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Actions, Button, Chips, Column, Page, Txt } from '#/core/controls';
import { getPack } from '#/core/specialtyPacks/specialtyPacks';
import type { PackMode } from '#/core/specialtyPacks/types';
import { useTheme } from '#/core/theme/theme';
import {
  agentOfChoice,
  finalChoice,
  NO_CHOICE,
  offeredSubs,
  pickSpecialty,
  type SpecialtyChoice,
  type Step,
  stepsOf,
  toggleSub,
} from './choice';
import { SpecGrid } from './SpecGrid';
import { syncAgentProfile } from './syncAgentProfile';

type SpecialtyPickerProps = {
  /**
   * Read only when the picker mounts. A later change of this prop does not reset a choice in
   * progress.
   */
  initial?: SpecialtyChoice;
  onDone: (choice: SpecialtyChoice) => void;
  /**
   * If this is left out, the first step has no button beside the main one.
   */
  onClear?: () => void;
};

/**
 * The Record type makes the compiler demand a text here for each new pack mode.
 */
const SUBS_USE: Record<PackMode, string> = {
  cases: '病例库按方向归档，你选的排在最前面。',
  research: '智能体的问法和「科研工具」页按这些方向排序。',
  patients: '智能体的问法和知识库会按这些方向排序。',
};

/** Asks for the specialty, then for the department, subspecialties and seniority if the specialty's agent has them. */
export function SpecialtyPicker({ initial = NO_CHOICE, onDone, onClear }: SpecialtyPickerProps) {
  const [choice, setChoice] = useState(initial);
  const [wantedIndex, setWantedIndex] = useState(0);
  const [finishing, setFinishing] = useState(false);

  const steps = stepsOf(choice);
  // The wanted index knows nothing of the number of steps, so it is limited here. With only
  // ['spec'], a wanted index of 1 becomes 0. Since stepsOf returns at least one step, the lookup
  // in the next line finds an entry.
  const stepIndex = Math.min(wantedIndex, steps.length - 1);
  const step = steps[stepIndex]!;
  const isLastStep = stepIndex === steps.length - 1;
  const agent = agentOfChoice(choice);
  const pack = getPack(choice.specialty);
  const subWord = choice.specialty === 'research' ? '研究方向' : '亚专业';

  // Runs for "完成" and also for "跳过", which keeps whatever has been picked so far. The finishing
  // flag is not set back, so the picker can finish once and relies on the caller to close it.
  // finalChoice is needed because the doctor may have gone back and changed the department after
  // picking subspecialties.
  const finish = () => {
    if (!choice.specialty || finishing) return;
    setFinishing(true);
    const finished = finalChoice(choice);
    onDone(finished);
    // Changes the agent's profile only after the screen has closed, because the closing animation must stay smooth.
    setTimeout(() => syncAgentProfile(finished).catch(() => {}), 400);
  };

  // These are functions, so that only the controls of the current step are built.
  const bodies: Record<Step, () => ReactNode> = {
    spec: () => (
      <SpecGrid selectedId={choice.specialty} onPick={id => setChoice(latest => pickSpecialty(latest, id))} />
    ),
    // Picking the same department again clears it. The subspecialties stay in the state even if
    // the new department lacks them, and are dropped only on finishing.
    dept: () => (
      <Chips
        options={agent?.tax.depts ?? []}
        value={choice.dept}
        onChange={key => setChoice(latest => ({ ...latest, dept: latest.dept === key ? '' : key }))}
      />
    ),
    subs: () => (
      <Chips
        options={offeredSubs(choice)}
        value={choice.subs}
        onChange={key => setChoice(latest => toggleSub(latest, key))}
      />
    ),
    title: () => (
      <Chips
        options={agent?.tax.titles ?? []}
        value={choice.title}
        onChange={key => setChoice(latest => ({ ...latest, title: latest.title === key ? '' : key }))}
      />
    ),
  };
  // Unlike the bodies, these texts are built for all steps at each render, even before a specialty
  // is picked. Values such as the agent's name therefore need a fallback.
  const texts: Record<Step, { heading: string; lines: string[] }> = {
    spec: {
      heading: '选择专业（可选）',
      lines: [
        '选了以后，工作台按专业调整专科表单、常用评分、待办和交班重点；影像、病理、检验、核医学换成病例随访，科研中心换成课题进度。不选也能正常使用全部功能。',
        // Without a specialty, this line is blank, because the tiles would move if it appeared later.
        choice.specialty ? `${pack.icon} ${pack.name} · ${pack.blurb}` : ' ',
      ],
    },
    dept: {
      heading: '所在科室（可选）',
      lines: [`决定下一步列出哪些${subWord}，也同步到${agent?.name ?? ''}智能体的偏好。`],
    },
    subs: { heading: `${subWord}（可选，可多选）`, lines: [SUBS_USE[pack.mode]] },
    title: { heading: '年资（可选）', lines: ['智能体回答的详略会按年资调整。'] },
  };

  // The key on Page makes React build a new page for each step, so nothing like a scroll position
  // carries over from the last one.
  return (
    <View style={styles.picker}>
      <Progress
        labels={steps.map(name => ({ spec: '专业', dept: '科室', subs: subWord, title: '年资' })[name])}
        current={stepIndex}
      />
      <Page key={step}>
        <Column gap={6}>
          <Txt kind="title">{texts[step].heading}</Txt>
          {texts[step].lines.map(line => (
            <Txt kind="detail" key={line}>
              {line}
            </Txt>
          ))}
        </Column>
        {bodies[step]()}
      </Page>
      <Actions style={styles.buttons}>
        {stepIndex > 0 ? (
          <Button kind="ghost" label="上一步" onPress={() => setWantedIndex(stepIndex - 1)} />
        ) : (
          onClear && <Button kind="ghost" label="不选专业" onPress={onClear} />
        )}
        {stepIndex > 0 && !isLastStep ? <Button kind="ghost" label="跳过" onPress={finish} /> : null}
        <Button
          label={isLastStep ? '完成' : '下一步'}
          disabled={!choice.specialty || finishing}
          loading={finishing}
          onPress={isLastStep ? finish : () => setWantedIndex(stepIndex + 1)}
          grow
          style={styles.next}
        />
      </Actions>
    </View>
  );
}

/**
 * Bars are filled up to and including the current step, but only the current label is highlighted:
 * with current 1 of 4, bars 0 and 1 are filled and label 1 stands out. Labels serve as keys, so
 * they must differ.
 */
function Progress({ labels, current }: { labels: readonly string[]; current: number }) {
  const { primary, line } = useTheme();
  return (
    <View style={styles.progress}>
      {labels.map((label, index) => (
        <View key={label} style={styles.segment}>
          <View style={[styles.bar, { backgroundColor: index <= current ? primary : line }]} />
          <Txt kind={index === current ? 'label' : 'caption'} color={index === current ? 'primary' : 'sub'} center>
            {label}
          </Txt>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  picker: { flex: 1 },
  progress: { flexDirection: 'row', gap: 6, paddingHorizontal: 16, paddingTop: 10 },
  segment: { flex: 1, gap: 4 },
  bar: { height: 4, borderRadius: 2 },
  next: { flexBasis: 'auto' },
  buttons: { gap: 10, paddingHorizontal: 16, paddingTop: 10, paddingBottom: 12 },
});
