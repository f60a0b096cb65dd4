/*
 * Shows one project, found by the id in the route, with its progress, forms, tools and closing
 * actions. `ProjectScreen` looks the project up and hands it to `ProjectRecord`, which passes it
 * on to the sections. Edits go to the workbench operations and return through `useWorkbench` as a
 * new `project`. Texts for the agent or the clipboard are built from the project and pass through
 * `scrub` first.
 */
import { labsTitle, openLabs } from '#/content/labs/labsLookup';
import { askWithoutPatient } from '#/core/agents/openAgent';
import { getAgent } from '#/core/agents/registry/registry';
import {
  Actions,
  Badge,
  Button,
  Card,
  Chip,
  ChipRow,
  CopyButton,
  confirm,
  Empty,
  Line,
  Page,
  Screen,
  Section,
  Txt,
  toast,
} from '#/core/controls';
import { goBackOrHome } from '#/core/navigation/goBackOrHome';
import { useRouteParams } from '#/core/navigation/routeParams';
import { router } from '#/core/navigation/router';
import { getPack } from '#/core/specialtyPacks/specialtyPacks';
import { joinWithDots } from '#/core/text/joinTexts';
import { scrub } from '#/core/text/scrubber';
import { useTheme } from '#/core/theme/theme';
import { useNow } from '#/core/time/useNow';
import { StorageNotice } from '#/workbench/document/StorageNotice';
import { useDiscardUntouched } from '#/workbench/document/useDiscardUntouched';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { operations } from '#/workbench/document/workbench';
import { dueText, isDueBefore } from '#/workbench/reminders/due';
import { subName } from '#/workbench/wording';
import { Milestone, ProjectFacts, Stages } from './ProjectForm';
import { LAST_STAGE, projectProgress, projectTitle, type ResearchProject, stageName } from './project';
import { projectAsk, projectSummary } from './projectTexts';
import { projectWording } from './projectWording';
import { StageBar } from './StageBar';
import { projectLabs } from './stageLabs';

/** The screen of one research or public-health project. Every edit is stored at once. */
export function ProjectScreen() {
  // Route parameters are texts, so only `fresh` with the exact value "1" marks a project as new.
  const { id = '', fresh } = useRouteParams<'id' | 'fresh'>();
  const project = useWorkbench().getProject(id);
  // The `key` makes React mount a new record when the id changes, so no state of the previous
  // project carries over. The record is a separate component because its hooks need an existing
  // project.
  if (project) return <ProjectRecord key={id} project={project} fresh={fresh === '1'} />;
  return (
    <Screen title="课题">
      <StorageNotice />
      <Empty icon="document-outline" title="这个课题已删除" action="返回" onAction={goBackOrHome} />
    </Screen>
  );
}

function ProjectRecord({ project, fresh }: { project: ResearchProject; fresh: boolean }) {
  const now = useNow();
  // `fresh` has two uses: this hook receives it, and the title field takes the focus if it is
  // true.
  useDiscardUntouched('project', project, fresh);
  const { id, specId, stage } = project;
  const { noun } = projectWording(specId);
  const { agentId } = getPack(specId);
  // The agent may be undefined. The direction is then empty, the list of directions has no entries
  // and the button uses a general name.
  const agent = getAgent(agentId);
  const direction = subName(agent, project.sub) ?? '';
  const done = project.status === 'done';
  return (
    <Screen title={done ? `已完成${noun}` : `${noun}进度`}>
      <Page>
        <StorageNotice />
        <ProgressCard project={project} direction={direction} now={now} />
        <Actions>
          <Button
            small
            icon="sparkles-outline"
            label={`就「${stageName(project)}」问${agent?.name ?? '科研'}智能体`}
            onPress={() => askWithoutPatient(agentId, scrub(projectAsk(project, direction)))}
          />
          <CopyButton label="复制进度摘要" text={() => scrub(projectSummary(project, direction))} />
        </Actions>
        <ProjectFacts project={project} directions={agent?.tax.subs ?? []} autoFocus={fresh} />
        <Stages id={id} specId={specId} stage={stage} />
        <Milestone project={project} now={now} />
        <Section title="这个阶段常用的工具" sub="Nornwick Labs · 本机计算">
          <ChipRow>
            {projectLabs(project).map(tool => (
              <Chip key={tool.href} label={`🔬 ${labsTitle(tool)}`} onPress={() => router.push(openLabs(tool))} />
            ))}
          </ChipRow>
        </Section>
        <EndingButtons id={id} noun={noun} done={done} />
      </Page>
    </Screen>
  );
}

function ProgressCard({ project, direction, now }: { project: ResearchProject; direction: string; now: number }) {
  const { danger } = useTheme();
  const { design, enrolled, target, due } = project;
  const done = project.status === 'done';
  // A project that is done can still have a due time in the past, which must not mark it as
  // overdue.
  const overdue = !done && isDueBefore(project, now);
  const progress = projectProgress(project);
  // Facts that don't apply are passed as `false` or an empty text. Progress is compared with null,
  // because 0% is a valid result: a target of 300 without an enrolled number gives "入组 0/300（0%）".
  // With 120 enrolled, it is "入组 120/300（40%）".
  const facts = joinWithDots(
    direction,
    design,
    progress !== null && `入组 ${enrolled || 0}/${target}（${progress}%）`,
    !done && due !== undefined && `节点 ${dueText(due, now)}`,
  );
  // While `overdue` is false, the style is `false` too, which React Native ignores.
  return (
    <Card gap={10} style={overdue && { borderWidth: 1.5, borderColor: danger }}>
      <Line>
        <Txt kind="heading" lines={2} grow>
          {projectTitle(project)}
        </Txt>
        {done ? (
          <Badge label="已完成" />
        ) : (
          <Badge label={overdue ? '节点已过期' : stageName(project)} level={overdue ? 'high' : 'warn'} />
        )}
      </Line>
      <StageBar stage={project.stage} />
      <Txt kind="caption">{facts || '填好下面的信息，进度和提醒会出现在这里'}</Txt>
    </Card>
  );
}

function EndingButtons({ id, noun, done }: { id: string; noun: string; done: boolean }) {
  async function finish() {
    // Status and stage change in one update, so the project is never stored as done at an earlier
    // stage by this button. The message appears only if the update returns a truthy result.
    if (await operations.updateProject(id, { status: 'done', stage: LAST_STAGE })) toast('已标记完成');
  }

  async function remove() {
    // Nothing is removed until the user confirms, since the record can't be restored.
    if (!(await confirm(`删除这个${noun}？`, '记录会从本机删除，无法恢复。', '删除'))) return;
    // The removal is not awaited. The screen closes at once, because without its project it would
    // only show the notice that the project was deleted.
    void operations.removeProject(id);
    goBackOrHome();
  }

  // Reopening sends only the status. The stage is not reset, so a project finished here continues
  // from the last stage until the user taps another one.
  return (
    <Line style={{ marginTop: 6 }}>
      {done ? (
        <Button
          grow
          kind="ghost"
          icon="refresh-outline"
          label="重新打开"
          onPress={() => operations.updateProject(id, { status: 'active' })}
        />
      ) : (
        <Button grow icon="checkmark-done-outline" label={`标记${noun}完成`} onPress={finish} />
      )}
      <Button kind="danger" icon="trash-outline" label="删除" onPress={remove} />
    </Line>
  );
}
