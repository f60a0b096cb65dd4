/** The keys of all tools in the order of the catalogue. Lists keep this order, and so do equally good search hits. */
export const CATALOGUE_ORDER: readonly string[] = `
  egfr crcl opioid_equiv benzo_equiv vanco_dose apap_safety amino_dose renal_adjust qtc_risk preg_med peds_code
  tdm_targets hepatic_adjust ddi_keypoints warfarin_inr heparin_ufh electrolyte_replace periop_bridge insulin_periop
  steroid_stress tls_prophylaxis pn_formula fluid_rate antidote_ref reversal_agents abx_spectrum abx_renal pkpd_dosing
  abg_interpret anemia_workup lft_pattern tft_pattern coag_interpret cardiac_markers inflam_markers effusion_interpret
  urine_interpret wbc_diff iron_studies lipid_panel glucose_a1c tumor_markers lactate_interpret pancreatic_enzymes
  lab_reference thrombocytopenia hemolysis calcium_pth infusion_rate bsa corr_ca anion_gap map child_pugh meld gcs
  curb65 qsofa qtc fena ibw osm wells_dvt wells_pe crl_ga apgar corr_na winter perc heart timi bisap maint_fluid
  parkland bishop meld_na abcd2 centor news2 sofa gbs fib4 apri maddrey geneva padua alvarado sirs nihss mrs spesi
  rockall imrie apfel aa_gradient feurea eag tsat killip ciwa ascvd china_par afib_anticoag ckd_kdigo pe_pathway
  vte_padua ascvd_ldl_target vte_caprini tirads fleischner t2dm_path stroke_thrombolysis gout_ult transfusion hf_gdmt
  asthma_gina hbv_antiviral htn_init osteoporosis sepsis_bundle cap_disposition hypothyroid dka_hhs stroke_secondary
  hyperkalemia stroke_thrombectomy hyperthyroid aecopd ugib acs_antithrombotic acute_pancreatitis aki_kdigo
  afib_rate_rhythm thyroid_storm status_epilepticus htn_emergency acute_cholangitis anaphylaxis hcv_treatment
  pe_treatment ckd_anemia asthma_exacerbation acute_hf vte_duration tb_treatment anticoag_reversal acute_cholecystitis
  tetanus_prophylaxis bacterial_meningitis hyponatremia afib_cardioversion hypercalcemia opioid_overdose dvt_pathway
  dkd hypertriglyceridemia co_poisoning rhabdomyolysis transfusion_reaction hypoglycemia ich_management cdi
  sbp_peritonitis sah_management cvst bi_rads li_rads pi_rads lung_rads bi_rads_us o_rads bosniak recist11 schizas_lss
  szary_pevd spine_grading adrenal_washout dlp_effdose bi_rads_mammo c_rads ni_rads vi_rads cad_rads cervical_figo
  ovarian_figo gtn_score rmi_adnexal sedlis endometrial_figo vulvar_figo asccp_2019 gtn_figo_stage mayo_endometrial
  querleu_morrow suidan_score fagotti_score roma_index performance_status ards_vent icu_glucose rsbi cam_icu cpot
  stress_ulcer sbt crrt_indication vasopressor iah_acs fluid_responsiveness silverman downes nrp sarnat bell_nec
  rop_screen ballard neonatal_hypoglycemia nips pipp neonatal_bili eos_kaiser pews peds_gcs holliday_segar peds_sepsis
  peds_dka pals_brady pals_tachy pram ett_size rule_of_nines atls_shock ariscat abc_mtp mpi rts bcvi absi rbaux
  burn_sepsis ctsi tg18_cholecystitis aast_spleen apfel_ponv nutric refeeding aast_liver pelvic_fracture
  inhalation_injury tash acs_nsqip gupta_mica gupta_resp scai_shock forrester heart_score duke_ie grace ttm
  mcs_indication vt_vf tamponade ph_crisis euroscore2 acls_brady stable_vt post_arrest_neuro acute_pericarditis
  cardshock cpp light_criteria brain_death herniation tbi_mgmt pres smart_cop hacor hemoptysis pneumothorax
  glasgow_blatchford west_haven pitt_bacteremia cha2ds2vasc hasbled shock_index rcri pf_ratio lights isth_dic fourts
  anc retic_index ich_score hunt_hess homa_ir free_water_deficit efw_hadlock fetal_biometry fetal_measure_ref rass
  peds_weight peds_dose peds_dehydration corrected_age canadian_ct_head nexus_cspine ottawa_ankle crb65 rox
  urine_anion_gap adrogue_madias nafld_fibrosis nyha adjusted_bw bmi ecog kps mascc das28 cfs must asa_ps stopbang
  kdigo_aki sokolow_cornell mentzer tyg modified_fisher cows truelove_witts aims65 gahs add_rs upcr fourat charlson
  cdai iron_deficit tidal_volume delta_ratio mcisaac duke_treadmill cairo_bishop lrinec saag steroid_equiv meld3
  schwartz khorana mmrc sarc_f cpis ottawa_sah caprini westley_croup surgical_apgar corrected_phenytoin
  lactate_clearance mme csf_wbc dapt sgarbossa crusade psi apache2 mews ranson kings burch pecarn auditc ttkg
  timi_stemi pesi smartcop bode decaf lille hbi pmayo ldl_calc nlr hscore fast_ed albi ipi cisne h2fpef mehran
  qtc_multi braden morse quicki abc2 fepo4 gold_abe berlin_ards gold_grade flipi spetzler_martin ca_phos hco3_deficit
  milan oxygenation_index pas_appendicitis sokal wfns meld_xi pack_years whr corr_ag gcs_p fick_co cao2 ottawa_knee
  sf_syncope basdai mod_shock_index edacs canadian_cspine na_deficit acid_base_comp rate_pressure ebv mabl gir
  insulin_dose lbm do2 pulse_pressure forrest mallampati homa_beta fai mgps pni sii castelli tg_hdl teichholz svr
  four_score pulmonary_nodule_manager breast_nodule_manager prostate_nodule_manager phases_aneurysm elapss_aneurysm
  carotid_stenosis_nascet wasid_stenosis carotid_plaque_vuln chinese_small_aneurysm rosier cam canadian_syncope gad7
  orbit atria stone feverpain lams phq2 karnofsky pas cat_copd act_asthma kocher mri_myelin plasmic mini_cog adrop
  hestia bova cdai_ra epworth improve_vte improve_bleed boey findrisc aldrete cage chads2 marburg bristol wexner
  brain_myelination lab_interpreter fetal_brain_dev syndrome_matcher nm_decay nm_activity_convert nm_pediatric_dose
  nm_suv nm_i131_release nm_mo99_breakthrough nm_i131_therapy_dose nm_lu177_activity nm_renal_split nm_renal_relative
  nm_diuretic_renogram nm_thyroid_uptake nm_thyroid_volume nm_radiation_exposure nm_breastfeeding_interrupt
  nm_pregnancy_fetal_dose nm_pet_glucose nm_vq_pioped nm_bone_scan_timing chemo_calvert chemo_bsa_dose
  chemo_dose_reduce chemo_weight_select chemo_carbo_auc_from_dose chemo_anc_platelets chemo_fn_pathway
  chemo_antiemetic_risk chemo_extravasation chemo_mtx_rescue chemo_gcsf_timing friedewald na_corr_glucose peld
  due_date harris_benedict iss pefr_pred new_orleans_head pittsburgh_knee puqe oakland age_adjusted_ddimer hints
  aspects phq9 brugada_vt villalta pedis slicc_sle caspar acr_eular_ra vbac_flamm nexus_head nexus_chest chalice esus
  ottawa_copd nas acr_eular_gout acr_eular_pmr sledai_2k asrs_v1_1 michigan_picc action_icu cart go_far finnegan wat1
  capd_peds smast_g acr_eular_sjogren air_score framingham_cvd saps2 impact_tbi catch hemorr2hages riete func hat
  pen_fast sedan mayo_uc jones egsys sulf_fast boston_syncope fast_exam dka_mpm arc_hbr abbey_pain score2 aap_ped_htn
  leiden_ua denver_hiv four_peps years rose flacc marshall pasi ccs_angina alt70 atlas_cdiff bap65 barthel brue abic
  cardiac_power bun_cr_ratio lemon ripasa fisher vis age_ddimer heart_pathway wellens gad2 phq4 wong_baker psofa
  crs_grade riker_sas siriraj hellp sdai asas_axial asdas sipa icdsc bps oesil dapsa dragon age_shock_index
  asas_peripheral basfi avpu ped_trauma_score abcd3i span100 lapss cpss murray_lis dash_vte rcvs2 nexus_ped twist
  herdoo2 canadian_tia race van egri awol mulbsta scap icans vte_bleed simplified_geneva rope impede_vte fni pe_sard
  ace_score hark peg_scale katz_adl norton nrs2002 vasograde big_score fli rems lawton_iadl ad8 mifflin nri tug
  stanford_sss osm_gap vent_ratio evendo ukeld four_at amt10 gds15 berg_balance hsi blood_volume bri delta_gap feua
  schofield aua_si astral martin_hopkins thrive reach_b page_b iv_drip_rate alc femg forns lean_bw non_hdl
  tokyo_cholangitis fagerstrom sf_ratio kegfr mdrd fecl stool_osm_gap urine_pcr driving_pressure vd_vt plr amc lace
  dasi osi static_compliance airway_resistance potassium_deficit aec mlr sampson pvr cardiac_index stroke_volume
  o2_extraction hr_max qs_qt svri pvri tpg karvonen uacr egfr_cysc ca_p_product efwc corrected_wbc av_o2_diff tbw papi
  mets_ir cpep_ratio do2i vo2 chloride_deficit tmp_gfr feca aip remnant_chol urine_osm_gap magnesium_deficit lvswi
  rvswi svi mpap kt_v urr ch2o cosm dynamic_compliance nitrogen_balance aa_ratio r_factor fek mechanical_power
  coronary_perfusion cvo2 phosphate_deficit npcr std_ktv gmi uf_rate kru time_constant bicarb_space base_excess
  henderson expected_pao2 ivc_ci ppv cuff_leak na_corr_rate lips improvedd chads65 pawss clif_c_aclf svv expected_pco2
  rvsp modified_sgarbossa roth same_tt2r2 clif_c_ad rifle akin graeb jaam_dic msofa ava mva padss bromage bcam lods
  newsom pecarn_cspine vanco_auc thyromental cormack sic reveal_lite wpss ipss_r hasford eutos pts hfa_peff scorad
  mctsi clif_of ramsay lund_browder easi binet rai tisdale slics rfm midas sins elts psadt acef subtle_stemi hope
  rebound_bili esc hct_ci cts6 pons gelf cheops npass renal_nephrometry pediatric_trauma pars scorten imdc carg_tt
  bclc painad ohfrs aub_has2 ceap wagner_dfu dipss crafft gillmore bard cns_ipi damico dsi drip janssens_gout thakar
  asthma_api helps2b dast10 dutch_fh cci_plt adhere chip doac_score dhaka baws tlics regiscar resp save duke_iscvid
  adapt paradise interchest promise ausdrisk galad lung_nodule_risk nodule_vdt lesion_followup_compare
  enhancement_washout liver_spleen_ct flr_ratio psa_density aast_kidney o_rads_mri breast_multimodal_birads adc_calc
  t2_relaxometry fetal_mri_lung lung_nodule_report rectal_mri_report prostate_mri_report cobb_scoliosis
  spinopelvic_alignment spondylolisthesis_slip vertebral_fracture_genant spinal_canal_stenosis craniocervical_measures
  shoulder_rc_measures glenoid_bone_loss hip_fai_dysplasia graf_hip_us hip_migration_index patellofemoral_measures
  lower_limb_alignment hallux_valgus flatfoot_measures calcaneus_bohler distal_radius_wrist bmd_dxa_qct
`
  .trim()
  .split(/\s+/);
