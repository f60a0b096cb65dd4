import {
  asFlag,
  asNumber,
  asRecord,
  asText,
  asTexts,
  fieldsOf,
  listOf,
  maybe,
  maybeFlag,
  maybeNumber,
  maybeText,
  maybeTextOrNumber,
  oneOf,
  type Reader,
  recordOf,
  tableOf,
} from '#/core/state/json';
import type {
  AgentBrief,
  AnswerSource,
  ContentBlock,
  DoseNote,
  KbItem,
  KnowledgeReply,
  PatientValues,
  ProfileReply,
  ProfileSaved,
  SafetyContext,
  SubmitReply,
  TodayPicks,
  ToolCalc,
  ToolRun,
  ToolSeeds,
} from './records';
import { DOSE_LEVELS } from './records';

const maybeTexts = maybe(asTexts);
const unchanged: Reader<unknown> = value => value;

const KB_ITEM = {
  id: maybeNumber,
  title: asText,
  kind: asText,
  subs: maybeTexts,
  status: maybeText,
  summary: maybeText,
  keyPoints: maybeTexts,
  sourceType: maybeText,
  sourceName: maybeText,
  url: maybeText,
  publishedAt: maybeText,
  createdAt: maybeText,
  views: maybeNumber,
  shares: maybeNumber,
  via: maybeText,
};

const readKbItem: Reader<KbItem | undefined> = recordOf(KB_ITEM, ['id']);

export const readKbPage = fieldsOf({
  total: asNumber,
  page: maybeNumber,
  pageSize: maybeNumber,
  sort: maybeText,
  items: listOf(readKbItem),
});

export const readBrief: Reader<AgentBrief | undefined> = recordOf({
  guidelines: listOf(readKbItem),
  papers: listOf(readKbItem),
  articles: listOf(readKbItem),
  card: value => readKbItem(value) ?? null,
  lastRunAt: value => maybeText(value) ?? null,
  last7: asNumber,
  totalNew: maybeNumber,
});

const readPicture = recordOf({ t: oneOf(['img'], 'img'), src: asText, desc: maybeText, ocr: maybeText }, ['src']);
const readTextBlock = recordOf({ t: value => asText(value) || 'p', text: maybeText });

export const readContent: Reader<ContentBlock[]> = listOf(value =>
  asRecord(value).t === 'img' ? readPicture(value) : readTextBlock(value),
);

export const readKnowledge: Reader<KnowledgeReply | undefined> = recordOf(
  { item: recordOf({ ...KB_ITEM, content: maybe(readContent), answer: maybeText }, ['id']), canEdit: asFlag },
  ['item'],
);

export const readSubmitReply: Reader<SubmitReply> = fieldsOf({
  id: maybeNumber,
  duplicate: maybeFlag,
  title: maybeText,
  summary: maybeText,
  aiGenerated: maybeFlag,
  images: maybeNumber,
  failedImages: maybeNumber,
  jobId: maybeTextOrNumber,
  status: maybeText,
  message: maybeText,
  error: maybeText,
});

export const readTodayPicks: Reader<TodayPicks> = fieldsOf({
  day: asText,
  items: listOf(recordOf({ id: asNumber, title: asText, summary: asText, path: asText, tag: asText })),
});

/** Returns the profile unchanged: `normalizeProfile` reads it later, because its fields depend on the agent. */
export const readProfileReply: Reader<ProfileReply> = fieldsOf({
  loggedIn: asFlag,
  profile: value => value ?? null,
  doctorName: asText,
});

export const readProfileSaved: Reader<ProfileSaved> = fieldsOf({ persisted: asFlag, profile: unchanged });

export const readParams: Reader<PatientValues['params'] | undefined> = maybe(tableOf(maybeTextOrNumber));

const readCalc: Reader<ToolCalc | undefined> = recordOf(
  {
    key: asText,
    name: asText,
    href: asText,
    level: oneOf(['ok', 'info', 'warn', 'high'], 'info'),
    primary: recordOf({ label: asText, value: maybeTextOrNumber, unit: maybeText }, ['value']),
    lines: maybe(listOf(recordOf({ k: asText, v: asText }))),
    assumed: maybeTexts,
  },
  ['primary'],
);

export const readToolRun: Reader<ToolRun | undefined> = recordOf({
  params: readParams,
  flags: maybeTexts,
  notes: maybeTexts,
  llmAdded: maybeTexts,
  results: maybe(listOf(readCalc)),
  pending: maybe(listOf(recordOf({ key: asText, name: asText, missing: asTexts, href: asText }))),
  pathways: maybe(listOf(recordOf({ key: asText, title: asText, href: asText }))),
  scenes: maybe(listOf(recordOf({ key: asText, name: asText, icon: maybeText, href: asText }))),
  trees: maybe(
    listOf(recordOf({ source: asText, picked: listOf(recordOf({ name: asText, result: asText, advice: asText })) })),
  ),
  reported: recordOf({ name: asText, value: maybeTextOrNumber }, ['value']),
});

export const readToolSeeds: Reader<ToolSeeds> = fieldsOf({
  seeds: listOf(recordOf({ id: asNumber, slug: asText, title: asText })),
});

export const readSafetyContext: Reader<SafetyContext | undefined> = recordOf({
  weight: maybeNumber,
  cr: maybeNumber,
  egfr: maybeNumber,
  crcl: maybeNumber,
  rising: maybeFlag,
  renal: oneOf(['aki', 'dialysis']),
  liver: oneOf(['A', 'B', 'C']),
  decompensated: maybeFlag,
  preg: oneOf(['preg', 'lact']),
  allergies: asTexts,
  age: maybeNumber,
  mode: oneOf(['contrast']),
  contrast: maybeTexts,
});

export const readDoseNotes: Reader<DoseNote[]> = listOf(
  recordOf({
    level: oneOf(DOSE_LEVELS, 'warn'),
    drug: asText,
    text: asText,
    words: maybeText,
    from: oneOf(['local', 'site'], 'site'),
  }),
);

export const readSources: Reader<AnswerSource[]> = listOf(
  recordOf({ id: maybeNumber, title: asText, kind: asText, sourceName: maybeText, status: maybeText }, ['id']),
);
