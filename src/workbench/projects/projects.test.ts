import { expect, test } from 'vitest';
import { LABS_BY_DIRECTION } from '#/content/labs/labsByDirection';
import { labsByKeys, labsForDirections, labsMentioned, openLabs, searchLabs } from '#/content/labs/labsLookup';
import { labsKey } from '#/content/labs/registry';
import { newProject, projectProgress, projectStats, type ResearchProject } from './project';
import { projectAsk } from './projectTexts';
import { projectLabs } from './stageLabs';

const project = (fields: Partial<ResearchProject>) => ({ ...newProject('r', 0), ...fields });

test.each([
  ['200', '250', 100],
  ['200', '', 0],
  ['0', '5', null],
])(
  'the app shows the progress of a research project: "%s" participants needed, "%s" enrolled, %s percent',
  (target, enrolled, progress) => {
    expect(projectProgress(project({ target, enrolled }))).toBe(progress);
  },
);

test('the number of research projects that are due soon includes the overdue projects', () => {
  expect(projectStats([project({ due: 1 }), project({ due: 1, status: 'done' })])).toEqual({
    active: 1,
    soon: 1,
    overdue: 1,
    done: 1,
  });
});

test("the question that the app writes about a research project names the project's current stage", () => {
  expect(projectAsk(project({ specId: 'pubhealth', stage: 4, target: '300', enrolled: '120' }))).toMatch(
    /^我的项目：未命名课题\n当前阶段：数据整理\n目标样本 300，已入组 120（40%）\n请针对「数据整理」/,
  );
});

test('the app suggests tools that fit the stage and the field of a research project', () => {
  for (const keys of Object.values(LABS_BY_DIRECTION)) expect(labsByKeys(keys).map(labsKey)).toEqual(keys);
  expect(labsForDirections(['epi', 'rwe']).map(labsKey).slice(11)).toEqual(['finegray', 'cif', 'table1']);
  expect(
    projectLabs(project({ stage: 1 }))
      .map(labsKey)
      .join(' '),
  ).toBe('samplesize ssadvanced pmss advisor autostat table1 survival roc');
  expect(openLabs(searchLabs(' ')[0]!).params).toEqual({ path: '/labs/autostat', title: '智能统计分析' });
  expect(searchLabs('怎么算样本量').map(labsKey)).toContain('samplesize');
  expect([labsMentioned('统计分析'), labsMentioned('用 McNemar').map(labsKey)]).toEqual([[], ['mcnemar']]);
});

test.each([
  ['Cox回归分析', 'cox'],
  ['独立样本t检验', 'ttest'],
  ['样本量估算', 'samplesize'],
])('the search for research tools finds a statistical method within a longer text: %s', (query, key) =>
  expect(searchLabs(query).map(labsKey)).toContain(key),
);
