import type { Dose } from './doses';
import { isSpeed } from './periods';
import type { Sentence } from './sentences';
import { isWayOfGiving } from './wayOfGiving';

/** How a drug gets into the body. Into a vein and into the marrow are one way. */
const ROUTES = Object.entries({
  iv: /静脉(?![通血栓炎曲窦高压])|静[注推滴]|泵[入注]|骨髓腔|骨内|\b(?:iv|IV|io|IO)\b/,
  肌注: /肌(?:注|肉?内|肉注)|\b(?:im|IM)\b/,
  皮下: /皮下|\b(?:sc|SC)\b/,
  气管内: /气管(?:[插导]管)?内(?!插)|经气管|\bETT?\b/,
  鼻内: /鼻[内喷腔](?!镜)|滴鼻/,
  口服: /口服|顿服|鼻饲|\b(?:po|PO)\b/,
  口腔黏膜: /[口颊]腔?黏膜|舌下|含服/,
  直肠: /直肠(?![癌炎])|灌肠|[塞纳]肛/,
  吸入: /雾化|吸入(?!性)/,
});
const ANY = `(?:${ROUTES.map(([, { source }]) => source).join('|')})`;
const JOINED = new RegExp(`${ANY}(?:(?:注射|给药)? ?以?[或和及与、/] ?${ANY})*`, 'g');

export const routesIn = (text: string) =>
  ROUTES.filter(([, words]) => words.test(text))
    .map(([route]) => route)
    .join('、');

/** "不能静注时肌注或鼻内" */
const lastRoutesIn = (text: string) => routesIn(text.match(JOINED)?.at(-1) ?? '');

/** "IV/IO, 0.1 mg/kg ETT": the stroke of IV/IO parts nothing. */
const parted = (text: string) => text.replace(/,(?!\d{3})| \/ |[→+]/g, '，');

/** What between two doses is the first one's: " 静注" of " 静注或 ", nothing of " 或气管内 " and "（气管内 ". */
const OF_FIRST = /^(?:[（(][^（()）]*[）)]|[^，、或|（(])*(?=[，、或|（(])/;

/** What stands behind a sentence's last dose and says how it is given. */
const waysBehind = (text: string) =>
  text
    .split(/[，|（(）)]/)
    .filter((piece, place) => place === 0 || isWayOfGiving(piece))
    .join();

/** A sentence's doses with their routes, where these can be told; `last` is the dose before them. */
export function withRoutes(doses: Dose[], { text, titles }: Sentence, last?: Dose): Dose[] {
  return doses.map((dose, place) => {
    const between = text.slice(doses[place - 1]?.end ?? 0, dose.start);
    const before = place > 0 ? parted(between).replace(OF_FIRST, '') : between;
    const next = doses[place + 1];
    const behind = text.slice(dose.end, next?.start);
    const own =
      lastRoutesIn(before.split(/，|无效/).at(-1)!) ||
      routesIn(next ? (OF_FIRST.exec(parted(behind))?.[0] ?? '') : waysBehind(behind));
    const goesOn = last?.drug === dose.drug;
    const route =
      own ||
      ((place === 0 || goesOn) && lastRoutesIn(between)) ||
      (goesOn && last?.route) ||
      lastRoutesIn(titles.join());
    // "0.01 mg/kg 肌注，无效时 0.1 μg/kg/min"
    last = { ...dose, route: isSpeed(dose) && !own && route !== 'iv' ? '' : route };
    return last;
  });
}
