import type { SpecGroup } from '#/core/specialtyPacks/types';
import type { Glyph } from '#/core/theme/glyph';

export type Choice = { key: string; label: string; hint?: string };

/** The doctor's profile for one agent. An empty text means "no preference". */
export type AgentProfile = {
  dept: string;
  subs: readonly string[];
  title: string;
  answerStyle: string;
  guidelinePref: string;
  equipment: string;
  /** How often the doctor has asked about each subspecialty. */
  learned: Readonly<Record<string, number>>;
  reportStyle?: string;
  glucoseUnit?: string;
  caps?: readonly string[];
};

/**
 * A preference that only some agents offer, such as the unit for glucose. `field` is the field of `AgentProfile` that
 * stores the doctor's choice.
 */
export type ExtraChoice = { field: 'reportStyle' | 'glucoseUnit'; label: string; list: readonly Choice[] };

/** The lists of choices that an agent offers, and its names for the kinds of knowledge articles. */
export type AgentTaxonomy = {
  depts: readonly Choice[];
  /** `depts` lists the departments that offer the subspecialty. Without `depts`, all departments offer it. */
  subs: readonly { key: string; label: string; depts?: readonly string[] }[];
  /** Names of the kinds of knowledge articles. The doctor can filter the agent's library by them, in this order. */
  kinds: ReadonlyMap<string, string>;
  titles: readonly Choice[];
  answerStyles: readonly Choice[];
  guidelinePrefs: readonly Choice[];
  extra: readonly ExtraChoice[];
  /** Treatments and examinations that the doctor's hospital may offer, such as emergency PCI. */
  caps?: readonly Choice[];
};

/** Only for agents without a service of their own. `host` is the id of the agent that answers for them. */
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
  /** The doctors whom the agent serves, such as "影像医生" (radiologists). */
  audience: string;
  /** The word for one subspecialty, and the label of the choice "all subspecialties". */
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
  /** The question that is asked when the doctor wants to know more about the knowledge article of the day. */
  cardAsk: (title: string) => string;
  disclaimer: string;
};

export type AgentDef = {
  id: string;
  name: string;
  /** The departments that the agent serves, separated by " · ". */
  depts: string;
  tagline: string;
  icon: Glyph;
  /** The path of the agent's page on the web site. The paths of its knowledge articles begin with it. */
  webPath: string;
  /** The beginning of the path of all requests for this agent. */
  api: string;
  /** True if the agent has a service of its own. Otherwise `role` says which agent answers for it. */
  live: boolean;
  role?: AgentRole;
  features: readonly AgentFeature[];
  tabs: readonly AgentTab[];
  tax: AgentTaxonomy;
  defaults: AgentProfile;
  /** Example questions for each subspecialty, by its key. */
  questions: ReadonlyMap<string, readonly string[]>;
  fallbackQuestions: readonly string[];
  cases?: readonly AgentCase[];
  /** The keys of the patient values that the doctor can type for this agent. Without this list, all values. */
  vitals?: readonly string[];
  extraVitals?: readonly ExtraVital[];
  copy: AgentCopy;
};

export type RoleGroup = Exclude<SpecGroup, '妇产与儿科' | '其他'>;

/** `roleAgent` makes an agent from this description. Another agent, the `host`, answers the new agent's questions. */
export type RoleSpec = {
  id: string;
  name: string;
  group: RoleGroup;
  depts: string;
  audience: string;
  icon: Glyph;
  tagline: string;
  host: string;
  /** True if the agent has a tab that calculates scores from a patient's typed values. */
  bedside: boolean;
  deptsOpt: readonly (readonly [key: string, label: string])[];
  subs: readonly (readonly [key: string, label: string, question: string])[];
  placeholder: string;
  /** The levels of seniority that a doctor can choose, if they differ from `DEFAULT_TITLES`. */
  titles?: readonly (readonly [key: string, label: string])[];
};

/** Describes an agent that has a service of its own, such as cardiology. `specialtyAgent` makes the agent from it. */
export type SpecialtySpec = {
  id: string;
  /** The last part of the address of the agent's page on the web site. */
  slug: string;
  name: string;
  depts: string;
  audience: string;
  tagline: string;
  icon: Glyph;
  /** Chooses the title above the question box. "score" asks for values, "tree" for a description of the patient. */
  mode: 'score' | 'tree';
  feats: readonly AgentFeature[];
  deptsOpt: readonly Choice[];
  caps: readonly Choice[];
  subs: readonly Choice[];
  vitals: readonly string[];
  extraVitals: readonly ExtraVital[];
  /** Two example questions for each subspecialty, in the order of `subs`. */
  questions: Readonly<Record<string, readonly string[]>>;
  fallbackQuestions: readonly string[];
  cases: readonly AgentCase[];
  placeholder: string;
  equipmentPlaceholder: string;
};

export type SpecTreeLayer = { name: string; rule: string; advice: string };

/** A short decision tree. Each layer has the advice for one group of patients. The doctor begins at the first. */
export type SpecTree = {
  key: string;
  /** If the tree is only for some patients, the title must say so: the app searches it for words like 婴儿 (infant). */
  title: string;
  source: string;
  /** Matches the questions that the app answers with this tree when the service can't be reached. */
  answers: RegExp;
  /** A related question for the imaging agent, or empty if there is none. */
  imaging: string;
  layers: readonly SpecTreeLayer[];
};

export type SpecialtyPaths = { id: string; tabPath: string; tabScore: string; trees: readonly SpecTree[] };

/** One focus area of the emergency agent, with the keys of the calculators that belong to it. */
export type EmergencySubspecialty = { key: string; label: string; tools: readonly string[] };

export type KbSort = 'new' | 'hot' | 'share';
