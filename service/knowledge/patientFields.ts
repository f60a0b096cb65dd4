/** The agents' patient forms: fields, limits, and the words with which the app describes the patient in a sentence. */

type Field = {
  /**
   * Sent to the app unchanged. Its `key` also names the entry under which `patientForm` files the
   * field's rule and wording.
   */
  field: Record<string, unknown> & { key: string };
  /**
   * Left out when there are no limits to check. The form's `rules` then has no entry for this key.
   */
  rule?: Record<string, unknown>;
  /**
   * Becomes an entry of `sentence.parts`. Its `from` names the field or input whose value fills
   * the text.
   */
  wording: Record<string, unknown>;
  /**
   * Values passed on under a parameter name. A field without them, such as a select, contributes
   * to the sentence but not to the form's `params`.
   */
  params?: readonly Record<string, unknown>[];
  /** The two fields of a pair, such as heart rate and breathing rate. Other fields have no members. */
  members?: readonly Field[];
};

/**
 * `min` and `max` are required, while `lt` and `gt` are optional and should lie between them, or
 * the warning could not apply to an accepted value. For the heart rate, 10 to 300 is accepted, and
 * values below 40 or above 150 bring a warning.
 */
type Range = { min: number; max: number; lt?: number; gt?: number };

/** A field for a number. The app refuses values outside `min` to `max`, and warns below `lt` and above `gt`. */
function numberField(key: string, label: string, unit: string, { min, max, lt, gt }: Range, paramName = key): Field {
  // With the weight, the text becomes "体重 {v} kg" and `warn` is an empty list, because neither
  // threshold is given. An empty unit adds no trailing space to the text.
  return {
    field: { key, type: 'number', label, unit },
    rule: {
      block: { numeric: true, min, max },
      warn: [...(lt === undefined ? [] : [{ lt }]), ...(gt === undefined ? [] : [{ gt }])],
    },
    wording: { kind: 'value', from: key, text: `${label} {v}${unit && ` ${unit}`}` },
    params: [{ name: paramName, from: key }],
  };
}

/** Two number fields with the same unit, side by side. */
const pairField = (key: string, ...members: Field[]): Field => ({
  field: {
    key,
    type: 'pair',
    unit: members[0]?.field.unit,
    inputs: members.map(({ field }) => ({ key: field.key, label: field.label })),
  },
  wording: { kind: 'pair', from: key, text: '{list}', join: '，', items: members.map(({ wording }) => wording) },
  params: members.flatMap(({ params }) => params ?? []),
  members: members.map(member => ({ ...member, rule: { ...member.rule, field: key } })),
});

/**
 * Has neither rule nor params, so the choice reaches the sentence but is not listed among the
 * form's parameters.
 */
const selectField = (key: string, label: string, options: readonly string[]): Field => ({
  field: { key, type: 'select', label, options },
  wording: { kind: 'value', from: key, text: `${label} {v}` },
});

/**
 * The label doubles as the sentence text, so it must read well in both places, as "正在吸氧" does.
 */
const checkField = (key: string, label: string): Field => ({
  field: { key, type: 'check', label },
  wording: { kind: 'check', from: key, text: label },
});

/**
 * The key is fixed, so a form can hold one history field; a second would overwrite the first one's
 * wording in `patientForm`. The option "无特殊" must be spelled alike in `options`, `exclusive` and
 * `none`, since it is the value that rules out the others and selects `noneText`.
 */
const historyField = (...options: string[]): Field => ({
  field: { key: 'history', type: 'multi', label: '既往', options: ['无特殊', ...options], exclusive: '无特殊' },
  wording: { kind: 'multi', from: 'history', text: '既往{list}', none: '无特殊', noneText: '既往无特殊' },
});

/**
 * Every list in `FORM_FIELDS` starts with this field. The three units must match in `options`,
 * `toDays` and the wording's `unit.text`. The limit is given in days so that one number serves all
 * units: 121 * 365 = 44165 is 121 岁 converted with the same factor 365 as in `toDays`, so change
 * both together.
 */
const AGE: Field = {
  field: {
    key: 'age',
    type: 'number+select',
    label: '年龄',
    unit: '岁/月/天',
    selKey: 'ageUnit',
    selDefault: '岁',
    options: ['岁', '月', '天'],
    replacesCommon: 'age',
  },
  rule: {
    inputs: ['age', 'ageUnit'],
    unitDefault: '岁',
    toDays: { 岁: 365, 月: 30, 天: 1 },
    block: { numeric: true, min: 0, integerUnlessUnit: ['岁'], daysGte: 121 * 365 },
  },
  wording: {
    kind: 'value',
    from: 'age',
    unit: { key: 'ageUnit', default: '岁', text: { 岁: '{v} 岁', 月: '{v} 月龄', 天: '出生 {v} 天' } },
  },
  params: [{ name: 'age', from: 'age', ageYears: true }],
};

/**
 * One field with two inputs. The rule is filed under "bp", not under "sbp" or "dbp", so both
 * parameters name it through `rule: 'bp'`. The diastolic value also `requires` the systolic one,
 * in line with `dbpRequiresSbp`, while a systolic value alone has its own wording in `sbpOnly`.
 */
const PRESSURE: Field = {
  field: { key: 'bp', type: 'bp', label: '血压', unit: 'mmHg', inputs: ['sbp', 'dbp'] },
  rule: {
    block: { sbpMin: 30, sbpMax: 300, dbpMin: 10, dbpMax: 200, dbpRequiresSbp: true, dbpLtSbp: true },
    warn: [
      { sbpLt: 90, msg: '低血压，请核对' },
      { sbpGte: 180, dbpGte: 120, msg: '血压很高，请核对' },
    ],
  },
  wording: { kind: 'bp', from: 'bp', text: 'BP {sbp}/{dbp} mmHg', sbpOnly: '收缩压 {sbp} mmHg' },
  params: [
    { name: 'sbp', from: 'sbp', rule: 'bp' },
    { name: 'dbp', from: 'dbp', rule: 'bp', requires: 'sbp' },
  ],
};

/** Only shown for newborns. */
const GESTATION_AT_BIRTH: Field = {
  field: {
    key: 'ga',
    type: 'weekday',
    label: '出生胎龄',
    unit: '周+天',
    inputs: ['gaW', 'gaD'],
    visibleWhen: { ageDaysLt: 29 },
  },
  rule: {
    inputs: ['gaW', 'gaD'],
    block: { wMin: 22, wMax: 44, dMin: 0, dMax: 6 },
    warn: [{ totalDaysLt: 259, msg: '早产儿' }],
  },
  wording: { kind: 'weekday', from: 'ga', text: '出生胎龄 {w} 周 {d} 天' },
};

/**
 * The value "其他" must be the same in `options`, `textWhen` and `other.value`, because it switches
 * from the fixed choice to the typed text in `siteText`. Choosing 呼吸道 gives "呼吸道感染"; with 其他, the
 * typed words take the place of {t}.
 */
const INFECTION_SITE: Field = {
  field: {
    key: 'site',
    type: 'select+text',
    label: '感染部位',
    options: ['呼吸道', '消化道', '泌尿道', '其他'],
    textKey: 'siteText',
    textWhen: '其他',
  },
  wording: {
    kind: 'value',
    from: 'site',
    text: '{v}感染',
    other: { value: '其他', key: 'siteText', max: 20, text: '{t}感染' },
  },
};

/**
 * No thresholds, since the form is used for children and adults alike: `warn` stays empty and just
 * the outer limits apply.
 */
const WEIGHT = numberField('weight', '体重', 'kg', { min: 0.3, max: 350 });
/**
 * Used on its own in two forms and inside a pair in the `peds` form. `pairField` copies it before
 * adding `field` to the rule, so the other forms keep the plain rule.
 */
const HEART_RATE = numberField('hr', '心率', '次/分', { min: 10, max: 300, lt: 40, gt: 150 });
/**
 * Like the heart rate, stands alone in one form and is a member of a pair in another.
 */
const RESPIRATORY_RATE = numberField('rr', '呼吸', '次/分', { min: 2, max: 100, lt: 8, gt: 35 });
/**
 * Warns on the low side alone; the upper limit of 100 is already the highest possible percentage.
 */
const SATURATION = numberField('spo2', 'SpO₂', '%', { min: 30, max: 100, lt: 88 });
/**
 * Warns on the high side alone.
 */
const CREATININE = numberField('cr', '肌酐', 'µmol/L', { min: 10, max: 3000, gt: 450 });
const GLUCOSE = numberField('glu', '血糖', 'mmol/L', { min: 0.5, max: 100, lt: 3.9, gt: 22 });

/**
 * The keys are the agent names that `patientFields` accepts. The order in each list is the order
 * of the fields in the form and of their parts in the sentence. The field constants are shared
 * between lists, so code that uses them must not change them.
 */
const FORM_FIELDS: Readonly<Record<string, readonly Field[]>> = {
  cardio: [
    AGE,
    PRESSURE,
    HEART_RATE,
    CREATININE,
    selectField('nyha', 'NYHA', ['I 级', 'II 级', 'III 级', 'IV 级']),
    historyField('高血压', '糖尿病', '冠心病', '房颤', '卒中'),
  ],
  resp: [
    AGE,
    RESPIRATORY_RATE,
    SATURATION,
    HEART_RATE,
    checkField('oxygen', '正在吸氧'),
    historyField('慢阻肺', '哮喘', '支气管扩张', '吸烟'),
  ],
  endo: [AGE, WEIGHT, GLUCOSE, CREATININE, historyField('1 型糖尿病', '2 型糖尿病', '甲状腺疾病', '长期用激素')],
  peds: [
    AGE,
    WEIGHT,
    GESTATION_AT_BIRTH,
    INFECTION_SITE,
    pairField('rates', HEART_RATE, RESPIRATORY_RATE),
    SATURATION,
    historyField('早产', '热性惊厥', '哮喘', '先天性心脏病'),
  ],
  neuro: [
    AGE,
    PRESSURE,
    GLUCOSE,
    numberField('nihss', 'NIHSS', '分', { min: 0, max: 42, gt: 25 }),
    checkField('anticoagulated', '正在抗凝'),
    historyField('高血压', '房颤', '卒中', '癫痫'),
  ],
};

/**
 * Reported by every answer of `patientFields`, also for agents whose form is disabled.
 */
const VERSION = '2026.1';
/**
 * Sent as `store.v` in the forms that `patientForm` builds. The obstetric form has no `store`.
 */
const STORAGE_FORMAT_VERSION = 3;
/**
 * General texts shared by both kinds of form. Some warnings carry a more specific `msg` of their
 * own.
 */
const MESSAGES = { block: '数值超出可能范围，未带入', warn: '数值少见，请核对（仍将带入）' };

/**
 * Turns a list of fields into the structure the app receives: the inputs, the rules and wordings
 * looked up by key, the order of the sentence, and the parameters.
 */
function patientForm(agent: string, fields: readonly Field[]) {
  // The members of a pair need their own entries in `rules` and `parts`, although `fields` and
  // `order` list just the pair. The `peds` list has 7 fields and gives 9 entries here.
  const fieldsAndMembers = fields.flatMap(entry => [entry, ...(entry.members ?? [])]);
  // Skips entries that lack the property: the pair "rates" has a wording but no rule, while its
  // members "hr" and "rr" have both. Keys must be unique within a form, because a later entry
  // replaces an earlier one.
  const byKey = (property: 'rule' | 'wording') =>
    Object.fromEntries(
      fieldsAndMembers.flatMap(entry => (entry[property] ? [[entry.field.key, entry[property]]] : [])),
    );
  // Not part of the field lists, so the order, the parts and the parameters below each add it by
  // hand.
  const sex = { key: 'sex', type: 'sex', label: '性别', options: ['男', '女'] };
  // The parameters come from `fields` and not from `fieldsAndMembers`, because a pair has already
  // gathered those of its members. Otherwise "hr" and "rr" would be listed twice.
  return {
    enabled: true,
    version: VERSION,
    agent,
    store: { v: STORAGE_FORMAT_VERSION },
    clearAfterHours: 12,
    common: [sex],
    fields: fields.map(({ field }) => field),
    rules: byKey('rule'),
    messages: MESSAGES,
    sentence: {
      order: ['sex', ...fields.map(({ field }) => field.key)],
      parts: { sex: { kind: 'value', from: 'sex', text: '{v}' }, ...byKey('wording') },
    },
    params: [{ name: 'sex', from: 'sex', map: { 男: 'M', 女: 'F' } }, ...fields.flatMap(({ params }) => params ?? [])],
  };
}

/** The form of the obstetric agent. Its fields depend on whether the patient is pregnant or has given birth. */
const OBSTETRIC_FORM = {
  enabled: true,
  version: VERSION,
  agent: 'obgyn',
  clearAfterHours: 12,
  common: [
    { key: 'age', type: 'number', label: '年龄', unit: '岁', maxLen: 2 },
    { key: 'sex', type: 'locked', label: '性别', value: '女', hidden: true },
  ],
  stateField: {
    label: '患者状态',
    options: [
      { key: 'preg', label: '妊娠' },
      { key: 'post', label: '产后' },
      { key: 'nonpreg', label: '非妊娠' },
    ],
  },
  fields: [
    { key: 'ga', type: 'weekday', label: '孕周', unit: '周+天', inputs: ['gaW', 'gaD'], showWhen: { state: ['preg'] } },
    { key: 'gpa', type: 'gpa', label: '孕产次', showWhen: { state: ['preg', 'post'] } },
    { key: 'bp', type: 'bp', label: '血压', unit: 'mmHg', inputs: ['sbp', 'dbp'] },
    {
      key: 'fetus',
      type: 'fetus',
      label: '胎儿',
      unit: '次/分',
      options: [
        { key: 'single', label: '单胎', n: 1 },
        { key: 'twin', label: '双胎', n: 2 },
        { key: 'triplet', label: '三胎', n: 3 },
      ],
      showWhen: { state: ['preg'] },
    },
    { key: 'labor', type: 'labor', label: '产程', unit: 'cm', showWhen: { state: ['preg'] } },
    {
      key: 'post',
      type: 'postpartum',
      label: '分娩',
      options: ['顺产', '剖宫产', '产钳或胎吸'],
      showWhen: { state: ['post'] },
    },
    { key: 'lmp', type: 'date', label: '末次月经', showWhen: { state: ['nonpreg'] } },
    {
      key: 'risks',
      type: 'multi',
      label: '合并',
      options: ['子痫前期', '妊娠期糖尿病', '前置胎盘', '瘢痕子宫', '贫血'],
    },
  ],
  rules: {
    age: { block: { min: 10, max: 65 }, warn: [{ gt: 50 }] },
    ga: {
      dDefault: 0,
      block: { wMin: 4, wMax: 44, dMin: 0, dMax: 6 },
      warn: [{ totalDaysLt: 42 }, { totalDaysGte: 294 }],
    },
    gpa: {
      block: { min: 0, max: 20, gMinInStates: { states: ['preg', 'post'], min: 1 }, pLeG: true, pPlusALeG: true },
    },
    bp: {
      block: { sbpMin: 30, sbpMax: 300, dbpMin: 10, dbpMax: 200 },
      warn: [
        { sbpGte: 160, dbpGte: 110, msg: '重度高血压，请立即复测并处理' },
        { sbpGte: 140, dbpGte: 90, msg: '达到妊娠期高血压标准，请复测' },
        { sbpLt: 90 },
      ],
    },
    fhr: {
      block: { min: 50, max: 240 },
      warn: [
        { lt: 110, msg: '胎心偏慢' },
        { gt: 160, msg: '胎心偏快' },
      ],
    },
    dilation: { block: { min: 0, max: 10 } },
    labor: { warn: [{ gaTotalDaysLt: 259 }] },
    ppDay: { block: { min: 0, max: 60 }, warn: [{ gt: 42, msg: '已超过产褥期' }] },
    lmp: { warn: [{ olderThanDays: 90 }] },
    riskOther: { maxLen: 20 },
  },
  messages: MESSAGES,
  sentence: {
    preg: '孕 {w} 周 {d} 天',
    pregNoGa: '妊娠，孕周不详',
    post: '产后',
    nonpreg: '非妊娠',
    contractions: '规律宫缩',
  },
  params: { sex: 'F', from: ['age', 'sbp'] },
};

/**
 * Returns undefined for an unknown agent, which differs from a known agent whose form is disabled.
 * The declared type shows just the two properties that all answers share.
 */
export function patientFields(agent: string): { version: string; enabled: boolean } | undefined {
  if (agent === 'imaging' || agent === 'emergency') return { enabled: false, version: VERSION };
  // Hands out the shared constant itself, not a copy, so callers must not change it.
  if (agent === 'obgyn') return OBSTETRIC_FORM;
  // `Object.hasOwn` keeps names that every object inherits, such as "constructor", from being
  // taken for an agent with a form.
  const fields = Object.hasOwn(FORM_FIELDS, agent) ? FORM_FIELDS[agent] : undefined;
  return fields && patientForm(agent, fields);
}
