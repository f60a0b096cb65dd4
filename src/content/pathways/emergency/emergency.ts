/*
 * Joins the subject arrays into one list in a fixed display sequence. The trees are first indexed
 * by key, then the key list is walked and each key is swapped for its tree, so position comes from
 * that list and not from the subject arrays. All of this runs once, when the module loads. A new
 * tree therefore needs two edits: its entry in a subject array and its key in the list.
 */
import { bloodAndHormones } from '#/content/pathways/emergency/bloodAndHormones';
import { digestive } from '#/content/pathways/emergency/digestive';
import { drugToxicity } from '#/content/pathways/emergency/drugToxicity';
import { eyesAndThroat } from '#/content/pathways/emergency/eyesAndThroat';
import { heartAndLungs } from '#/content/pathways/emergency/heartAndLungs';
import { infectionAndUrology } from '#/content/pathways/emergency/infectionAndUrology';
import { injuryAndEnvironment } from '#/content/pathways/emergency/injuryAndEnvironment';
import { neurology } from '#/content/pathways/emergency/neurology';
import { poisons } from '#/content/pathways/emergency/poisons';
import { womenAndChildren } from '#/content/pathways/emergency/womenAndChildren';
import type { Pathway } from '#/content/pathways/types';

/**
 * Keys must be unique across all ten arrays, because a later tree with the same key silently
 * replaces the earlier one in the Map. flat() removes one level of nesting, enough to turn the
 * arrays into a single run of trees.
 */
const trees = new Map(
  [
    drugToxicity,
    poisons,
    neurology,
    heartAndLungs,
    digestive,
    bloodAndHormones,
    infectionAndUrology,
    womenAndChildren,
    eyesAndThroat,
    injuryAndEnvironment,
  ]
    .flat()
    .map(tree => [tree.key, tree]),
);

// The files group the trees by subject; lists show them in this order.
const order =
  `dig_tox serotonin_syn nms etoh_withdrawal gbs myxedema dic compartment_syndrome hepatic_enceph pyelonephritis
  tamponade ttp hit malaria altitude_illness ovarian_torsion abruption crao lithium_tox alf
  variceal_bleed toxic_alcohol septic_arthritis syncope vertigo mscc hemoptysis ped_dka neonatal_jaundice pericarditis
  aaa_rupture myasthenic_crisis wernicke hypothermia iron_tox methemoglobinemia hsv_encephalitis pleural_effusion pheo_crisis amatoxin
  cardiac_arrest cvst ards diverticulitis refeeding sympathomimetic pid epistaxis cspine caustic
  cardiogenic_shock epiglottitis intussusception tss cyanide_tox anticholinergic_tox transfusion_reaction preterm_labor boerhaave spinal_epidural_abscess
  giant_cell_arteritis last_tox renal_colic toxic_megacolon priapism pituitary_apoplexy electrical_injury drowning isoniazid_tox c_diff
  hellp_syndrome fournier_gangrene sigmoid_volvulus button_battery peritonsillar_abscess acute_urinary_retention major_burn orbital_cellulitis chemical_eye_burn acpo_ogilvie`.split(
    /\s+/,
  );

/**
 * The ! only quiets the type checker. A key with no matching tree puts undefined in the list, a
 * tree whose key is absent from the order never appears, and a key listed twice yields the same
 * object twice.
 */
export const emergencyPathways: readonly Pathway[] = order.map(key => trees.get(key)!);
