import type { SpecGroup } from '#/core/specialtyPacks/types';
import type { Glyph } from '#/core/theme/glyph';

export type Choice = { key: string; label: string; hint?: string };

/** The doctor's profile for one agent; an empty single choice means "no preference". */
export type AgentProfile = {
  dept: string;
  subs: readonly string[];
  title: string;
  answerStyle: string;
  guidelinePref: string;
  equipment: string;
  /** How often the doctor asked about each subspecialty. */
  learned: Readonly<Record<string, number>>;
  reportStyle?: string;
  glucoseUnit?: string;
  caps?: readonly string[];
};

/** A further single choice; `field` names the profile field that holds it. */
export type ExtraChoice = { field: 'reportStyle' | 'glucoseUnit'; label: string; list: readonly Choice[] };

/** An agent's choice lists and the labels of its knowledge kinds. */
export type AgentTaxonomy = {
  depts: readonly Choice[];
  /** `depts` names the departments under which the subspecialty is offered; absent: under every one. */
  subs: readonly { key: string; label: string; depts?: readonly string[] }[];
  /** Label by knowledge kind, in the order of the kind filter. */
  kinds: ReadonlyMap<string, string>;
  titles: readonly Choice[];
  answerStyles: readonly Choice[];
  guidelinePrefs: readonly Choice[];
  extra: readonly ExtraChoice[];
  /** What the doctor's hospital can do. */
  caps?: readonly Choice[];
};

/** The role part of an agent that has no server of its own: `host` is the live agent that answers for it. */
export type AgentRole = { host: string; audience: string; group: RoleGroup };

export type AgentTabKey =
  'ask' | 'flow' | 'qc' | 'path' | 'labs' | 'bedside' | 'tools' | 'brief' | 'library' | 'submit' | 'prefs';
export type AgentTab = { key: AgentTabKey; label: string };

export type AgentFeature = { icon: Glyph; title: string; sub: string };

/** An example patient that the doctor can load into the question box. */
export type AgentCase = { label: string; text: string };

export type ExtraVital = { key: string; label: string; unit: string };

/** The texts of the agent's screens. */
export type AgentCopy = {
  /** Whom the agent serves, as in "影像医生". */
  audience: string;
  /** The agent's word for one subspecialty, and the label that stands for all of them. */
  subNoun: string;
  allSubs: string;
  askTitle: string;
  askSub: string;
  askPlaceholder: string;
  homePlaceholder: string;
  libPlaceholder: string;
  equipmentLabel: string;
  equipmentPlaceholder: string;
  notePlaceholder: string;
  /** The question asked when the doctor lets the agent expand a knowledge card. */
  cardAsk: (title: string) => string;
  disclaimer: string;
};

export type AgentDef = {
  id: string;
  name: string;
  /** Departments served, joined by " · ". */
  depts: string;
  tagline: string;
  icon: Glyph;
  /** The agent's page on the web site; knowledge items lie below it. */
  webPath: string;
  /** Base path of every request made for this agent. */
  api: string;
  /** Whether the service runs the agent itself; otherwise `role` names the host. */
  live: boolean;
  role?: AgentRole;
  features: readonly AgentFeature[];
  tabs: readonly AgentTab[];
  tax: AgentTaxonomy;
  defaults: AgentProfile;
  /** Starter questions by subspecialty. */
  questions: ReadonlyMap<string, readonly string[]>;
  fallbackQuestions: readonly string[];
  cases?: readonly AgentCase[];
  /** Keys of the bedside parameters that the agent's card offers; absent: all of them. */
  vitals?: readonly string[];
  extraVitals?: readonly ExtraVital[];
  copy: AgentCopy;
};

export type RoleGroup = Exclude<SpecGroup, '妇产与儿科' | '其他'>;

/** One specialty that has no server of its own. */
export type RoleSpec = {
  id: string;
  name: string;
  group: RoleGroup;
  depts: string;
  audience: string;
  icon: Glyph;
  tagline: string;
  host: string;
  /** Whether the agent has the bedside tab. */
  bedside: boolean;
  deptsOpt: readonly (readonly [key: string, label: string])[];
  subs: readonly (readonly [key: string, label: string, question: string])[];
  placeholder: string;
  /** Replaces the standard seniority labels. */
  titles?: readonly (readonly [key: string, label: string])[];
};

/** One live specialty agent. */
export type SpecialtySpec = {
  id: string;
  /** The specialty's word in the web site's paths. */
  slug: string;
  name: string;
  depts: string;
  audience: string;
  tagline: string;
  icon: Glyph;
  /** Asked with numbers to score, or by describing the patient. */
  mode: 'score' | 'tree';
  feats: readonly AgentFeature[];
  deptsOpt: readonly Choice[];
  caps: readonly Choice[];
  subs: readonly Choice[];
  vitals: readonly string[];
  extraVitals: readonly ExtraVital[];
  /** Two starter questions for each subspecialty, in the order of `subs`. */
  questions: Readonly<Record<string, readonly string[]>>;
  fallbackQuestions: readonly string[];
  cases: readonly AgentCase[];
  placeholder: string;
  equipmentPlaceholder: string;
};

export type SpecTreeLayer = { name: string; rule: string; advice: string };

/** A short decision tree: layers of patients in the order in which a clinician decides. */
export type SpecTree = {
  key: string;
  /** If not for everybody, it names them, "发热婴儿", in a word that `agents/ask/question/treeQuestion.ts` knows. */
  title: string;
  source: string;
  /** The questions that it answers, when the service can't. */
  answers: RegExp;
  /** A question for the imaging agent, or empty. */
  imaging: string;
  layers: readonly SpecTreeLayer[];
};

export type SpecialtyPaths = { id: string; tabPath: string; tabScore: string; trees: readonly SpecTree[] };

/** One focus area of the emergency agent with its catalogue tools. */
export type EmergencySubspecialty = { key: string; label: string; tools: readonly string[] };

export type KbSort = 'new' | 'hot' | 'share';
