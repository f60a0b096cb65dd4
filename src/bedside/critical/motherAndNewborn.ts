import { decimal } from '#/bedside/numbers/decimal';
import { weeksText } from '#/core/values/gestation';
import { BILIRUBIN_UMOL_PER_MGDL } from '#/tools/catalogue/liver/bilirubin';
import { round } from '#/tools/kit/round';
import type { CriticalHit } from './criticalValues';
import { FIRST_DAY_BELOW_YEARS, NEWBORN_BELOW_YEARS, type Person } from './person';

const pressureText = (sbp: number, dbp: number) =>
  sbp && dbp ? `血压 ${sbp}/${dbp}` : sbp ? `收缩压 ${sbp}` : `舒张压 ${dbp}`;

/** µmol/L of bilirubin from which an exchange transfusion is considered, below so many weeks at birth. */
const EXCHANGE_LIMITS = [
  [28, 188],
  [30, 205],
  [32, 222],
  [34, 257],
  [35, 291],
  [37, 342],
  [Infinity, 428],
] as const;
const PRETERM_WITHOUT_WEEKS = 34;

const FIRST_DAYS_BELOW_YEARS = 2 / 365;
const IN_FIRST_DAYS = 0.75;

/** By the weeks at birth; an age of 0 says nothing of the hours since. */
function exchangeLimit({ age = 0, preterm, birthWeeks }: Person) {
  const weeks = birthWeeks ?? (preterm ? PRETERM_WITHOUT_WEEKS : Infinity);
  const [, limit] = EXCHANGE_LIMITS.find(([below]) => weeks < below) ?? EXCHANGE_LIMITS.at(-1)!;
  const early = age > 0 && age < FIRST_DAYS_BELOW_YEARS;
  const born = birthWeeks === undefined ? (preterm ? '早产儿' : '新生儿') : `出生胎龄 ${weeksText(birthWeeks)} 周`;
  return {
    limit: early ? Math.round(limit * IN_FIRST_DAYS) : limit,
    whose: born + (early ? ' 48 小时内' : ''),
    missing: preterm && birthWeeks === undefined ? '；请填出生胎龄' : '',
  };
}

/** Skin meters often give mg/dL: as µmol/L, less than this is healthy on every day. */
const BILIRUBIN_MGDL_BELOW = 35;
/** Up to the 14th day. Later a healthy baby may have as little, and so may cord blood. */
const JAUNDICED_BELOW_YEARS = 14.5 / 365;

const looksLikeMgdl = (bilirubin: number, age: number) =>
  bilirubin < BILIRUBIN_MGDL_BELOW && age >= FIRST_DAY_BELOW_YEARS && age < JAUNDICED_BELOW_YEARS;

/** What is critical in pregnancy, after a birth or in the first four weeks of life, and in nobody else. */
export function motherAndNewbornHits(params: Readonly<Record<string, unknown>>, person: Person): CriticalHit[] {
  const { age = Infinity, maternity } = person;
  const read = (key: string) => decimal(params[key]);
  const hits: CriticalHit[] = [];
  const add = (key: string, text: string) => hits.push({ key, level: 'critical', text, ownLimit: true });

  const [sbp, dbp] = [read('sbp'), read('dbp')];
  if (maternity && (sbp >= 160 || dbp >= 110))
    add('bp', `${pressureText(sbp, dbp)} mmHg（妊娠期或产后 ≥160/110：15 分钟内复测，仍高即在 30–60 分钟内降压）`);

  // Twins have two.
  const fetalPulses = maternity === 'preg' ? [params.fhr].flat().map(decimal) : [];
  for (const pulse of fetalPulses) {
    if (pulse < 110) add('fhr', `胎心 ${pulse} 次/分（<110，胎儿心动过缓）`);
    if (pulse > 160) add('fhr', `胎心 ${pulse} 次/分（>160，胎儿心动过速）`);
  }

  // A placenta praevia bleeds before the birth, and an ectopic pregnancy may have no weeks yet.
  const blood = read('blood');
  if (blood >= 1000) add('blood', `出血量 ${blood} mL（≥1000，${maternity ? '严重产科出血' : '大出血'}）`);

  const typed = read('bili');
  // A bilirubin that was too high for its hour isn't harmless the next morning.
  const ageThen = read('ageAtBili') || age;
  const isMgdl = looksLikeMgdl(typed, ageThen);
  const bilirubin = isMgdl ? round(typed * BILIRUBIN_UMOL_PER_MGDL) : typed;
  const { limit, whose, missing } = exchangeLimit({ ...person, age: ageThen });
  if (age < NEWBORN_BELOW_YEARS && bilirubin >= limit) {
    const doubt = isMgdl ? `（所填 ${typed} 像是 mg/dL，请核对）` : '';
    add('bili', `总胆红素 ${bilirubin} μmol/L（${whose} ≥${limit}，评估换血，按时龄和溶血查曲线${missing}）${doubt}`);
  }
  return hits;
}
