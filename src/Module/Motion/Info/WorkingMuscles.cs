using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>The muscles that work in a motion, named after the side that is seen: a mirrored motion shows the other one.</summary>
internal sealed class WorkingMuscles(BaseModelFunction panel)
{
    private const string TurningHead = "DA0100009";

    /// <summary>Muscles that turn the head to the other side.</summary>
    private static readonly string[] crossing =
        ["TouShangXieJi_R", "XiongSuoRuTuJi_R", "QianXieJiaoJi_R", "XieFangJi_R_01", "XieFangJi_R_02", "XieFangJi_R_03"];

    private readonly AnimationModelView? view = panel.ModelView as AnimationModelView;
    private readonly OtherMuscles others = new(panel.ModelView as AnimationModelView);

    public List<KeltoAnimDyeMenuDefinition> Groups => view?.GetDyeMenuDataList() ?? [];

    private string NounNo => panel.GetScene().SceneNoun;

    private bool IsMirror => view?.GetAnimInfoDefinition()?.IsMirror ?? false;

    public static string GetMirrorModelName(string name, string L, string R) =>
        name.EndsWith(L, StringComparison.Ordinal) ? name[..^L.Length] + R
        : name.EndsWith(R, StringComparison.Ordinal) ? name[..^R.Length] + L
        : name;

    /// <summary>The Chinese name of a muscle that was touched.</summary>
    public string ChineseOf(string chinese, string model) =>
        IsMirror && !(NounNo == TurningHead && crossing.Contains(model)) ? OfOtherSide(chinese) : chinese;

    /// <summary>The muscles of a group, as a list to choose from.</summary>
    public LabelListContent LabelsOf(KeltoAnimDyeMenuDefinition group)
    {
        Dictionary<string, SubmodelDefinition> rows = AnimationModelView.GetModelDicByModelList(group) ?? [];
        string[] known = [.. group.ModelNameList.Where(rows.ContainsKey)];
        return new LabelListContent
        {
            LabelTitle = group.DyeName + "列表",
            LabelList = [.. known],
            LabelChList = [.. known.Select(name => IsMirror ? OfOtherSide(rows[name].sm_ch_name) : rows[name].sm_ch_name)],
        };
    }

    /// <summary>The moving part of the muscle for which the scene was opened; empty, with a line in the log, when there is none.</summary>
    public string FindMoving(JsonObject muscle)
    {
        string name = muscle.TextOf("ModelName");
        string moving = !IsMirror ? view?.GetCurrentModelByGeneralName("Am_", name) ?? ""
            : NounNo == TurningHead && crossing.Contains(name) ? "Am_" + name.Replace("_R", "_L")
            : view?.GetCurrentModelByGeneralName("Am_", muscle.TextOf("MirrorModelName")) ?? "";
        if (moving.Length == 0)
        {
            kelto_log.kelto_write_log("没有找到关联模型");
        }

        return moving;
    }

    /// <summary>Hides the selected muscle or all others, or shows them again. Taps select nothing meanwhile.</summary>
    /// <param name="selected">The muscle that was touched.</param>
    /// <param name="hidesSelected">Which of the two hides.</param>
    /// <param name="isOn">False ends it.</param>
    public void Hide(List<string> selected, bool hidesSelected, bool isOn)
    {
        view?.SetModelsVisible(selected, !isOn || !hidesSelected);
        if (isOn && !hidesSelected)
        {
            others.Hide(selected);
        }
        else
        {
            others.ShowAgain();
        }

        panel.SendMessageInModelView(
            FunctionID.ModelClick, isOn ? SceneMessageCMD.Model3DAnatomyClickDisable : SceneMessageCMD.Model3DAnatomyClickEnable, null);
        panel.SendMessageInModelView(FunctionID.MuscleAnimMenu, SceneMessageCMD.SetDyeMenuActive, !isOn);
    }

    /// <summary>Names carry their side in front or in brackets behind.</summary>
    private static string OfOtherSide(string chinese) => chinese switch
    {
        ['左', ..] => '右' + chinese[1..],
        ['右', ..] => '左' + chinese[1..],
        _ => GetMirrorModelName(chinese, "(左)", "(右)"),
    };
}
