-- The tables of the content database. Their names and columns are fixed, letter case included, and so is the order
-- of rows: nearly every menu and list shows it. All tables exist from the start, since a missing one stops the program.
-- "strict": the reader wants texts in text columns and numbers in integer ones, never blanks.

-- Content items

CREATE TABLE kevr_noun (
  id INTEGER PRIMARY KEY, nounNo TEXT, nounName TEXT, nounType TEXT, sceneType TEXT, camera_params TEXT,
  camParentRot TEXT, camParentPos TEXT, cameraDistance TEXT, submodelList TEXT, secondLoad TEXT, rm_list TEXT,
  rm_layerlist_list TEXT, layer_list TEXT, rm_repeat TEXT, collection_b TEXT, business_list TEXT,
  function_type TEXT, split_data TEXT, label TEXT, is_delete TEXT DEFAULT 'n', update_time TEXT
);

CREATE TABLE kevr_noun_relation (
  nounNo TEXT, relationNo TEXT, nounName TEXT, sceneType TEXT, is_delete TEXT DEFAULT 'n', update_time TEXT
);

-- Parts, templates and layer menus

CREATE TABLE kevr_submodel (
  sm_name TEXT PRIMARY KEY, sm_ch_name TEXT, sm_en_name TEXT, sm_description TEXT, right_menu_name TEXT,
  layer INTEGER, partion_name TEXT, rm_id INTEGER, position TEXT, parent TEXT, layer_parent_name TEXT,
  support_solo TEXT, label TEXT, is_delete TEXT DEFAULT 'n', update_time TEXT
);

CREATE TABLE kevr_template (
  template_name TEXT, model_name TEXT
);

CREATE TABLE kevr_submode_parent (
  parent TEXT PRIMARY KEY, parent_ch_name TEXT, model_list TEXT
);

CREATE TABLE kevr_submodel_relation (
  sm_name TEXT, related_models TEXT
);

CREATE TABLE repeat_submodel (
  sm_name TEXT
);

CREATE TABLE res_model_parent (
  id TEXT, name TEXT PRIMARY KEY, ch_name TEXT, en_name TEXT, description TEXT, parent_name TEXT, sort TEXT,
  load_model_list TEXT
);

CREATE TABLE kevr_right_menu (
  rm_id INTEGER, rm_name TEXT, normal_img TEXT
);

CREATE TABLE kevr_RightMenuData (
  id INTEGER PRIMARY KEY, rm_id INTEGER, layer_no INTEGER, model_list TEXT, rm_name TEXT, template_list TEXT
);

CREATE TABLE kevr_model_part (
  sm_name TEXT, part_name TEXT
);

CREATE TABLE part_mat (
  part_name TEXT, normal_mat TEXT, higtlight_mat TEXT, translucent_mat TEXT, type TEXT
);

-- Downloads and updates

CREATE TABLE kevr_file_download (
  id INTEGER PRIMARY KEY, ref_name TEXT, file_name TEXT, file_type TEXT, down_url TEXT, platform TEXT,
  local_dic TEXT, file_size TEXT, version_no TEXT, update_time TEXT, db_versions TEXT
);

CREATE TABLE kevr_tab_version (
  id INTEGER, tab_name TEXT, version INTEGER, remark TEXT, update_time TEXT
);

-- Information on parts

CREATE TABLE res_relation (
  id INTEGER PRIMARY KEY, sm_name TEXT, rw_ids TEXT
);

CREATE TABLE res_web (
  rw_id TEXT PRIMARY KEY, title TEXT, content TEXT, icon_url TEXT, res_fy_id TEXT, type TEXT
);

CREATE TABLE res_classify (
  res_fy_id TEXT PRIMARY KEY, res_fy_name TEXT, res_fy_icon_url TEXT, select_icon_url TEXT, sort INTEGER
);

CREATE TABLE study_res_classify (
  res_fy_id TEXT PRIMARY KEY, res_fy_name TEXT, res_fy_icon_url TEXT, select_icon_url TEXT, sort INTEGER
);

CREATE TABLE kevr_bzjg (
  id INTEGER PRIMARY KEY, sm_name TEXT, sm_ch_name TEXT, sm_en_name TEXT, model_no TEXT, img_url TEXT, r TEXT,
  g TEXT, b TEXT, description TEXT, camera_params TEXT, high_r TEXT, high_g TEXT, high_b TEXT, type TEXT,
  res_fy_id TEXT, rgb TEXT, split_name TEXT, pengzhuangkuang TEXT, kong_color TEXT, load_model_list TEXT,
  add_time TEXT
);

CREATE TABLE kevr_rgb (
  mod_name TEXT PRIMARY KEY, ch_name TEXT, en_name TEXT, load_model_list TEXT, q_load_model_list TEXT,
  s_load_model_list TEXT, start_model TEXT, start_highlight_model TEXT, start_camera_params TEXT, stop_model TEXT,
  stop_highlight_model TEXT, stop_camera_params TEXT, qr TEXT, qg TEXT, qb TEXT, zr TEXT, zg TEXT, zb TEXT,
  qrgb TEXT, zrgb TEXT, start_desc TEXT, stop_desc TEXT, camera_params TEXT
);

CREATE TABLE kevr_rgb_split_img (
  split_id TEXT, split_name TEXT, x TEXT, y TEXT, width TEXT, rgb TEXT, split_type TEXT, material_name TEXT,
  pengzhuangkuang TEXT
);

-- strict
CREATE TABLE res_oral_poumian (
  id TEXT, sm_name TEXT, model_name TEXT, model_type TEXT, camera_params TEXT
);

-- Search

CREATE TABLE srch_keyword (
  res_name TEXT, res_type TEXT, keyword_list TEXT, keyword_pinyin TEXT, keyword_cqlszx TEXT
);

CREATE TABLE srch_res (
  res_name TEXT, app_id TEXT, app_name TEXT, res_no TEXT, classify TEXT, res_icon TEXT, res_type TEXT,
  moudle_name TEXT, search_type TEXT
);

CREATE TABLE kevr_pc_search (
  sm_name TEXT, ch_name TEXT
);

-- Motions

CREATE TABLE kelto_anim_info (
  am_no TEXT PRIMARY KEY, am_ch_name TEXT, camera_params_L TEXT, camera_params_R TEXT, start_time TEXT,
  end_time TEXT, is_play TEXT, is_loop TEXT, range TEXT, yundongguanjie TEXT, description TEXT, arrow_model TEXT,
  dye_menu_id_list TEXT, dye_menu_model_list TEXT, tpose TEXT, track_list TEXT, icon_url TEXT,
  is_delete TEXT DEFAULT 'n', update_time TEXT, db_versions TEXT
);

CREATE TABLE kelto_anim_relation (
  id INTEGER, am_no TEXT, am_ch_name TEXT, parent_id INTEGER, part_sort INTEGER, is_delete TEXT DEFAULT 'n',
  update_time TEXT
);

CREATE TABLE kelto_anim_dye_menu (
  dye_id INTEGER, dye_name TEXT, dye_model_mat_suffix TEXT, icon_url TEXT, is_delete TEXT DEFAULT 'n',
  update_time TEXT
);

CREATE TABLE kelto_anim_dy_range (
  am_no TEXT, dy_start TEXT, dy_end TEXT, dy_type TEXT, dy_unit TEXT, is_delete TEXT DEFAULT 'n', update_time TEXT
);

-- strict
CREATE TABLE kevr_gupen_animation (
  am_id TEXT, am_no TEXT, am_ch_name TEXT, camera_params_L TEXT, camera_params_R TEXT, range TEXT, am_unit TEXT,
  am_type_text TEXT, description TEXT, suoduanji_list TEXT, yanchangji_list TEXT, other_model_list TEXT,
  am_start_text TEXT, am_end_text TEXT, guanzhuangmian_model_name TEXT, shizhuangmian_model_name TEXT,
  shuipingmian_model_name TEXT, url TEXT, tpose TEXT
);

CREATE TABLE kevr_yoga_description (
  am_id INTEGER, am_no TEXT, am_ch_name TEXT, jr_name TEXT, jr_description TEXT
);

-- strict
CREATE TABLE clinical_menu_relation (
  menu_no TEXT, noun_no TEXT, menu_sort TEXT, menu_name TEXT, type TEXT, content TEXT, camera_params TEXT,
  submodelList TEXT, start_time TEXT, end_time TEXT, is_play TEXT, is_loop TEXT, speed TEXT, is_show_slider TEXT,
  update_time TEXT, is_delete TEXT DEFAULT 'n', db_versions TEXT
);

CREATE TABLE free_anim_info (
  free_No TEXT PRIMARY KEY, am_no TEXT, am_layer TEXT, ch_name TEXT, parent_name TEXT, en_name TEXT, angle_max TEXT,
  angle_min TEXT, is_additive TEXT
);

CREATE TABLE free_anim_relation (
  nounNo TEXT, free_no_list TEXT
);

-- strict
CREATE TABLE kevr_kf_anim_info (
  am_no TEXT, am_ch_name TEXT, parent_name TEXT, noun_no TEXT, dist_or_angle TEXT, dr_range TEXT, am_unit TEXT,
  arrow_model TEXT, suoduanji_list TEXT, yanchangji_list TEXT, tpose TEXT, start_time TEXT, end_time TEXT,
  am_start_text TEXT, am_end_text TEXT, guanzhuangmian_model_name TEXT, shizhuangmian_model_name TEXT,
  shuipingmian_model_name TEXT, submodelList TEXT, is_play TEXT, is_loop TEXT, speed TEXT, camera_params_L TEXT,
  camera_params_R TEXT
);

-- strict
CREATE TABLE kevr_kf_relation (
  noun_no TEXT, url TEXT, description TEXT
);

CREATE TABLE kevr_gjdh (
  id TEXT PRIMARY KEY, guanjie TEXT, des TEXT, names TEXT, camera_params TEXT
);

-- The old motion analysis

CREATE TABLE kevr_anim_info (
  am_no TEXT, am_ch_name TEXT, am_icon_url TEXT, am_description TEXT, stage_no_list TEXT, am_stage_visible INTEGER,
  is_single_frame INTEGER, is_play INTEGER, is_loop INTEGER, is_mirror INTEGER, tpose_list TEXT, track_list TEXT
);

CREATE TABLE kevr_anim_stage (
  stage_id INTEGER, stage_no TEXT, stage_ch_name TEXT, joint_id_list TEXT, audio_url TEXT, equip_list TEXT,
  start_end_time TEXT, dy_id_list TEXT, camera_params TEXT, range TEXT
);

CREATE TABLE kevr_anim_joint (
  joint_id INTEGER, joint_no TEXT, joint_ch_name TEXT, joint_condition TEXT, camera_params TEXT,
  menu_data_id_list TEXT
);

CREATE TABLE kevr_anim_dynamic_range (
  dy_id INTEGER, dy_no TEXT, dy_start TEXT, dy_end TEXT, dy_type TEXT, dy_unit TEXT
);

CREATE TABLE kevr_anim_menu_data (
  menu_data_id INTEGER, menu_data_no TEXT, menu_no TEXT, menu_contain_state TEXT, model_list TEXT
);

CREATE TABLE kevr_anim_menu_info (
  menu_id INTEGER, menu_no TEXT, menu_ch_name TEXT, menu_icon_url TEXT
);

-- Special topics

-- strict
CREATE TABLE nerve_conduction_relation (
  nerveConductionId INTEGER, nerveConductionVideoNo TEXT, videoNo TEXT, nounNo TEXT, nerveConductionStageTime TEXT,
  cameraParams TEXT, showModelList TEXT, menuName TEXT, menuType TEXT
);

CREATE TABLE kevr_jg_noun_muscle (
  id INTEGER, jg_muscle_noun TEXT, jg_muscle_no TEXT, jg_muscle_ch_name TEXT, jg_muscle_am_no TEXT,
  camera_params TEXT
);

CREATE TABLE kevr_jg_muscle_tantou (
  id INTEGER, jg_muscle_no TEXT, jg_tantou_no TEXT, camera_params TEXT
);

CREATE TABLE kevr_jg_tantou_info (
  id INTEGER, name TEXT, jg_tantou_no TEXT, jg_descrip_img_url TEXT, jg_description TEXT,
  jg_shengxiangtu_img_url TEXT, jg_shengxiangtu_description TEXT, jg_location_video_url TEXT, default_name TEXT,
  am_no TEXT
);

CREATE TABLE trigger_submodel (
  trigger_id INTEGER, en_name TEXT, ch_name TEXT, tenton_quyu TEXT, camera_params TEXT, trigger_no TEXT PRIMARY KEY,
  noun_no TEXT, hide_muscle TEXT, height_muscle TEXT, icon_url TEXT
);

CREATE TABLE trigger_relation (
  name TEXT PRIMARY KEY, ch_name TEXT, en_name TEXT, parent_name TEXT, trigger_no_list TEXT, type TEXT
);

CREATE TABLE CranialNerve (
  btnsId TEXT, cn_name TEXT, en_name TEXT, description TEXT, nerveroot TEXT, lujing TEXT, fenbu TEXT,
  xianwei_models TEXT, xianwei_btns INTEGER, roma_name TEXT, btn_name TEXT, group1_1 TEXT
);

CREATE TABLE PC_CirculatorySystem (
  sm_name TEXT PRIMARY KEY, sm_ch_name TEXT, sm_en_name TEXT, sm_description TEXT, relativedName TEXT
);

CREATE TABLE ChoiceConditions (
  choiceid TEXT, name TEXT, modelnames TEXT
);

CREATE TABLE kevr_kaya_nerve (
  id TEXT PRIMARY KEY, nevel_no TEXT, ch_name TEXT, load_nerve TEXT, info TEXT, muscle TEXT, load_muscle TEXT,
  noun_no TEXT, camera_params TEXT, dingwei_video_url TEXT
);

CREATE TABLE kevr_kaya_info (
  id TEXT PRIMARY KEY, nevel_no TEXT, kay_ch_name TEXT, kaya_no TEXT, zhengzhuang TEXT, yinxiangbuwei_no TEXT,
  kayawu TEXT, camera_params TEXT
);

-- strict
CREATE TABLE zsmx_mark_info (
  name TEXT, ch_name TEXT, sort INTEGER, en_name TEXT, parent_name TEXT, nounNo TEXT, icon_url TEXT,
  camera_params TEXT, description TEXT
);

-- strict
CREATE TABLE duanceng_layer_info (
  layer_no INTEGER, icon_url TEXT, shuipingmian_y TEXT, ct_model_name TEXT, ct_struct_model_list TEXT,
  duanceng_up_list TEXT, camera_params_up TEXT, duanceng_down_list TEXT, camera_params_down TEXT
);

-- strict
CREATE TABLE duanceng_relation (
  ct_kuang_name TEXT, duanceng_up_model_name TEXT, duanceng_down_model_name TEXT
);

-- Acupuncture

-- strict
CREATE TABLE acu_submodel (
  id TEXT PRIMARY KEY, name TEXT, acu_name TEXT, code TEXT, cutmodel_list TEXT, qiu TEXT, zhen TEXT, mingpai TEXT,
  zhouwei TEXT, acu_camera TEXT, acu_camera_R TEXT, is_jinxue TEXT, pilin_jirou TEXT, pilin_shenjin TEXT,
  pilin_jinmai TEXT, pilin_dongmai TEXT, poumian_no TEXT, poumian_rgb_no TEXT, qiu_location TEXT,
  business_type TEXT, guijing TEXT, dingwei TEXT, zhuzhi TEXT, caozuo TEXT, texing TEXT, quxue TEXT, bieming TEXT,
  peiwu TEXT, wenxian TEXT
);

-- strict
CREATE TABLE acu_noun_submodel (
  id TEXT PRIMARY KEY, no TEXT, qiu TEXT, zhen TEXT, mingpai TEXT
);

CREATE TABLE acu_group (
  id TEXT PRIMARY KEY, group_no TEXT, group_name TEXT, noun_no TEXT, noun_name TEXT, label_a TEXT, neibuxunxun TEXT,
  yincangzhedang TEXT
);

CREATE TABLE acu_noun (
  noun_no TEXT, noun_name TEXT, jl_list TEXT, menu_type TEXT, menu_list TEXT
);

CREATE TABLE acu_jl_buwei (
  jl_id INTEGER, jl_no TEXT, type TEXT, jl_name TEXT, label_a TEXT, noun_desc TEXT, neibuxunxun TEXT,
  huangdineijing TEXT, binghou TEXT, zhuzhi TEXT, gejue TEXT, fenbu TEXT, yundonggongneng TEXT, zishigongneng TEXT,
  linchuangwenti TEXT, yincangzhedang TEXT, qiu_list TEXT, jingbie TEXT, jingjing TEXT, luomai TEXT, pibu TEXT,
  jiepou TEXT, line_model_list TEXT, line_hight_model_list TEXT, gdfc_modellist TEXT
);

CREATE TABLE acu_fault_rgb (
  id INTEGER, no TEXT, name TEXT, fy_name TEXT, r TEXT, g TEXT, b TEXT, description TEXT, rgb_key TEXT
);

CREATE TABLE acu_erxue_relation (
  acu_name TEXT, quyu_name TEXT
);

CREATE TABLE acu_bzgd (
  modelName TEXT, videoChName TEXT
);

CREATE TABLE acu_dong_gdfc (
  modelName TEXT, chName TEXT
);

-- The older edition, and what the user keeps

CREATE TABLE kevr_relation_model_3d (
  model_name_3d TEXT, model_name_corvalis TEXT
);

CREATE TABLE kevr_noun_relation_3d (
  appid_3d TEXT, noun_corvalis TEXT
);

CREATE TABLE kevr_tempt_bookmark (
  tempt_book_id INTEGER, tempt_book_mkdata TEXT, tempt_book_time TEXT, tempt_book_nounNo TEXT
);

-- Content production

CREATE TABLE fbx_tool_models (
  fbx_name TEXT, template_name TEXT, model_name TEXT, model_parent_name TEXT, parent TEXT, update_time TEXT,
  is_delete TEXT DEFAULT 'n'
);

CREATE TABLE update_data_logcat (
  noun_no TEXT, add_model TEXT, old_model TEXT, new_model TEXT, delete_model TEXT, execute_sql TEXT,
  mac_address TEXT, update_time TEXT
);

CREATE TABLE check_submodel (
  sm_name TEXT, sm_ch_name TEXT, right_menu_name TEXT
);

CREATE TABLE check_error (
  sm_name TEXT, remark TEXT
);

CREATE TABLE texture_mask (
  id INTEGER PRIMARY KEY, name TEXT, tex_data BLOB
);
