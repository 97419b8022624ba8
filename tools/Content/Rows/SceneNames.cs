namespace Kelto.Content;

/// <summary>
/// What scenes name beside the parts of the body, read from the very tables that the scenes read. A kind of scene with a table of
/// its own needs a line here; a test tells of names that no search finds.
/// </summary>
/// <param name="Scene">The kind of scene that shows them.</param>
/// <param name="Names">Asks for the Chinese name, the English one, and what the scene is to choose; then, where several contents are of the kind, for number and name of the one.</param>
/// <param name="Type">The kind of results that they are.</param>
internal sealed record SceneNames(string Scene, string Names, string Type = SceneNames.Part)
{
    public const string Part = "model_single";
    public const string Point = "acu_single";

    /// <summary>Asks for what contents show in addition, such as ends of muscles: the first content that has a part shows it, and one of two sides stands for both. Clothes and probes are no parts.</summary>
    public const string OwnParts = """
        select iif(isPaired, ltrim(sm_ch_name, '左右'), sm_ch_name), iif(isPaired, replace(replace(sm_en_name, 'left ', ''), 'right ', ''), sm_en_name),
            sm_name, content.nounNo, content.nounName
        from kevr_noun content, json_each(content.submodelList) shown
            join (select *, sm_name like '%\_L%' escape '\' or sm_name like '%\_R%' escape '\' isPaired from kevr_submodel) part on sm_name = shown.key
        where content.nounNo != 'XIAOREN' and content.sceneType not in ('KF_ANIMATION', 'SPORT_ANIMATION', 'JGCS') order by content.id, part.sm_name
        """;

    public static SceneNames[] All { get; } =
    [
        new("CranialNerve", "select cn_name, en_name, nerveroot from CranialNerve"),
        new("CLD", "select sm_ch_name, sm_en_name, pengzhuangkuang from kevr_bzjg where type = 'CLD'"),
        new("PSJ", "select sm_ch_name, sm_en_name, sm_name from kevr_bzjg where type = 'PSJ'"),
        new("CirculatorySystem", "select name, '', '' from ChoiceConditions"),
        new("KAYA", "select ch_name, '', nevel_no from kevr_kaya_nerve union all select kay_ch_name, '', kaya_no from kevr_kaya_info"),
        new("CFD", "select ch_name, en_name, trigger_no from trigger_submodel union all select ch_name, en_name, name from trigger_relation"),
        new("JGCS", "select place.name, '', place.jg_tantou_no, content.nounNo, content.nounName from kevr_jg_tantou_info place join kevr_jg_muscle_tantou lies on lies.jg_tantou_no = place.jg_tantou_no join kevr_jg_noun_muscle muscle on muscle.jg_muscle_no = lies.jg_muscle_no join kevr_noun content on content.nounNo = muscle.jg_muscle_noun"),
        new("ScanModel", "select ch_name, en_name, name from zsmx_mark_info"),
        new("FREE_ANIMATION", "select spine.ch_name || move.ch_name, spine.en_name || ' ' || move.en_name, move.free_No from free_anim_info move join free_anim_info spine on spine.free_No = substr(move.free_No, 1, instr(move.free_No, '_') - 1)"),
        new("KF_V2_ANIMATION", "select am_ch_name, '', am_no from kevr_kf_anim_info where parent_name = 'root' union all select joint.am_ch_name || move.am_ch_name, '', move.am_no from kevr_kf_anim_info move join kevr_kf_anim_info joint on joint.am_no = move.parent_name where joint.am_ch_name not like '%' || move.am_ch_name"),
        new("DZFX", "select am_ch_name, '', am_no from kelto_anim_relation where parent_id in (select id from kelto_anim_relation where parent_id = 0) union all select stage_ch_name, '', '' from kevr_anim_stage"),
        new("LCJP_ANIMATION", "select menu_name, '', menu_no from clinical_menu_relation where type = 'anim'"),
        new("AcuSystem", "select jl_name, '', jl_no from acu_jl_buwei where type in ('LuoMai', 'JingBie', 'PiBu', 'JingJin')", Point),
        new("ACU_ERXUE", "select acu_name, '', qiu from acu_submodel where code = ''", Point),
        new("ACU_PLUS", "select videoChName, '', modelName from acu_bzgd", Point),
    ];
}
