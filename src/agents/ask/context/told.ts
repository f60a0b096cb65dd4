import { isOfSeveral, isWorkflow, type QuestionRead, readQuestion } from '#/agents/ask/question/readQuestion';
import type { Told } from '#/agents/ask/question/toldValues';
import { type AgentTurn, isCurrent } from '#/agents/ask/turns';
import { PARAM_BY_KEY } from '#/bedside/card/parameters';
import { BILIRUBIN_MGDL_BELOW } from '#/bedside/critical/motherAndNewborn';
import { ADULT_AGE, NEWBORN_BELOW_YEARS, type Person } from '#/bedside/critical/person';
import { present } from '#/bedside/numbers/decimal';
import type { SafetyRecord } from '#/bedside/safety/safetyRecord';
import { maybeNumber } from '#/core/state/json';
import type { Times } from '#/core/values/times';
import { BILIRUBIN_UMOL_PER_MGDL } from '#/tools/catalogue/liver/bilirubin';
import { round } from '#/tools/kit/round';
import { toldAgainst } from '#/workbench/patients/creatinine';
import { childPughIn } from '#/workbench/patients/diagnosisStates';
import type { WardPatient } from '#/workbench/patients/patient';

type Params = Told['params'];

/** In years. */
const NEWBORN_MONTHS = 0.25;

/** What questions have told of one person: of each value the newest, as old as its question. No record takes it over. */
export type ToldValues = Told & {
  /** When each was told, the unclear ones among them. */
  at: Times;
  /** Whom they describe, for where nothing else says it. */
  who: Params;
  /** The age by which limits are chosen, where it is only said that it is a child. */
  age?: Person['age'];
  /** Of the last pregnancy they tell of. */
  maternity?: QuestionRead['who']['maternity'];
  /** The Child-Pugh class. */
  liver?: SafetyRecord['liver'];
};

type Telling = QuestionRead & Pick<ToldValues, 'liver'> & { at: number };

/** What a question says, and the class of a failing liver, which it tells in the words of a diagnosis. */
export function readTelling(
  ...[question, ward, agentId, before]: Parameters<typeof readQuestion>
): Omit<Telling, 'at'> {
  const read = readQuestion(question, ward, agentId, before);
  return isWorkflow(question) || isOfSeveral(read.who) ? read : { ...read, liver: childPughIn(question) };
}

const only = <Value>(values: readonly Value[] = []) => (new Set(values).size === 1 ? values[0] : undefined);

/** "新生儿" and "宝宝" only say that it is a child, which chooses the limits. */
function saidOf({ who }: QuestionRead): Pick<ToldValues, 'who' | 'age' | 'maternity'> {
  const [from, to] = only(who.age) ?? [ADULT_AGE, Infinity];
  const isTold = from > 0 && to - from <= 1;
  const someChild = to <= NEWBORN_MONTHS ? NEWBORN_BELOW_YEARS / 4 : 1;
  const said = { age: isTold ? round(from, 3) : undefined, sex: only(who.sex) };
  return {
    who: present(said) as Params,
    age: isTold || to > ADULT_AGE ? undefined : someChild,
    maternity: who.maternity,
  };
}

export const without = (params: Params, keys: readonly string[]): Params =>
  Object.fromEntries(Object.entries(params).filter(([key]) => !keys.includes(key)));

function later(before: ToldValues, telling: Telling): ToldValues {
  const { at } = telling;
  const weight = only(telling.who.weight);
  const told: Told = { ...telling.told, params: { ...(weight && { weight }), ...telling.told.params } };
  const { who, age = before.age, maternity = before.maternity } = saidOf(telling);
  const keys = [...Object.keys(told.params), ...told.unclear];
  return {
    // The newest first, where a line has no room for all.
    params: { ...told.params, ...without(before.params, keys) },
    unclear: [...new Set([...before.unclear.filter(key => !(key in told.params)), ...told.unclear])],
    alerting: { ...without(before.alerting, keys), ...told.alerting },
    crBefore:
      told.crBefore ??
      (told.params.cr === undefined
        ? before.crBefore
        : toldAgainst(told.params.cr, maybeNumber(before.params.cr), before.crBefore)),
    allergies: [...new Set([...before.allergies, ...told.allergies])],
    at: { ...before.at, ...Object.fromEntries(keys.map(key => [key, at])) },
    who: { ...before.who, ...who },
    age,
    maternity,
    liver: telling.liver || before.liver,
  };
}

const NOTHING: ToldValues = { params: {}, unclear: [], alerting: {}, allergies: [], at: {}, who: {} };

/**
 * A newborn's bilirubin of 15 is one in mg/dL, though nobody says so: healthy in the app's unit, and treated in this. What
 * was converted, here or by its unit, mustn't look like mg/dL once more.
 */
function withBilirubinOf(age: number | undefined, told: ToldValues): ToldValues {
  const { params, unclear, alerting } = told;
  const isMgdl = Number(params.bili) < BILIRUBIN_MGDL_BELOW;
  const converted = isMgdl ? round(Number(params.bili) * BILIRUBIN_UMOL_PER_MGDL) : Number(alerting.bili);
  if (!(Number(age) < NEWBORN_MONTHS && converted > 0)) return told;
  return {
    ...told,
    params: without(params, ['bili']),
    unclear: [...new Set([...unclear, 'bili'])],
    alerting: { ...alerting, bili: Math.max(converted, BILIRUBIN_MGDL_BELOW) },
  };
}

/** `age` is the person's where it is known from elsewhere. */
export function toldBy(tellings: readonly Telling[], age?: number): ToldValues {
  const told = [...tellings].sort((a, b) => a.at - b.at).reduce(later, NOTHING);
  return withBilirubinOf(age ?? told.age ?? maybeNumber(told.who.age), told);
}

/**
 * Hours later a value that was told is none any more, nor is the record's, which is older still, unless it is the weight.
 * A ward patient's allergy lasts; nobody's may be that of the one before.
 */
const outdated = ({ told: { params, unclear, allergies } }: QuestionRead, { pid }: AgentTurn): QuestionRead => ({
  who: { introduces: false },
  told: { ...NOTHING, unclear: [...Object.keys(params), ...unclear], allergies: pid ? allergies : [] },
});

/** What an old question told of a ward patient's numbers is of then, and their record has today's; an allergy lasts. */
export const withoutNumbers = ({ told: { allergies } }: QuestionRead): QuestionRead => ({
  who: { introduces: false },
  told: { ...NOTHING, allergies },
});

/** Of a person's questions those since the doctor has last said that what was told doesn't count. */
export const countingOf = (turns: readonly AgentTurn[]): readonly AgentTurn[] =>
  turns.slice(turns.findLastIndex(({ untold }) => untold) + 1);

export const questionsOf = (turns: readonly AgentTurn[]): string[] => turns.map(({ q }) => q);

export const tellingsOf = (turns: readonly AgentTurn[], ward: readonly WardPatient[], agentId: string): Telling[] =>
  turns.map((turn, at) => {
    const whole = readTelling(turn.q, ward, agentId, questionsOf(turns.slice(0, at)));
    const read = turn.again ? withoutNumbers(whole) : whole;
    return { ...(isCurrent(turn, Date.now()) ? read : outdated(read, turn)), at: turn.id };
  });

/** What was told before and still counts: the question itself doesn't say it. */
export function recalledText(recalled: ToldValues | undefined, params: Params): string {
  if (!recalled) return '';
  // The weight stands with the drug safety.
  const counts = Object.entries(recalled.params).filter(([key, value]) => key !== 'weight' && params[key] === value);
  const text = toldText({ params: Object.fromEntries(counts), alerting: {}, allergies: [] });
  return text && `此前提到：${text}。`;
}

/** Of the values that no card asks for. */
const OTHER_LABELS: Readonly<Record<string, string>> = {
  egfr: 'eGFR',
  fhr: '胎心',
  crcl: 'CrCl',
  nihss: 'NIHSS',
  a1c: '糖化血红蛋白',
  ketone: '血酮',
  ldl: 'LDL-C',
  ntprobnp: 'NT-proBNP',
  lvef: 'LVEF',
  qtc: 'QTc',
  fev1: 'FEV₁',
  crl: '头臀长',
};

export const paramLabel = (key: string): string => PARAM_BY_KEY.get(key)?.label ?? OTHER_LABELS[key] ?? key;

/** "75 kg，血压 79/41，肌酐 200，Child-Pugh C，青霉素过敏" */
export function toldText({
  params,
  alerting,
  liver,
  allergies,
}: Pick<ToldValues, 'params' | 'alerting' | 'liver' | 'allergies'>): string {
  const { weight, sbp, dbp, ...others } = params;
  return [
    weight !== undefined && `${weight} kg`,
    sbp !== undefined && (dbp === undefined ? `收缩压 ${sbp}` : `血压 ${sbp}/${dbp}`),
    ...Object.entries(others)
      .filter(([key]) => key !== 'ef')
      .map(([key, value]) => `${paramLabel(key)} ${value}`),
    ...Object.keys(alerting).map(key => `${paramLabel(key)}（待核对）`),
    liver && `Child-Pugh ${liver}`,
    allergies.length > 0 && `${allergies.join('、')}过敏`,
  ]
    .filter(Boolean)
    .join('，');
}
