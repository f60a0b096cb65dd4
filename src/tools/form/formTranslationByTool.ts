import { ABDOMEN_TEXTS } from '#/tools/form/toolTexts/abdomen';
import { CRITICAL_CARE_TEXTS } from '#/tools/form/toolTexts/criticalCare';
import { ELDERLY_TEXTS } from '#/tools/form/toolTexts/elderly';
import { EMERGENCY_TEXTS } from '#/tools/form/toolTexts/emergency';
import { HEART_AND_VESSELS_TEXTS } from '#/tools/form/toolTexts/heartAndVessels';
import { INFECTION_TEXTS } from '#/tools/form/toolTexts/infection';
import { NERVES_TEXTS } from '#/tools/form/toolTexts/nerves';
import { RHEUMATOLOGY_AND_SKIN_TEXTS } from '#/tools/form/toolTexts/rheumatologyAndSkin';
import { WOMEN_AND_CHILDREN_TEXTS } from '#/tools/form/toolTexts/womenAndChildren';

/** Translations for single tools, by tool key. They replace the translations of the common table, or add to them. */
export const EN_TO_ZH_BY_TOOL: ReadonlyMap<string, ReadonlyMap<string, string>> = new Map(
  Object.entries({
    ...ABDOMEN_TEXTS,
    ...CRITICAL_CARE_TEXTS,
    ...ELDERLY_TEXTS,
    ...EMERGENCY_TEXTS,
    ...HEART_AND_VESSELS_TEXTS,
    ...INFECTION_TEXTS,
    ...NERVES_TEXTS,
    ...RHEUMATOLOGY_AND_SKIN_TEXTS,
    ...WOMEN_AND_CHILDREN_TEXTS,
    expected_pco2: { Disorder: '酸碱紊乱类型' },
    sins: { Location: '病灶位置' },
    slics: { Morphology: '损伤形态' },
    cheops: { Touch: '触摸伤口', 'Positive (0)': '积极言语（0）', 'Neutral (1)': '放松（1）' },
    tisdale: { 'One (+3)': '1 种（+3）', '≥2 (+6)': '≥2 种（+6）' },
    scorten: { 'Detached / compromised BSA >10%': '表皮剥脱/受累体表面积 >10%' },
    chip: { 'Major: age ≥60 y': '主要：年龄 ≥60 岁' },
    rifle: { 'Normal / not used': '正常 / 不按尿量分级' },
    akin: { 'Normal / not used': '正常 / 不按尿量分级' },
    pediatric_trauma: { Wounds: '皮肤伤口' },
  }).map(([tool, texts]) => [tool, new Map(Object.entries(texts))]),
);
