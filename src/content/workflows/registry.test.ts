/*
 * Checks the data of the bedside guides and the functions that read it. The first group of tests
 * runs errorsOf over the listed guides, then spot-checks chart templates and lookups by unknown
 * ids. errorsOf returns its findings as messages instead of asserting, so one failed run shows the
 * faults of several guides together. The second group follows one guide through links, HowTo data
 * and FAQ data, with an explicit site address so that the results don't depend on the environment.
 */
import { describe, expect, it } from 'vitest';
import { getPathway } from '#/content/pathways/registry';
import { getClinicalTool } from '#/tools/catalogue/registry';
import { listWorkflows, WORKFLOW_KEYS } from './allWorkflows';
import { getWorkflow, getWorkflowI18n, sceneHref, toolHref, workflowToolKeys } from './registry';
import { workflowFaqSchema, workflowHowToSchema, workflowQuestions } from './structuredData';
import { WORKFLOW_LANGUAGES } from './types';

/** The number of steps of each workflow that doesn't have five steps. */
const STEP_COUNTS = { afib: 3, vte_prophylaxis: 4, vascular: 1, neuromuscular: 1, asthma: 4, glycemic_crisis: 4 };

/**
 * The guides whose introduction must contain their short link, `/r/` plus the key. The check works
 * both ways: a guide outside this list fails if its introduction contains its own link.
 */
const SHORT_LINK_KEYS = ['afib', 'vte_prophylaxis', 'sepsis', 'chest_pain', 'stroke_code', 'cv_risk'];

/** Returns the errors in a workflow's data. */
function errorsOf(key: string): string[] {
  // An unknown key gives null here and makes the next uses throw, so pass only listed keys.
  const workflow = getWorkflow(key)!;
  const errors: string[] = [];
  const check = (isCorrect: boolean, error: string) => isCorrect || errors.push(`${key}: ${error}`);
  // These keys come from the Chinese steps and serve as the reference for the other languages
  // below.
  const tools = workflowToolKeys(key);
  check(workflow.key === key && workflow.sceneKey === key, 'keys differ');
  check(new Set(tools).size === tools.length, 'a tool occurs twice');
  for (const tool of tools) check(getClinicalTool(tool) !== null, `no tool ${tool}`);
  for (const pathway of workflow.relatedPathways ?? []) check(getPathway(pathway) !== null, `no pathway ${pathway}`);
  for (const lang of WORKFLOW_LANGUAGES) {
    const { steps, lead, title, guideline, disclaimer, chartTemplate } = workflow.i18n[lang];
    const texts = [lead, title, guideline, disclaimer, chartTemplate, ...steps.flatMap(s => [s.title, s.why, s.cta])];
    check(
      texts.every(text => text.trim() === text && text !== ''),
      `${lang}: an empty or untrimmed text`,
    );
    // Joining keeps the order, so a translation with the same calculators in another sequence
    // fails too.
    check(steps.map(step => step.toolKey).join() === tools.join(), `${lang}: other tools`);
    check(
      steps.every((step, index) => step.n === index + 1),
      `${lang}: wrong step numbers`,
    );
    check(lead.includes(`/r/${key}`) === SHORT_LINK_KEYS.includes(key), `${lang}: short link`);
    for (const { why, toolKey } of steps) {
      // A text that ends in an ellipsis must have exactly 120 characters, ellipsis included.
      // Otherwise the limit is 88 for Chinese and 204 for the other languages: 150 characters pass
      // in French but fail in Chinese.
      const fits = why.endsWith('…') ? why.length === 120 : why.length <= (lang === 'zh' ? 88 : 204);
      check(fits, `${lang}: ${toolKey} is explained in ${why.length} characters`);
    }
  }
  return errors;
}

describe('step-by-step bedside guides', () => {
  it('every step-by-step bedside guide has all its texts, steps and calculators', () => {
    const keys = listWorkflows().map(workflow => workflow.key);
    expect(keys).toEqual(WORKFLOW_KEYS);
    expect(keys.flatMap(errorsOf)).toEqual([]);
    // Only the exceptions are compared, so a new guide with five steps needs no entry in
    // STEP_COUNTS.
    const counts = keys.map(key => [key, workflowToolKeys(key).length]).filter(([, steps]) => steps !== 5);
    expect(Object.fromEntries(counts)).toEqual(STEP_COUNTS);
  });

  it('every step-by-step bedside guide has a template for a progress note', () => {
    expect(getWorkflowI18n('sepsis')?.chartTemplate).toBe(
      '【脓毒症 / 休克】\nqSOFA：__\nSOFA：__\nNEWS2：__\n休克指数：__\n脓毒症集束化：__\n记录医师：__  日期：__',
    );
    // The `m` flag anchors the pattern to whole lines, so this counts two separate CDAI lines.
    expect(getWorkflowI18n('rheum')?.chartTemplate.match(/^CDAI：__$/gm)).toHaveLength(2);
    // Seven lines for three steps: a template may hold more than a heading, one line per step and
    // a signature.
    expect(getWorkflowI18n('afib')?.chartTemplate.split('\n')).toHaveLength(7);
    expect(getWorkflowI18n('vte_prophylaxis')?.chartTemplate.split('\n')).toHaveLength(9);
  });

  it('an unknown id finds no step-by-step bedside guide, even if the id is a JavaScript name such as "constructor"', () => {
    for (const key of ['nope', 'constructor', '__proto__']) {
      expect([getWorkflow(key), getWorkflowI18n(key), workflowToolKeys(key)]).toEqual([null, null, []]);
      expect([workflowHowToSchema(key), workflowFaqSchema(key)]).toEqual([null, null]);
    }
    // `toBe` compares identity, so the fallback must return the English object itself.
    expect(getWorkflowI18n('afib', 'constructor')).toBe(getWorkflow('afib')?.i18n.en);
  });
});

describe('step-by-step bedside guides on the website', () => {
  it('a step-by-step bedside guide links to web pages in the requested language, or in English if that language is missing', () => {
    // German has scene pages but no tool pages, so only the tool link falls back to English.
    expect([toolHref('de', 'qsofa'), sceneHref('de', 'pe')]).toEqual(['/en/tools/qsofa', '/de/scenes/pe']);
    const afib = workflowHowToSchema('afib', 'zh', 'https://site.test');
    expect(afib).toMatchObject({ name: '房颤抗凝 · 床旁工作流', url: 'https://site.test/changjing/afib' });
    expect(afib?.step.map(step => step.position)).toEqual([1, 2, 3]);
    expect(afib?.step[0]?.url).toBe('https://site.test/linchuang/cha2ds2vasc');
    const german = workflowHowToSchema('afib', 'de', '');
    expect(german).toMatchObject({ name: getWorkflow('afib')?.i18n.en.title, url: '/de/scenes/afib' });
    expect(german?.step[0]?.url).toBe('/en/tools/cha2ds2vasc');
  });

  it('the web page of a step-by-step bedside guide explains what the guide is and who it is for', () => {
    const pe = getWorkflow('pe')!.i18n.zh;
    const answers = workflowFaqSchema('pe')?.mainEntity.map(question => question.acceptedAnswer.text);
    // The guide's own disclaimer answers both the second and the third question.
    expect(answers).toEqual([`${pe.title}：${pe.lead}`, pe.disclaimer, pe.disclaimer]);
    const bare = workflowQuestions({ ...pe, title: 'PE', lead: '', disclaimer: '' }, 'en').map(([, answer]) => answer);
    expect(bare[0]).toBe('PE:');
    expect(bare[1]).toMatch(/^For licensed clinicians/);
    expect(bare[2]).toMatch(/^No\./);
  });
});
