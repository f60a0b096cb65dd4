import type { DoseNote, SafetyContext } from '#/agents/client/records';
import type { Person } from '#/bedside/critical/person';
import { allergyNotes } from './allergyNotes';
import { CHILD_RULES } from './childRules';
import { contrastNotes, GADOLINIUM, IODINE, METFORMIN } from './contrastNotes';
import { gravestFirst, localNote } from './doseNotes';
import { isLeftOpen, judged, withOneQuietLine } from './judged';
import { LIVER_RULES } from './liverRules';
import { LACTATION_RULES, PREG_RULES } from './pregnancyRules';
import { readable } from './readable';
import { RENAL_RULES, type RenalFinding } from './renalRules';
import { mayBeYounger } from './weightDoses/groups';
import { weightDoses } from './weightDoses/weightDoses';

const CONTRAST_STUDY = /增强|对比剂|造影|CTA|CTPA|MRA|钆|DSA|泛影葡胺|碘[海克帕普佛]/;

const organNote = (drug: string, finding: string) =>
  localNote(/禁用|避免|不推荐|暂停|停用/.test(finding) ? 'danger' : 'warn', drug, finding);

/** The clearance, for which the eGFR stands in when the weight is unknown. */
const clearanceOf = ({ egfr = Infinity, crcl = egfr }: SafetyContext) => crcl;

function renalNotes(ctx: SafetyContext, text: string, covered: (name: string) => unknown): DoseNote[] {
  const { egfr = Infinity, renal } = ctx;
  const holds = ({ egfrBelow = 0, clearanceBelow = 0, states }: RenalFinding) =>
    egfr < egfrBelow || clearanceOf(ctx) < clearanceBelow || (renal && states?.includes(renal));
  return RENAL_RULES.filter(({ label }) => !covered(label)).flatMap(({ label, mentions, findings }) => {
    const [first, ...others] = findings.filter(holds).map(finding => organNote(label, finding.text));
    if (!first) return [];
    // "Reduce the dose" must not be all that is said of a drug that an acute injury stops.
    const graver = first.level === 'danger' ? [] : others.filter(({ level }) => level === 'danger');
    return [first, ...graver].flatMap(note => judged(text, mentions, () => note));
  });
}

/** Without an eGFR no renal rule can hold, and their silence must not read as an all-clear. */
function uncheckedRenalNotes({ cr, egfr, renal }: SafetyContext, text: string): DoseNote[] {
  if (!cr || egfr !== undefined || renal) return [];
  const drugs = RENAL_RULES.filter(rule => isLeftOpen(text, rule.mentions)).map(rule => rule.label);
  if (drugs.length === 0) return [];
  return [
    localNote(
      'warn',
      '肾功能',
      `肌酐 ${cr} µmol/L，未能估算 eGFR（缺年龄、性别或未满 18 岁），未按肾功能核对：${drugs.join('、')}`,
    ),
  ];
}

function liverNotes({ liver }: SafetyContext, text: string): DoseNote[] {
  if (liver !== 'B' && liver !== 'C') return [];
  return LIVER_RULES.flatMap(rule => judged(text, rule.mentions, () => organNote(rule.label, rule[liver] ?? rule.B)));
}

/** The rules for a pregnant or breast-feeding woman, and those for a child. */
function stageNotes({ preg, weight, age }: SafetyContext, person: Person, text: string): DoseNote[] {
  const forMother = preg ? (preg === 'preg' ? PREG_RULES : LACTATION_RULES) : [];
  const forChild = CHILD_RULES.filter(
    ({ below }) => mayBeYounger(below, weight, age) || mayBeYounger(below, undefined, person.age),
  );
  return [...forMother, ...forChild].flatMap(({ mentions, level, label, text: finding }) =>
    judged(text, mentions, () => localNote(level, label, finding)),
  );
}

const REDUCED_CLEARANCE = 50;

/** The answer's doses by weight, with a word on what they leave out. */
function totals(answer: string, ctx: SafetyContext): DoseNote[] {
  const notes = weightDoses(answer, ctx.weight, ctx.age);
  const isReduced = ctx.renal || clearanceOf(ctx) < REDUCED_CLEARANCE;
  return notes.length > 0 && isReduced ? [...notes, localNote('info', '', '以上按体重计算，未按肾功能调整')] : notes;
}

const NOTHING_KNOWN: SafetyContext = { allergies: [] };

/** Holds the drugs, doses and contrast studies that an answer names against the patient it was asked for. */
export function doseCheck(answer: string, safety: SafetyContext | null | undefined, person: Person = {}): DoseNote[] {
  const ctx = safety ?? NOTHING_KNOWN;
  const text = readable(answer, { ...ctx, age: ctx.age ?? person.age });

  // The contrast notes say more about their agents than the general rules would.
  const aboutContrast = ctx.mode === 'contrast' && CONTRAST_STUDY.test(text);
  const covered = (name: string) =>
    aboutContrast &&
    (name.includes(IODINE) || name.includes(GADOLINIUM) || (name === METFORMIN && ctx.contrast?.includes('metformin')));

  const notes = [
    ...(aboutContrast ? contrastNotes(ctx).filter(note => note.level !== 'info' || note.drug === METFORMIN) : []),
    ...ctx.allergies.flatMap(entry => allergyNotes(entry, text, covered)),
    ...renalNotes(ctx, text, covered),
    ...uncheckedRenalNotes(ctx, text),
    ...liverNotes(ctx, text),
    ...stageNotes(ctx, person, text),
  ];
  const distinct = notes.filter(
    (note, index) => notes.findIndex(({ drug, text }) => drug === note.drug && text === note.text) === index,
  );
  return gravestFirst(withOneQuietLine([...distinct, ...totals(answer, ctx)]));
}
