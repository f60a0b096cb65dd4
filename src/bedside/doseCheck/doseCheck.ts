import type { DoseNote, SafetyContext } from '#/agents/client/records';
import { ctxEmpty } from '#/bedside/safety/safetyContext';
import { NO_ALLERGY } from '#/bedside/safety/safetyRecord';
import { ALLERGY_RULES } from './allergyRules';
import { contrastNotes, GADOLINIUM, IODINE, METFORMIN } from './contrastNotes';
import { gravestFirst, localNote } from './doseNotes';
import { drugWord } from './drugWord';
import { LIVER_RULES } from './liverRules';
import { LACTATION_RULES, PREG_RULES } from './pregnancyRules';
import { RENAL_RULES, type RenalFinding } from './renalRules';
import { weightDoses } from './weightDoses';

const CONTRAST_STUDY = /增强|对比剂|造影|CTA|MRA|钆|DSA|碘[海克帕普佛]/;

const organNote = (drug: string, finding: string) =>
  localNote(/禁用|避免|不推荐|暂停|停用/.test(finding) ? 'danger' : 'warn', drug, finding);

function mentioned(mentions: RegExp, text: string): string | undefined {
  const stretch = mentions.exec(text)?.[0];
  return stretch && (drugWord(stretch) || stretch);
}

/** "青霉素类" or "青霉素过敏", typed by hand, is the chip's allergy. */
const bareName = (allergy: string) => allergy.replace(/(类药物|类)?(过敏)?$/, '');

function allergyNotes(entry: string, text: string): DoseNote[] {
  const name = bareName(entry);
  const rule = ALLERGY_RULES.find(rule => bareName(rule.allergy) === name);
  const allergy = rule?.allergy ?? (name.length < 2 ? entry : name);
  if (!rule) {
    if (allergy.length < 2 || !text.includes(allergy)) return [];
    return [localNote('danger', allergy, `患者对「${allergy}」过敏，回答中出现该药，请确认不是推荐使用`)];
  }
  const drug = mentioned(rule.mentions, text);
  const crossing = (rule.cross ?? []).flatMap(cross => {
    const other = mentioned(cross.mentions, text);
    return other && other !== drug ? [localNote('warn', other, `${allergy}过敏：${cross.text}`)] : [];
  });
  if (!drug) return crossing;
  return [localNote('danger', drug, `患者${allergy}过敏，回答中提到「${drug}」，请确认不是推荐使用`), ...crossing];
}

function renalNotes({ egfr = Infinity, crcl = egfr, renal }: SafetyContext, text: string): DoseNote[] {
  const holds = ({ egfrBelow = 0, clearanceBelow = 0, states }: RenalFinding) =>
    egfr < egfrBelow || crcl < clearanceBelow || (renal && states?.includes(renal));
  return RENAL_RULES.flatMap(({ label, mentions, findings }) => {
    const notes = mentions.test(text) ? findings.filter(holds).map(finding => organNote(label, finding.text)) : [];
    // "Reduce the dose" must not be all that is said of a drug that an acute injury stops.
    return notes.filter((note, index) => index === 0 || (note.level === 'danger' && notes[0]!.level !== 'danger'));
  });
}

function liverNotes({ liver }: SafetyContext, text: string): DoseNote[] {
  if (liver !== 'B' && liver !== 'C') return [];
  return LIVER_RULES.filter(rule => rule.mentions.test(text)).map(rule => organNote(rule.label, rule[liver] ?? rule.B));
}

function pregnancyNotes({ preg }: SafetyContext, text: string): DoseNote[] {
  if (!preg) return [];
  return (preg === 'preg' ? PREG_RULES : LACTATION_RULES)
    .filter(rule => rule.mentions.test(text))
    .map(rule => localNote(rule.level, rule.label, rule.text));
}

/** Holds the drugs, doses and contrast studies that an answer names against the patient it was asked for. */
export function doseCheck(answer: string, ctx: SafetyContext | null | undefined): DoseNote[] {
  if (!answer || !ctx || ctxEmpty(ctx)) return [];
  const text = answer.replace(/\s+/g, ' ');

  // The contrast notes say more about their agents than the general rules would.
  const aboutContrast = ctx.mode === 'contrast' && CONTRAST_STUDY.test(text);
  const covered = (name: string) =>
    aboutContrast &&
    (name.includes(IODINE) || name.includes(GADOLINIUM) || (name === METFORMIN && ctx.contrast?.includes('metformin')));

  const notes = [
    ...(aboutContrast ? contrastNotes(ctx).filter(note => note.level !== 'info' || note.drug === METFORMIN) : []),
    ...ctx.allergies.filter(name => name !== NO_ALLERGY && !covered(name)).flatMap(name => allergyNotes(name, text)),
    ...renalNotes(ctx, text).filter(note => !covered(note.drug)),
    ...liverNotes(ctx, text),
    ...pregnancyNotes(ctx, text),
  ];
  const distinct = notes.filter(
    (note, index) => notes.findIndex(({ drug, text }) => drug === note.drug && text === note.text) === index,
  );
  return [...gravestFirst(distinct), ...weightDoses(answer, ctx.weight)];
}
