/*
 * Builds the complete AgentDef for an agent whose questions another agent answers. roleAgent works
 * out three flags from the spec's id, its specialty pack and its bedside setting. It hands them to
 * roleFeatures and roleTabs, so that the optional feature cards and tabs follow the same facts.
 * Texts that don't depend on the spec are fixed here or come from the vocabulary constants, which
 * the agents share by reference.
 */
import { getPack } from '#/core/specialtyPacks/specialtyPacks';
import type { AgentDef, AgentFeature, AgentTab, Choice, RoleSpec } from './types';
import { BASE_PROFILE, DEFAULT_TITLES, GENERAL_GUIDELINE_PREFS, GENERAL_KINDS, SHARED_TABS } from './vocabulary';

/**
 * Keeps the first two items of each row and drops the rest, so it takes both department pairs and
 * subspecialty triples. A triple of key, label and question loses its question here; roleAgent
 * reads the questions from spec.subs separately.
 */
const toChoices = (rows: readonly (readonly [key: string, label: string, ...rest: string[]])[]): Choice[] =>
  rows.map(([key, label]) => ({ key, label }));

/** Makes an agent that has no service of its own. The `host` agent answers its questions. */
export function roleAgent(spec: RoleSpec, host: AgentDef | undefined): AgentDef {
  const { audience } = spec;
  const isResearch = spec.id === 'research';
  // Public health gets the labs card and tab but keeps the ordinary wording, because the copy
  // below tests isResearch alone.
  const hasLabs = isResearch || spec.id === 'pubhealth';
  // The pack is looked up by the agent's own id, not the host's. An empty tools list hides both
  // the feature card and the tab.
  const hasTools = getPack(spec.id).tools.length > 0;
  // The api path comes from spec.host even when `host` is undefined; only webPath needs the host's
  // definition and has a fallback. Each subspecialty has one question, and the fallback list takes
  // the first four in spec order: six subspecialties give four questions, three give three. An
  // empty `titles` array still counts as given, so only a missing one selects DEFAULT_TITLES.
  return {
    id: spec.id,
    name: spec.name,
    depts: spec.depts,
    tagline: spec.tagline,
    icon: spec.icon,
    webPath: host?.webPath ?? '/zhinengti',
    api: `/api/agent/${spec.host}`,
    live: false,
    role: { host: spec.host, audience, group: spec.group },
    features: roleFeatures(audience, hasLabs, hasTools),
    tabs: roleTabs(spec.bedside, hasLabs, hasTools),
    tax: {
      depts: toChoices(spec.deptsOpt),
      subs: toChoices(spec.subs),
      kinds: GENERAL_KINDS,
      titles: spec.titles ? toChoices(spec.titles) : DEFAULT_TITLES,
      answerStyles: [
        { key: 'brief', label: '先给结论', hint: '先给判断和建议，再给依据' },
        { key: 'teaching', label: '详细教学', hint: '讲清证据、差异和常见坑' },
      ],
      guidelinePrefs: GENERAL_GUIDELINE_PREFS,
      extra: [],
    },
    defaults: BASE_PROFILE,
    questions: new Map(spec.subs.map(([key, , question]) => [key, [question]])),
    fallbackQuestions: spec.subs.slice(0, 4).map(([, , question]) => question),
    copy: {
      audience,
      subNoun: isResearch ? '研究方向' : '亚专业',
      allSubs: isResearch ? '全部方向' : '全部亚专业',
      askTitle: isResearch ? '说清研究问题和数据，再问设计与方法' : '先描述情况，再要下一步',
      askSub: spec.tagline,
      askPlaceholder: spec.placeholder,
      homePlaceholder: spec.placeholder.replace(/^例如：/, ''),
      libPlaceholder: '搜疾病、评分、药物、路径',
      equipmentLabel: '本院条件与习惯（选填）',
      equipmentPlaceholder: '如：本院可做的检查、常用方案或流程',
      notePlaceholder: `如：${audience}常用的这篇共识讲得很清楚`,
      cardAsk: title => `讲讲${title}的要点和常见坑`,
      disclaimer: isResearch
        ? '供科研设计与方法学参考，不替代统计师、伦理委员会和期刊要求。通用专业智能体当前由已上线智能体按本专业口径作答，引用来源可能来自其他科室知识库，请核对原文。'
        : '供执业医师诊疗参考，不替代临床判断、会诊和原始指南。通用专业智能体当前由已上线智能体按本专业口径作答，引用来源可能来自其他科室知识库，请核对原文；药物剂量请结合患者情况和本院规格复核。',
    },
  };
}

function roleFeatures(audience: string, hasLabs: boolean, hasTools: boolean): AgentFeature[] {
  const list: (AgentFeature | false)[] = [
    {
      icon: 'chatbubble-ellipses-outline',
      title: '按本专业口径作答',
      sub: `以${audience}的视角回答，侧重你选的亚专业，超出本专业会提示会诊科室`,
    },
    { icon: 'grid-outline', title: '接入工作台', sub: '设了当前患者时，自动带上病情摘要、专科信息和用药安全' },
    hasLabs && {
      icon: 'flask-outline',
      title: '科研工具',
      sub: '样本量、生存分析、ROC、倾向评分等Nornwick Labs 工具按研究方向排好，回答后自动推荐相关工具',
    },
    hasTools && {
      icon: 'calculator-outline',
      title: '专科工具',
      sub: '本专业常用评分和计算器，设了当前患者自动带入数值；回答里提到的工具直接点开',
    },
    {
      icon: 'library-outline',
      title: '知识库与简报',
      sub: '从Nornwick各科共用的知识库里按本专业检索指南、文献和文章，每天出本专业简报',
    },
    { icon: 'link-outline', title: '投稿入库', sub: '粘贴好文链接或把问答添加到知识库，提交后本人可以继续编辑' },
    { icon: 'options-outline', title: '适配习惯', sub: '按科室、亚专业、年资和指南偏好调整，偏好只存本机' },
  ];
  // The comparison with false lets the compiler narrow the element type to AgentFeature, which
  // filter(Boolean) would not do.
  return list.filter(feature => feature !== false);
}

/**
 * Question answering comes first and the shared tabs last; the optional tabs keep the order
 * written here. A bedside tab has no matching card in roleFeatures.
 */
function roleTabs(hasBedside: boolean, hasLabs: boolean, hasTools: boolean): AgentTab[] {
  const list: (AgentTab | false)[] = [
    { key: 'ask', label: '问答' },
    hasLabs && { key: 'labs', label: '科研工具' },
    hasBedside && { key: 'bedside', label: '床旁速算' },
    hasTools && { key: 'tools', label: '专科工具' },
    ...SHARED_TABS,
  ];
  return list.filter(tab => tab !== false);
}
