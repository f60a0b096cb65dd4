/*
 * Draws the home page for specialties that work with projects instead of patients: totals,
 * buttons, the projects, and a strip of research tools. The projects are first narrowed to the
 * current specialty, and the figures and both lists are built from that narrowed set. Active and
 * finished projects share the same row component, which decides by status what to show. A tap on a
 * row opens the record.
 */
import { useState } from 'react';
import { labsForDirections, labsTitle, openLabs } from '#/content/labs/labsLookup';
import { openAgent } from '#/core/agents/openAgent';
import type { AgentDef } from '#/core/agents/registry/types';
import type { Specialty } from '#/core/agents/specialty/specialty';
import { Actions, Button, Column, Figures, Line, RowCard, Section, TextLink, Txt } from '#/core/controls';
import { router } from '#/core/navigation/router';
import { joinWithDots } from '#/core/text/joinTexts';
import { Entry } from '#/workbench/controls/Entry';
import { FirstRows } from '#/workbench/controls/FirstRows';
import { Strip } from '#/workbench/controls/Strip';
import { addAndOpenProject, openRecord } from '#/workbench/openRecord';
import {
  projectProgress,
  projectStats,
  projectTitle,
  type ResearchProject,
  stageName,
} from '#/workbench/projects/project';
import { projectWording } from '#/workbench/projects/projectWording';
import { StageBar } from '#/workbench/projects/StageBar';
import { byDueThenChange, dueText, isDueBefore } from '#/workbench/reminders/due';
import { subName } from '#/workbench/wording';
import { Intro } from './Intro';

type ProjectOverviewProps = { specialty: Specialty; allProjects: readonly ResearchProject[]; now: number };

/** The main page for a research or public-health specialty: the doctor's projects, with their stages and next dates. */
export function ProjectOverview({ specialty: { pack, agent, subs }, allProjects, now }: ProjectOverviewProps) {
  // `noun` is the specialty's word for a project. It is built into the labels below, so one page
  // can serve specialties that name their work differently.
  const { noun, introHeading, intro } = projectWording(pack.id);
  // The figures, the active list and the finished list all start from this filter. Anything
  // computed from `allProjects` instead would mix in other specialties.
  const projects = allProjects.filter(project => project.specId === pack.id);
  // `filter` returns a new array, so sorting it in place leaves the order of `allProjects` alone.
  // The finished projects below aren't sorted and keep the order they are stored in.
  const activeProjects = projects.filter(project => project.status === 'active').sort(byDueThenChange);
  const finishedProjects = projects.filter(project => project.status === 'done');
  // The middle figure shows `soon` but takes its colour from `overdue` first: 2 soon and 1 overdue
  // gives a red 2, 2 soon and none overdue a gold 2. `active` chooses between the list and the
  // introduction, while `activeProjects` fills the list, so both must go by the same idea of an
  // active project.
  const { active, soon, overdue, done } = projectStats(projects, now);
  // A new project starts with the first of the doctor's research directions. Without a chosen
  // direction, `subs[0]` is `undefined`.
  const addProject = () => addAndOpenProject(pack.id, subs[0]);
  return (
    <>
      <Figures
        figures={[
          { label: `进行中${noun}`, value: active },
          { label: '7 天内节点', value: soon, color: overdue > 0 ? 'danger' : soon > 0 && 'gold' },
          { label: '已完成', value: done },
        ]}
      />
      <Actions>
        <Button small icon="add" label={`新建${noun}`} onPress={addProject} />
        <Button
          small
          kind="soft"
          icon="sparkles-outline"
          label={`问${agent?.name ?? '科研'}智能体`}
          onPress={() => openAgent(pack.agentId)}
        />
      </Actions>
      <Section title={`进行中的${noun}`} sub={overdue > 0 ? `${overdue} 个节点已过期` : '节点到期手机提醒'}>
        {active > 0 ? (
          <FirstRows items={activeProjects} initialCount={10} unit={`个${noun}`}>
            {shown => <ProjectRows projects={shown} agent={agent} now={now} />}
          </FirstRows>
        ) : (
          <Intro heading={introHeading} text={intro}>
            <Button icon="add" label={`新建第一个${noun}`} onPress={addProject} />
          </Intro>
        )}
        {done > 0 ? <FinishedProjects noun={noun} projects={finishedProjects} agent={agent} now={now} /> : null}
      </Section>
      <Section
        title="科研工具"
        sub={subs.length > 0 ? '按你的研究方向排序 · 本机计算' : '在「切换」里选研究方向后按方向排序'}
        action="全部"
        onAction={() => openAgent(pack.agentId, { tab: 'labs' })}
      >
        <Strip
          tiles={labsForDirections(subs)
            .slice(0, 8)
            .map(tool => ({
              key: tool.href,
              title: labsTitle(tool),
              sub: tool.tag || 'Labs',
              onPress: () => router.push(openLabs(tool)),
            }))}
        />
      </Section>
    </>
  );
}

type RowsProps = { projects: readonly ResearchProject[]; agent: AgentDef | undefined; now: number };

/** Says how many projects are finished. A tap lists them, because no other page leads to a finished project. */
function FinishedProjects({ noun, ...rows }: RowsProps & { noun: string }) {
  // The rows are drawn only while the list is open. The state belongs to this component, so the
  // list is closed again if the component goes away, as it does when `done` falls to 0, and later
  // returns.
  const [open, setOpen] = useState(false);
  return (
    <>
      <TextLink
        kind="caption"
        label={`另有 ${rows.projects.length} 个已完成${noun}，在${noun}详情里可重新打开。`}
        onPress={() => setOpen(!open)}
      />
      {open ? <ProjectRows {...rows} /> : null}
    </>
  );
}

/**
 * Keeps the order it is given, so the caller has to sort.
 */
function ProjectRows({ projects, agent, now }: RowsProps) {
  return (
    <RowCard>
      {projects.map(project => {
        const { id, sub, design, due } = project;
        const isActive = project.status === 'active';
        // A finished project doesn't count as overdue, even if its date has passed, so its caption
        // never turns red.
        const isOverdue = isActive && isDueBefore(project, now);
        const progress = projectProgress(project);
        // Compares with `null` because 0 is a real value: a project with no one enrolled yet shows
        // 入组 0%, while `null` yields `false` instead of a text.
        const enrolment = progress !== null && `入组 ${progress}%`;
        // `undefined` means that no date is set. The text is built for finished projects too, but
        // the caption below uses it only for active ones.
        const milestone = due === undefined ? '未设节点' : (isOverdue ? '已过期 ' : '节点 ') + dueText(due, now);
        return (
          <Entry key={id} onPress={() => openRecord('project', id)}>
            <Column gap={6}>
              <Line>
                <Txt weight="600" lines={1} grow>
                  {projectTitle(project)}
                </Txt>
                <Txt kind="label" color="primary">
                  {stageName(project)}
                </Txt>
              </Line>
              <StageBar stage={project.stage} />
              <Txt kind="caption" color={isOverdue ? 'danger' : undefined}>
                {joinWithDots(subName(agent, sub), design, enrolment, isActive && milestone)}
              </Txt>
            </Column>
          </Entry>
        );
      })}
    </RowCard>
  );
}
