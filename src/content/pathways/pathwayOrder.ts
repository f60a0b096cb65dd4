/** Every pathway key in table order: every list of pathways follows it. */
export const PATHWAY_ORDER: readonly string[] = `
  pe_dx hyperk cap_dispo af_anticoag dka ugib sepsis_h1 stroke status_epi stemi ahf febrile_sz ped_dehydration
  anaphylaxis asthma_ex aecopd acute_panc meningitis htn_emergency nste_acs svt aki hyponatremia thyroid_storm
  adrenal_crisis apap_tox tia_abcd2 sah hypoglycemia hypokalemia cholangitis dvt_dx co_poison opioid_od
  organophosphate rabies_pep pneumothorax hhs aortic_dissection heat_stroke mesenteric_ischemia paraquat hypercalcemia
  tetanus_ppx ct_head eclampsia pph afe bronchiolitis croup kawasaki appendicitis bowel_obstruction cholecystitis
  benzo_od alcohol_tox ich hypernatremia rhabdomyolysis febrile_neutropenia nec_fasc ectopic testicular_torsion aacg
  salicylate_tox bradycardia vt_wct acute_limb_ischemia pe_mgmt sbp tls ie_dx tca_tox ccb_bb_tox snakebite
  cauda_equina dig_tox serotonin_syn nms etoh_withdrawal gbs myxedema dic compartment_syndrome hepatic_enceph
  pyelonephritis tamponade ttp hit malaria altitude_illness ovarian_torsion abruption crao lithium_tox alf
  variceal_bleed toxic_alcohol septic_arthritis syncope vertigo mscc hemoptysis ped_dka neonatal_jaundice pericarditis
  aaa_rupture myasthenic_crisis wernicke hypothermia iron_tox methemoglobinemia hsv_encephalitis pleural_effusion
  pheo_crisis amatoxin cardiac_arrest cvst ards diverticulitis refeeding sympathomimetic pid epistaxis cspine caustic
  cardiogenic_shock epiglottitis intussusception tss cyanide_tox anticholinergic_tox transfusion_reaction
  preterm_labor boerhaave spinal_epidural_abscess giant_cell_arteritis last_tox renal_colic toxic_megacolon priapism
  pituitary_apoplexy electrical_injury drowning isoniazid_tox c_diff hellp_syndrome fournier_gangrene sigmoid_volvulus
  button_battery peritonsillar_abscess acute_urinary_retention major_burn orbital_cellulitis chemical_eye_burn
  acpo_ogilvie`
  .trim()
  .split(/\s+/);
