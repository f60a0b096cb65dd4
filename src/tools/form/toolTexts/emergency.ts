const REACTION_HISTORY = {
  'Five years or less since reaction (or unknown timing)': '反应发生在 5 年以内（或时间不详）',
  'No — >5 y ago (0)': '否 — 已超过 5 年（0）',
  'Yes / unknown (2)': '是 / 不详（2）',
  'Anaphylaxis / angioedema OR severe cutaneous adverse reaction (SCAR)':
    '严重过敏反应或血管性水肿，或严重皮肤不良反应（SCAR）',
  'Treatment required for the reaction (or unknown)': '该次反应需要治疗（或不详）',
  'Yes / unknown (1)': '是 / 不详（1）',
};

export const EMERGENCY_TEXTS = {
  nexus_head: {
    'Age ≥ 65 years': '年龄 ≥65 岁',
    'Evidence of significant skull fracture': '有明显颅骨骨折的征象',
    'Scalp hematoma': '头皮血肿',
    'Neurologic deficit': '神经功能缺损',
    'Altered level of alertness': '警觉水平改变',
    'Abnormal behavior': '行为异常',
    Coagulopathy: '凝血功能障碍（含服用抗凝药）',
    'Persistent / recurrent vomiting (>1 episode)': '持续或反复呕吐（>1 次）',
  },
  nexus_chest: {
    'Age > 60 years': '年龄 >60 岁',
    'Rapid deceleration (fall >20 ft / 6 m or MVC >40 mph / 64 km/h)': '急剧减速伤（坠落 >6 m，或车祸时车速 >64 km/h）',
    'Chest pain': '胸痛',
    Intoxication: '酒精或药物中毒',
    'Abnormal alertness / mental status': '警觉性或意识状态异常',
    'Distracting painful injury': '有分散注意力的疼痛性损伤',
    'Tenderness to chest-wall palpation': '胸壁压痛',
  },
  chalice: {
    'Witnessed LOC > 5 minutes': '有人目击的意识丧失 >5 分钟',
    'Amnesia > 5 minutes': '遗忘 >5 分钟',
    'Abnormal drowsiness': '异常嗜睡',
    '≥ 3 post-traumatic vomits': '伤后呕吐 ≥3 次',
    'Suspicion of non-accidental injury': '怀疑非意外伤害（虐待）',
    'Post-traumatic seizure (no prior epilepsy)': '伤后癫痫发作（既往无癫痫）',
    'GCS < 14 (< 15 if age < 1 year)': 'GCS <14（不满 1 岁者 <15）',
    'Suspicion of penetrating injury, depressed skull fracture or tense fontanelle':
      '怀疑穿透伤、凹陷性颅骨骨折，或囟门张力增高',
    'Signs of basal skull fracture': '颅底骨折征象',
    'Focal neurologic deficit': '局灶性神经功能缺损',
    'Bruise / swelling / laceration > 5 cm (age < 1 year)': '瘀斑、肿胀或裂伤 >5 cm（不满 1 岁者）',
    'High-risk mechanism (RTC >40 mph, fall >3 m, or high-speed projectile)':
      '高危致伤机制（车祸时车速 >64 km/h、坠落 >3 m 或高速物体击伤）',
  },
  catch: {
    'High: GCS < 15 at 2 h after injury': '高危：伤后 2 小时 GCS <15',
    'Yes — high risk': '是 — 高危',
    'High: Suspected open or depressed skull fracture': '高危：怀疑开放性或凹陷性颅骨骨折',
    'High: History of worsening headache': '高危：头痛进行性加重',
    'High: Irritability on examination': '高危：查体时易激惹',
    'Medium: Any sign of basal skull fracture': '中危：有任何颅底骨折征象',
    'Yes — medium risk': '是 — 中危',
    'Medium: Large boggy scalp hematoma': '中危：大而松软的头皮血肿',
    'Medium: Dangerous mechanism (MVC; fall ≥3 ft / 5 stairs; fall from bicycle without helmet)':
      '中危：危险致伤机制（机动车事故；自 ≥0.9 m 或 5 级台阶坠落；未戴头盔骑自行车摔倒）',
    'CATCH2 add-on: ≥ 4 discrete vomiting episodes': 'CATCH2 附加项：呕吐 ≥4 次（各自独立）',
    'Yes — CATCH2 medium': '是 — CATCH2 中危',
  },
  fast_exam: {
    'Right upper quadrant (Morison / perihepatic) — free fluid': '右上腹（肝肾隐窝 / 肝周）— 游离液体',
    'Left upper quadrant (perisplenic) — free fluid': '左上腹（脾周）— 游离液体',
    'Pelvis (pouch of Douglas / rectovesical) — free fluid': '盆腔（直肠子宫陷凹 / 直肠膀胱陷凹）— 游离液体',
    'Subxiphoid / parasternal — pericardial effusion': '剑突下 / 胸骨旁 — 心包积液',
    'eFAST: Right pleural (lung slide / hemothorax view)': 'eFAST：右侧胸腔（肺滑动消失 / 血胸）',
    'Negative / not done (0)': '阴性 / 未查（0）',
    'eFAST: Left pleural (lung slide / hemothorax view)': 'eFAST：左侧胸腔（肺滑动消失 / 血胸）',
  },
  egsys: {
    'Palpitations preceding syncope': '晕厥前心悸',
    'Heart disease and/or abnormal ECG': '有心脏病和/或心电图异常',
    'Syncope during effort': '劳力性晕厥',
    'Syncope while supine': '仰卧位晕厥',
    'Autonomic prodromes (nausea/vomiting)': '自主神经前驱症状（恶心、呕吐）',
    'Predisposing / precipitating factors present': '存在易感因素或诱因',
  },
  boston_syncope: {
    'Signs/symptoms of acute coronary syndrome': '有急性冠脉综合征的症状或体征',
    'Signs of conduction disease': '有传导系统疾病的征象',
    'Worrisome cardiac history (CAD, HF, low EF, etc.)': '需警惕的心脏病史（冠心病、心衰、射血分数低等）',
    'Valvular disease (history or exam)': '瓣膜病（病史或查体）',
    'Family history of sudden death': '猝死家族史',
    'Persistent abnormal vital signs in ED': '急诊期间生命体征持续异常',
    'Volume depletion (e.g. GI bleed, Hct <30, uncorrected dehydration)':
      '容量不足（如消化道出血、红细胞压积 <30%、脱水未纠正）',
    'Primary CNS event': '原发性中枢神经系统事件',
  },
  // The first letters must spell BRACES. Some are wrong in the English form, so the translation corrects them.
  rose: {
    'B — BNP ≥ 300 pg/mL': 'B — BNP 升高 ≥300 pg/mL',
    'R — Bradycardia ≤ 50 bpm in ED or prehospital': 'B — 急诊或院前心动过缓 ≤50 次/分',
    'A — Rectal examination shows fecal occult blood (if suspicion of GI bleed)':
      'R — 直肠指检粪隐血阳性（怀疑消化道出血时）',
    'No / not indicated (0)': '否 / 无检查指征（0）',
    'Yes — positive FOB': '是 — 粪隐血阳性',
    'C — Anemia: hemoglobin ≤ 90 g/L (9 g/dL)': 'A — 贫血：血红蛋白 ≤90 g/L（9 g/dL）',
    'E — Chest pain associated with syncope': 'C — 晕厥伴胸痛',
    'E — ECG with Q wave (excluding lead III)': 'E — 心电图有 Q 波（III 导联除外）',
    'S — Oxygen saturation ≤ 94% on room air': 'S — 吸空气时血氧饱和度 ≤94%',
  },
  lemon: {
    'L — Look externally (trauma, beard, large tongue, anomalous face)': 'L — 外观（外伤、浓密胡须、舌大、面部畸形）',
    'No concern (0)': '无异常（0）',
    'Concern present': '有可疑之处',
    'E — Evaluate 3-3-2 (inter-incisor <3 fb, hyoid–mental <3, thyroid–to-floor <2)':
      'E — 3-3-2 评估（张口 <3 横指、颏–舌骨距 <3 横指、甲状软骨–口底距 <2 横指）',
    '3-3-2 reassuring (0)': '3-3-2 均达标（0）',
    'Any measure fails': '任一项不达标',
    'M — Mallampati class ≥ III': 'M — Mallampati 分级 ≥III 级',
    'O — Obstruction / obesity (epiglottitis, abscess, mass, angioedema, morbid obesity)':
      'O — 梗阻 / 肥胖（会厌炎、脓肿、肿物、血管性水肿、病态肥胖）',
    'N — Neck mobility limited (C-spine precautions, ankylosis, rheumatoid)':
      'N — 颈部活动受限（颈椎制动、强直、类风湿）',
    'Normal mobility (0)': '活动正常（0）',
    Limited: '受限',
  },
  pen_fast: REACTION_HISTORY,
  sulf_fast: REACTION_HISTORY,
};
