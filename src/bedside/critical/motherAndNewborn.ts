import { decimal } from '#/bedside/numbers/decimal';
import { weeksText } from '#/core/values/gestation';
import { BILIRUBIN_UMOL_PER_MGDL } from '#/tools/catalogue/liver/bilirubin';
import { round } from '#/tools/kit/round';
import type { CriticalHit } from './criticalValues';
import { FIRST_DAY_BELOW_YEARS, NEWBORN_BELOW_YEARS, type Person } from './person';

function pressureText(sbp: number, dbp: number): string {
  if (sbp && dbp) return `血压 ${sbp}/${dbp}`;
  return sbp ? `收缩压 ${sbp}` : `舒张压 ${dbp}`;
}

/** The bilirubin (µmol/L) from which a preterm baby may need an exchange transfusion, by the week of birth. */
const PRETERM_EXCHANGE_LIMITS: readonly (readonly [bornBeforeWeek: number, bilirubin: number])[] = [
  [28, 188],
  [30, 205],
  [32, 222],
  [34, 257],
  [35, 291],
  [37, 342],
];
const TERM_EXCHANGE_LIMIT = 428;
const ASSUMED_PRETERM_WEEKS = 34;

const FIRST_DAYS_BELOW_YEARS = 2 / 365;
/** In the first 48 hours of life, the limits for bilirubin are multiplied by this factor. */
const FIRST_DAYS_FACTOR = 0.75;

function describeNewborn({ preterm, birthWeeks }: Person): string {
  if (birthWeeks !== undefined) return `出生胎龄 ${weeksText(birthWeeks)} 周`;
  return preterm ? '早产儿' : '新生儿';
}

function exchangeLimit(person: Person) {
  const { age = 0, preterm, birthWeeks } = person;
  const weeks = birthWeeks ?? (preterm ? ASSUMED_PRETERM_WEEKS : Infinity);
  const limit = PRETERM_EXCHANGE_LIMITS.find(([week]) => weeks < week)?.[1] ?? TERM_EXCHANGE_LIMIT;
  // An age of 0 is excluded, because it may mean any day of the first year.
  const isInFirstDays = age > 0 && age < FIRST_DAYS_BELOW_YEARS;
  return {
    limit: isInFirstDays ? Math.round(limit * FIRST_DAYS_FACTOR) : limit,
    baby: describeNewborn(person) + (isInFirstDays ? ' 48 小时内' : ''),
    requestForWeeks: preterm && birthWeeks === undefined ? '；请填出生胎龄' : '',
  };
}

const BILIRUBIN_MGDL_BELOW = 35;
const JAUNDICED_BELOW_YEARS = 14.5 / 365;

/**
 * True if a bilirubin was probably typed in mg/dL, as skin meters often show it. False on the first day and after two
 * weeks, because such a low number may then be a healthy value in µmol/L.
 */
const looksLikeMgdl = (bilirubin: number, age: number) =>
  bilirubin < BILIRUBIN_MGDL_BELOW && age >= FIRST_DAY_BELOW_YEARS && age < JAUNDICED_BELOW_YEARS;

/** Returns the alerts that only mothers, unborn children and newborns have, and the alert for a heavy loss of blood. */
export function motherAndNewbornHits(params: Readonly<Record<string, unknown>>, person: Person): CriticalHit[] {
  const { age = Infinity, maternity } = person;
  const read = (key: string) => decimal(params[key]);
  const hits: CriticalHit[] = [];
  const add = (key: string, text: string) => hits.push({ key, level: 'critical', text, isForMotherOrBaby: true });

  const [sbp, dbp] = [read('sbp'), read('dbp')];
  if (maternity && (sbp >= 160 || dbp >= 110))
    add('bp', `${pressureText(sbp, dbp)} mmHg（妊娠期或产后 ≥160/110：15 分钟内复测，仍高即在 30–60 分钟内降压）`);

  // Reads a list of heart rates, because twins have two.
  const fetalHeartRates = maternity === 'preg' ? [params.fhr].flat().map(decimal) : [];
  for (const rate of fetalHeartRates) {
    if (rate < 110) add('fhr', `胎心 ${rate} 次/分（<110，胎儿心动过缓）`);
    if (rate > 160) add('fhr', `胎心 ${rate} 次/分（>160，胎儿心动过速）`);
  }

  // This alert also appears if no pregnancy was entered, because an unknown pregnancy outside the womb may bleed, too.
  const blood = read('blood');
  if (blood >= 1000) add('blood', `出血量 ${blood} mL（≥1000，${maternity ? '严重产科出血' : '大出血'}）`);

  const typed = read('bili');
  // Uses the age at the measurement. With today's age, a dangerous value could seem harmless the next morning.
  const ageAtMeasurement = read('ageAtBili') || age;
  const isMgdl = looksLikeMgdl(typed, ageAtMeasurement);
  const bilirubin = isMgdl ? round(typed * BILIRUBIN_UMOL_PER_MGDL) : typed;
  const { limit, baby, requestForWeeks } = exchangeLimit({ ...person, age: ageAtMeasurement });
  if (age < NEWBORN_BELOW_YEARS && bilirubin >= limit) {
    const doubt = isMgdl ? `（所填 ${typed} 像是 mg/dL，请核对）` : '';
    add(
      'bili',
      `总胆红素 ${bilirubin} μmol/L（${baby} ≥${limit}，评估换血，按时龄和溶血查曲线${requestForWeeks}）${doubt}`,
    );
  }
  return hits;
}
