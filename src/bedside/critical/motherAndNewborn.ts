import { decimal } from '#/bedside/numbers/decimal';
import type { CriticalHit } from './criticalHits';
import { NEWBORN_BELOW_YEARS, type Person } from './person';

const pressureText = (sbp: number, dbp: number) =>
  sbp && dbp ? `血压 ${sbp}/${dbp}` : sbp ? `收缩压 ${sbp}` : `舒张压 ${dbp}`;

/** What is critical in pregnancy, after a birth or in the first four weeks of life, and in nobody else. */
export function motherAndNewbornHits(
  params: Readonly<Record<string, unknown>>,
  { age = Infinity, maternity, preterm }: Person,
): CriticalHit[] {
  const read = (key: string) => decimal(params[key]);
  const hits: CriticalHit[] = [];
  const add = (key: string, text: string) => hits.push({ key, level: 'critical', text });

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

  const bilirubin = read('bili');
  const limit = preterm ? 342 : 428;
  if (age < NEWBORN_BELOW_YEARS && bilirubin >= limit)
    add('bili', `总胆红素 ${bilirubin} μmol/L（${preterm ? '早产儿' : '新生儿'} ≥${limit}，评估换血）`);
  return hits;
}
