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
  acpo_ogilvie
  orads_us orads_mri pmb_endometrium cervical_ca_mri endometrial_ca_mri adenomyosis_img fibroid_sarcoma
  die_endometriosis mullerian_anomaly placenta_accreta gtd_molar pcom_us toa_img endometrial_polyp ovarian_ca_staging
  csp_img cesarean_niche hydrosalpinx_img adnexal_torsion_img retained_poc uterine_avm ohss_img vulvar_vaginal_mri
  pelvic_congestion early_pregnancy_viability ectopic_us asherman_img hsg_tubal gtn_staging cervical_length
  ovarian_vein_thrombosis fetal_ventriculomegaly fetal_cc_agenesis fetal_posterior_fossa fetal_cdh fetal_cpam
  fetal_spina_bifida pelvic_floor_mri fetal_cmv fetal_sacrococcygeal_teratoma fetal_neck_mass_exit
  fetal_holoprosencephaly fetal_lung_sequestration fetal_luto fetal_hydrops ttts fetal_abdominal_wall fetal_chaos
  fetal_pleural_effusion fetal_vein_of_galen fetal_cortical_malformation fetal_microcephaly fetal_aqueductal_stenosis
  fetal_brain_hemorrhage fetal_encephalocele fetal_tuberous_sclerosis fetal_abdominal_cyst fetal_gi_obstruction
  fetal_esophageal_atresia fetal_renal_anomaly fetal_skeletal_dysplasia fetal_arachnoid_cyst fetal_hydronephrosis
  fetal_suprarenal_mass fetal_fgr fetal_anemia taps trap fetal_goiter`
  .trim()
  .split(/\s+/);
