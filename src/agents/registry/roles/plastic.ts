/*
 * Describes the plastic surgery and burns agent as plain data, typed so that a missing required
 * field fails type checking.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * 'burn' and 'wound' are keys in both lists: 'burn' is labelled 烧伤科 as a department and 烧伤 as a
 * direction.
 */
export const plastic: RoleSpec = {
  id: 'plastic',
  name: '整形与烧伤科',
  group: '外科',
  depts: '整形外科 · 烧伤科 · 创面修复',
  audience: '整形与烧伤科医生',
  icon: 'bandage-outline',
  tagline: '烧伤、慢性创面、皮瓣、颅颌面、乳房再造、美容与瘢痕，带着面积和深度问补液和修复',
  host: 'emergency',
  bedside: true,
  deptsOpt: [
    ['burn', '烧伤科'],
    ['plastic', '整形外科'],
    ['wound', '创面修复'],
  ],
  subs: [
    ['burn', '烧伤', '烧伤面积 30%、体重 70 kg，首个 24 小时补液怎么算？'],
    ['wound', '创面修复', '糖尿病足溃疡 Wagner 3 级，先清创还是先通血管？'],
    ['flap', '显微修复重建', '游离皮瓣术后 12 小时发紫，多久内要探查？'],
    ['cmf', '颅颌面外科', '下颌骨骨折咬合错乱，伤后几天内切开复位？'],
    ['breast_recon', '乳房整形与再造', '乳腺癌术后要放疗，即刻再造还是延期再造？'],
    ['aesthetic', '美容整形', '玻尿酸注射后局部发白剧痛，透明质酸酶怎么用？'],
    ['scar', '瘢痕与激光', '瘢痕疙瘩切除后多久开始放疗，还要打曲安奈德吗？'],
  ],
  placeholder: '例如：60 kg，烧伤面积 35%，伤后 2 小时，前 8 小时补多少液？',
};
