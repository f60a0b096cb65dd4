/** The keys of each department's guideline tools. Departments and tools are shown in this order. */
const TOOLS_BY_DEPARTMENT = {
  心血管: `
    afib_anticoag ascvd_ldl_target hf_gdmt htn_init acs_antithrombotic afib_rate_rhythm htn_emergency acute_hf
    afib_cardioversion`,
  呼吸: 'pe_pathway asthma_gina cap_disposition',
  神经: 'stroke_secondary bacterial_meningitis abcd2',
  内分泌代谢: `
    t2dm_path osteoporosis hypothyroid dka_hhs hyperthyroid gout_ult thyroid_storm hypercalcemia
    hypertriglyceridemia hypoglycemia`,
  消化: 'ugib acute_pancreatitis acute_cholangitis acute_cholecystitis sbp_peritonitis',
  肾脏: 'ckd_kdigo ckd_anemia hyponatremia dkd',
  血栓栓塞: 'vte_padua vte_caprini pe_treatment vte_duration dvt_pathway',
  急诊重症: 'anaphylaxis tetanus_prophylaxis opioid_overdose co_poisoning',
  重症医学科: `
    sepsis_bundle transfusion anticoag_reversal transfusion_reaction ards_vent icu_glucose rsbi cam_icu cpot
    stress_ulcer sbt vasopressor iah_acs fluid_responsiveness apache2`,
  '新生儿重症(NICU)': `
    silverman downes nrp sarnat bell_nec rop_screen ballard neonatal_hypoglycemia nips pipp neonatal_bili eos_kaiser`,
  '儿科重症(PICU)': `
    pews peds_gcs holliday_segar peds_sepsis peds_dka pals_brady pals_tachy pram ett_size westley_croup
    peds_dehydration peds_weight`,
  '外科重症(SICU)': `
    rule_of_nines atls_shock ariscat abc_mtp mpi parkland rcri surgical_apgar rts bcvi absi rbaux burn_sepsis
    aast_spleen apfel_ponv nutric refeeding aast_liver pelvic_fracture inhalation_injury tash acs_nsqip gupta_mica
    gupta_resp asa_ps`,
  '心脏重症(CICU)': `
    scai_shock forrester heart_score duke_ie grace killip timi timi_stemi add_rs acls_brady stable_vt
    post_arrest_neuro acute_pericarditis cardshock sgarbossa ttm mcs_indication vt_vf tamponade ph_crisis euroscore2`,
  '神经重症(NCCU)': `
    stroke_thrombolysis stroke_thrombectomy status_epilepticus ich_management sah_management cvst gcs gcs_p
    four_score hunt_hess wfns modified_fisher ich_score nihss spetzler_martin cpp brain_death herniation tbi_mgmt
    pres`,
  '呼吸重症(RICU)': `
    gold_abe aecopd asthma_exacerbation smart_cop hacor hemoptysis pneumothorax curb65 psi rox bode cpis pf_ratio
    berlin_ards light_criteria spesi`,
  '消化重症(GICU)': `
    ctsi tg18_cholecystitis rockall aims65 child_pugh meld meld_na ranson bisap maddrey glasgow_blatchford
    west_haven`,
  肾脏重症: 'hyperkalemia mehran aki_kdigo rhabdomyolysis crrt_indication fena',
  感染重症: 'qsofa sofa sirs mascc pitt_bacteremia',
  感染肝病: 'hbv_antiviral hcv_treatment tb_treatment cdi',
  影像: `
    tirads fleischner bi_rads li_rads pi_rads lung_rads o_rads bosniak bi_rads_us bi_rads_mammo dlp_effdose
    adrenal_washout spine_grading schizas_lss szary_pevd recist11 c_rads ni_rads vi_rads cad_rads
    pulmonary_nodule_manager breast_nodule_manager prostate_nodule_manager phases_aneurysm elapss_aneurysm
    carotid_stenosis_nascet wasid_stenosis carotid_plaque_vuln chinese_small_aneurysm brain_myelination
    lung_nodule_risk nodule_vdt lesion_followup_compare enhancement_washout liver_spleen_ct flr_ratio psa_density
    aast_kidney o_rads_mri breast_multimodal_birads adc_calc t2_relaxometry fetal_mri_lung lung_nodule_report
    rectal_mri_report prostate_mri_report`,
  骨肌影像: `
    cobb_scoliosis spinopelvic_alignment spondylolisthesis_slip vertebral_fracture_genant spinal_canal_stenosis
    craniocervical_measures shoulder_rc_measures glenoid_bone_loss hip_fai_dysplasia graf_hip_us hip_migration_index
    patellofemoral_measures lower_limb_alignment hallux_valgus flatfoot_measures calcaneus_bohler
    distal_radius_wrist bmd_dxa_qct`,
  妇科肿瘤: `
    cervical_figo ovarian_figo gtn_score rmi_adnexal sedlis endometrial_figo vulvar_figo asccp_2019 gtn_figo_stage
    mayo_endometrial querleu_morrow suidan_score fagotti_score roma_index performance_status`,
};

export const GUIDELINE_DEPT_ORDER: readonly string[] = Object.keys(TOOLS_BY_DEPARTMENT);

export const GUIDELINE_DEPTS: ReadonlyMap<string, string> = new Map(
  Object.entries(TOOLS_BY_DEPARTMENT).flatMap(([department, keys]) =>
    keys
      .trim()
      .split(/\s+/)
      .map(key => [key, department] as const),
  ),
);

export function getGuidelineDept(key: string): string {
  return GUIDELINE_DEPTS.get(key) ?? '其他';
}
