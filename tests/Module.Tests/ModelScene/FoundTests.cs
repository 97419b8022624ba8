/*
 * Opens the first search hit for a typed text and waits until the expected scene runs with the
 * found thing chosen. The table maps each text to a scene type and a check of the choice, and
 * Names turns its keys into the cases of the theory, so a new row is a new case. The checks read
 * the chosen state from the view, its managers or the marked buttons on the page.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>A hit opens the scene that shows it, with the thing chosen.</summary>
public sealed class FoundTests
{
    /// <summary>
    /// Checks run again and again while the test waits, so they must only read. They may rely on
    /// pages and controls of their own scene, because they aren't asked before that scene is
    /// running.
    /// </summary>
    private static readonly Dictionary<string, (string Scene, Func<OpenBody, bool> IsChosen)> hits = new()
    {
        ["面神经"] = ("CranialNerve", body => IsLit(body, "NSJ_L_07")),
        ["主动脉弓"] = ("CLD", body => body.View.Picked.Any()),
        ["三角肌前部起点"] = ("ALL_START_STOP", body => IsLit(body, "SanJiaoJi_L_01")),
        ["腕管"] = ("KAYA", body => body.Scene is KayaSecondScene && IsLit(body, "KY01")),
        ["咬肌触发点"] = ("CFD", body => body.Scene is CFDSecondScene),
        ["头痛"] = ("CFD", body => body.Scene is CFDSecondScene),
        ["翼点"] = ("ScanModel", body => ((UiList)body.Page("SacnModel_V").GetChild("list2")!).Children.OfType<UiButton>().Any(mark => mark.IsSelected && mark.Text!.Contains("翼点"))),
        ["左大转子"] = ("BONE_SIGN", body => body.View is BzjgXtModelView bone && bone.GetCurSmName() == "GuGu_L"),
        ["颈椎前屈"] = ("FREE_ANIMATION", body => Marked(body).Any(button => button.Name == "animStart")),
        ["胫股关节内旋"] = ("KF_V2_ANIMATION", body => Marked(body).Any(button => button.Text == "内旋") && !Marked(body).Any(button => button.Text == "屈曲")),
        ["前抽屉试验"] = ("LCJP_ANIMATION", body => Marked(body).Any(button => button.Text == "前抽屉试验")),
        ["摆动期"] = ("DZFX", body => Marked(body).Any(button => button.Text == "摆动期")),
        ["肘横纹至腕横纹"] = ("ACU_PLUS", body => body.View is ACUModelView { GDManager.IsShow: true } view && view.LastSelection.SelectType == KeltoSelectType.GDFC),
        ["手太阴络脉"] = ("AcuSystem", body => body.View is ACUModelView { LineManager: { SelectJl.JlNo: "JLXTLM01" } }),
        ["LU7"] = ("ACU", body => body.View is ACUModelView { LineManager.CurrentSelectPointName: "LieQue" }),
    };

    /// <summary>
    /// Cases carry just the typed text; the test fetches scene and check from the table with it.
    /// </summary>
    public static TheoryData<string> Names => [.. hits.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_hit_is_chosen_in_its_scene(string typed)
    {
        using var body = new OpenBody();
        (string scene, Func<OpenBody, bool> isChosen) = hits[typed];
        // Only the first hit is opened, so a change in the order of search results can fail a case
        // too.
        body.Do(() => SearchOpening.Open(SearchTests.Hits(typed)[0], SearchType.Model, isLocalView: false));
        // The order of the conditions matters: asked in another scene, a check could look for a
        // page that isn't there.
        body.Until(() => body.Scene.SceneType == scene && body.Scene.isRuning() && isChosen(body), $"{typed} in {scene}");
    }

    /// <summary>What stands chosen in the scene's menus.</summary>
    private static IEnumerable<UiButton> Marked(OpenBody body) => PageHands.Parts(body.Scene.UiManager.UIPageRoot!).OfType<UiButton>().Where(button => button.IsSelected);

    /// <summary>
    /// A part missing from the view counts as not lit, so the wait goes on instead of throwing.
    /// </summary>
    private static bool IsLit(OpenBody body, string part) => body.View.GetModelByName(part)?.isSeleted == true;
}
