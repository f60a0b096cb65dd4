import type { DoseNote, SafetyContext } from '#/agents/client/records';
import { ctxEmpty } from '#/bedside/safety/safetyContext';
import { allergyNotes } from './allergyNotes';
import { contrastNotes, GADOLINIUM, IODINE, METFORMIN } from './contrastNotes';
import { gravestFirst, localNote } from './doseNotes';
import { LIVER_RULES } from './liverRules';
import { LACTATION_RULES, PREG_RULES } from './pregnancyRules';
import { RENAL_RULES, type RenalFinding } from './renalRules';
import { weightDoses } from './weightDoses/weightDoses';

const CONTRAST_STUDY = /增强|对比剂|造影|CTA|CTPA|MRA|钆|DSA|泛影葡胺|碘[海克帕普佛]/;

const organNote = (drug: string, finding: string) =>
  localNote(/禁用|避免|不推荐|暂停|停用/.test(finding) ? 'danger' : 'warn', drug, finding);

function renalNotes({ egfr = Infinity, crcl = egfr, renal }: SafetyContext, text: string): DoseNote[] {
  const holds = ({ egfrBelow = 0, clearanceBelow = 0, states }: RenalFinding) =>
    egfr < egfrBelow || crcl < clearanceBelow || (renal && states?.includes(renal));
  return RENAL_RULES.flatMap(({ label, mentions, findings }) => {
    const notes = mentions.test(text) ? findings.filter(holds).map(finding => organNote(label, finding.text)) : [];
    // "Reduce the dose" must not be all that is said of a drug that an acute injury stops.
    return notes.filter((note, index) => index === 0 || (note.level === 'danger' && notes[0]!.level !== 'danger'));
  });
}

/** Without an eGFR no renal rule can hold, and their silence must not read as an all-clear. */
function uncheckedRenalNotes({ cr, egfr, renal }: SafetyContext, text: string): DoseNote[] {
  if (!cr || egfr !== undefined || renal) return [];
  const drugs = RENAL_RULES.filter(rule => rule.mentions.test(text)).map(rule => rule.label);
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
    ...ctx.allergies.flatMap(entry => allergyNotes(entry, text, covered)),
    ...renalNotes(ctx, text).filter(note => !covered(note.drug)),
    ...uncheckedRenalNotes(ctx, text),
    ...liverNotes(ctx, text),
    ...pregnancyNotes(ctx, text),
  ];
  const distinct = notes.filter(
    (note, index) => notes.findIndex(({ drug, text }) => drug === note.drug && text === note.text) === index,
  );
  return [...gravestFirst(distinct), ...weightDoses(answer, ctx.weight, ctx.age)];
}
