import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { roundDose } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/** Biphasic. */
const ADULT_SHOCK_J = 200;

const pedsCode: ClinicalTool = {
  key: 'peds_code',
  name: '儿童急救剂量卡',
  short: '儿童急救',
  icon: '🚑',
  group: '用药安全',
  desc: '按体重一键给出 PALS 儿童急救常用药与电治疗剂量(肾上腺素/胺碘酮/腺苷/阿托品/除颤/液体等)。',
  inputs: [number('weight', '体重', { unit: 'kg' })],
  compute(v) {
    const w = num(v.weight);
    if (!(w > 0)) return { error: '请填写体重(kg)' };

    const perKg = (amount: number, step = 1, max = Infinity) => roundDose(Math.min(amount * w, max), step, w);
    const shock = (joules: number, step = 1) => perKg(joules, step, ADULT_SHOCK_J);
    const atropine = Math.max(0.1, perKg(0.02, 0.01, 0.5));

    return {
      primary: {
        label: '肾上腺素 IV/IO(骤停/心动过缓)',
        value: `${perKg(0.01, 0.01, 1)} mg（${perKg(0.1, 0.1, 10)} mL 1:10000）`,
        unit: 'q3–5min',
      },
      level: 'info',
      lines: [
        line('肾上腺素 1:1000(过敏 IM)', `${perKg(0.01, 0.01, 0.5)} mg IM，可 q5–15min`),
        line('胺碘酮(VF/pVT)', `${perKg(5, 1, 300)} mg IV/IO 弹丸，可重复×2`),
        line('利多卡因', `${perKg(1)} mg IV/IO`),
        line('腺苷(SVT)', `${perKg(0.1, 0.1, 6)} → ${perKg(0.2, 0.1, 12)} mg 快推+冲管`),
        line('阿托品(心动过缓)', `${atropine} mg IV/IO(min0.1/max0.5)，可重复1次`),
        line('除颤', `${shock(2)} J → ${shock(4)} J(后续>4，≤10 J/kg)；不超过成人能量（双相波 ${ADULT_SHOCK_J} J）`),
        line('同步电复律', `${shock(0.5, 0.1)}–${shock(1)} J → ${shock(2)} J`),
        line('等张液推注', `${perKg(20)} mL(NS/LR，可至 60mL/kg；心源性/DKA 用 10mL/kg)`),
        line('葡萄糖', `${perKg(0.5, 0.1)}–${perKg(1)} g(D10 5–10 mL/kg)`),
        line('纳洛酮', `${perKg(0.1, 0.01, 2)} mg IV/IM/IO`),
        line('碳酸氢钠', `${perKg(1)} mEq IV(1 mmol/kg)`),
        line('硫酸镁(TdP/哮喘)', `${perKg(25, 1, 2000)}–${perKg(50, 1, 2000)} mg，15–30min`),
        line('氯化钙', `${perKg(20)} mg IV(高钾/低钙/CCB中毒)`),
      ],
      interpret:
        '按 AHA 指南 PALS 体重法：肾上腺素用于骤停或心动过缓，IV/IO 0.01 mg/kg（1:10000 溶液 0.1 mL/kg），单次 ≤1 mg，每 3–5 分钟一次；气管内给药 0.1 mg/kg（1:1000）。胺碘酮 5 mg/kg（≤300 mg）弹丸，可重复 2 次。腺苷首剂 0.1 mg/kg（≤6 mg），再次 0.2 mg/kg（≤12 mg）。阿托品 0.02 mg/kg（单次 0.1–0.5 mg）。除颤首次 2 J/kg，再次 4 J/kg。液体 20 mL/kg；心源性休克、DKA 与新生儿用 10 mL/kg 并谨慎评估。⚠ 本卡为快速参考，不替代抢救流程与核对：给药前复述药名与剂量，高质量 CPR 优先，尽量实测体重或用身长体重尺估算；体重接近成人者，剂量与电击能量不超过成人量。剂量以本院方案与最新 PALS 指南核对。',
    };
  },
  note: 'PALS 体重法儿童急救剂量(AHA 指南)；快速参考、不替代抢救流程与双人核对，剂量与本院方案核对，供执业医师参考。',
};

export const PAEDIATRIC_RESUSCITATION: readonly ClinicalTool[] = [pedsCode];
