/*
 * Checks what the body shows when meridians, points, marks, needles and anatomy are switched. Each
 * test opens its own body, changes it through the line manager, the view or scene messages, and
 * then looks at which objects are on and which material they carry. Ball finds the sphere of a
 * point by name, where the right-hand twin has the suffix _R, and Look gives its material, which
 * tells a chosen point from one that merely shows. Movements and layouts need frames, so these
 * tests run some before they look.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>Meridians, points and marks on the body, and the body's anatomy beneath them.</summary>
public sealed class AcuViewTests
{
    /// <summary>
    /// A fixed camera pose in the text form that ChangeCamera takes. It brings the shin into view,
    /// where the plates of TiaoKou and FengLong are measured against each other.
    /// </summary>
    private const string ShinFromTheFront = """
        {"parent_pos":{"x":0,"y":0,"z":-1.349},"parent_rot":{"x":2,"y":10,"z":0},"parent_scale":{"x":1,"y":1,"z":1},"child_pos":{"x":0.099,"y":-0.394,"z":-1.407}}
        """;

    /// <summary>
    /// Indexes of meridians, as SetLine takes them, SelectLineID returns them, and SourceLineList
    /// and SourceCuLineList are ordered.
    /// </summary>
    private const int Lung = 0;
    private const int Stomach = 2;
    private const int Spleen = 3;
    private const int Conception = 12;

    /// <summary>
    /// Side -1 stands for the left, whose points have the plain name, 1 for the right with _R, and
    /// 0 for both. GuanYuan has to be on in each row because it lies in the middle, while ZhongFu
    /// stays off because neither of the two meridians shown here carries it.
    /// </summary>
    [Theory]
    [InlineData(-1, "ZuSanLi", "ZuSanLi_R")]
    [InlineData(1, "ZuSanLi_R", "ZuSanLi")]
    [InlineData(0, "ZuSanLi,ZuSanLi_R", "")]
    public void Points_show_on_the_chosen_side_and_those_in_the_middle_always(int side, string shown, string hidden)
    {
        using var body = new OpenBody("QX101PLUS");
        KeltoAcuSettingDefined.SetJlSide(side);
        ACULineManager lines = Lines(body);
        body.Do(() => lines.SetLine(Stomach, ACUStatus.Show));
        body.Do(() => lines.SetLine(Conception, ACUStatus.Show));
        Assert.All(shown.Split(','), name => Assert.True(Ball(lines, name).IsOn, name));
        Assert.All(hidden.Split(',', StringSplitOptions.RemoveEmptyEntries), name => Assert.False(Ball(lines, name).IsOn, name));
        Assert.True(Ball(lines, "GuanYuan").IsOn);
        Assert.False(Ball(lines, "ZhongFu").IsOn);
    }

    [Theory]
    [InlineData("LieQue")]
    [InlineData("SiBai")]
    public void A_right_point_is_seen_as_the_left_one_in_a_mirror(string point)
    {
        using var body = new OpenBody("QX101PLUS");
        ACULineManager lines = Lines(body);
        Vector3 left = Seen(-1, point);
        Vector3 right = Seen(1, point + "_R");
        // Turning the sign of x mirrors the left offset onto the right one. For example, an offset
        // of (-0.1, 0, 1) on the left should be (0.1, 0, 1) on the right, within 0.01.
        Assert.InRange(Vector3.Distance(left * new Vector3(-1, 1, 1), right), 0, 0.01f);

        Vector3 Seen(int side, string ball)
        {
            KeltoAcuSettingDefined.SetJlSide(side);
            // The plain name is passed for both sides; the side set just before decides which twin
            // is brought into view. The name with _R serves to look up the ball afterwards.
            body.Do(() => lines.SetACUPointStatus(point, ACUStatus.Selelct, ACULineManager.NoLine, true, AcuLineOutlineState.None));
            // Measured from the camera, so the result depends on where the view went as well as on
            // where the ball is.
            return Ball(lines, ball).Place.Position - Camera.Main!.Place.Position;
        }
    }

    [Fact]
    public void What_shows_follows_the_side_that_is_chosen_later()
    {
        using var body = new OpenBody("AA0100003N");
        ACULineManager lines = Lines(body);
        body.Send(FunctionID.AcuSearchMenu, body.View.Id, SceneMessageCMD.AcuQiuSelect, "ZuSanLi");
        KeltoAcuSettingDefined.SetJlSide(1);
        // The side is set first and this message follows, so the refresh finds the new side. The
        // choice must then move to the right-hand twin, and the unchosen TianShu must change sides
        // too.
        body.Send(FunctionID.Scene, FunctionID.AcuLeftMenu, SceneMessageCMD.RefeshJLSide);
        Assert.True(Ball(lines, "TianShu_R").IsOn && !Ball(lines, "TianShu").IsOn);
        Assert.Same(lines.selectSphere, Look(lines, "ZuSanLi_R"));
        Assert.False(Ball(lines, "ZuSanLi").IsOn);
    }

    [Fact]
    public void Names_without_room_are_not_drawn_but_the_chosen_one_is()
    {
        using var body = new OpenBody("ACUBW001");
        ACULineManager lines = Lines(body);
        body.Send(FunctionID.ModelClick, body.View.Id, SceneMessageCMD.AcuQiuSelect, "ShenQue");
        body.World.Frame.RunMany(3);
        // Several points can share one plate, hence Distinct, and points without a plate are
        // dropped. A plate counts here when its object is on; whether it is really drawn is told
        // by its renderer, which is counted next.
        SceneObject[] plates = [.. lines.ACUPointDic.Values.Select(point => point.parentCtrl.pai).OfType<SceneObject>().Distinct().Where(plate => plate.IsOn)];
        int drawn = plates.Count(plate => plate.Get<MeshRenderer>()!.IsOn);
        // At least 20 names must be drawn and at most half of those switched on, so with 101
        // plates the upper limit is 50. The check can't hold with fewer than 40 plates.
        Assert.InRange(drawn, 20, plates.Length / 2);
        Assert.True(lines.currentSelectInfo!.parentCtrl.pai!.Get<MeshRenderer>()!.IsOn);
    }

    [Fact]
    public void A_point_on_two_meridians_stays_while_one_of_them_shows()
    {
        using var body = new OpenBody("QX101PLUS");
        ACULineManager lines = Lines(body);
        body.Do(() => lines.SetLine(Lung, ACUStatus.Show));
        body.Do(() => lines.SetLine(Spleen, ACUStatus.Show));
        // The lung meridian is 0 and the spleen meridian 3, and ZhongFu belongs to both. It has to
        // outlast the first Hide and go with the second, so hiding a meridian must heed the others
        // that still show.
        Assert.Same(lines.blueSphere, Look(lines, "ZhongFu"));
        body.Do(() => lines.SetLine(Lung, ACUStatus.Hide));
        Assert.True(Ball(lines, "ZhongFu").IsOn, "the spleen meridian crosses it");
        body.Do(() => lines.SetLine(Spleen, ACUStatus.Hide));
        Assert.False(Ball(lines, "ZhongFu").IsOn);
    }

    [Fact]
    public void Marks_of_points_on_the_meridian_survive_the_first_view()
    {
        // Opens and disposes a first view, so that whatever outlives a view has been used once
        // before the second one opens.
        using (new OpenBody("QX101PLUS"))
        {
        }

        using var body = new OpenBody("AA0100001N");
        ACULineManager lines = Lines(body);
        Assert.Equal(Lung, lines.SelectLineID);
        Assert.Same(lines.blueSphere, Look(lines, "ChiZe"));
        // The marks must have been taken out of the list itself by now, while the balls still
        // carry the look those points get.
        Assert.DoesNotContain('#', lines.SelectJl!.QiuList);
    }

    [Fact]
    public void Lines_and_points_share_one_choice_which_undo_and_redo_bring_back()
    {
        using var body = new OpenBody("QX101PLUS");
        ACULineManager lines = Lines(body);
        body.Do(() => lines.SetLine(Lung, ACUStatus.Selelct));
        body.Do(() => lines.ShowNeiBuXunXing(true));
        // The inner course shows the lung and makes the skin of the chest transparent; both
        // effects must end together when another meridian is chosen.
        Assert.True(body.IsShown("Fei_L") && body.View.GetModelIsTransprent("PF_XiongBu_L"));
        body.Do(() => lines.SetLine(Stomach, ACUStatus.Selelct));
        Assert.False(body.IsShown("Fei_L") || body.View.GetModelIsTransprent("PF_XiongBu_L"), "the inner course ends with its meridian");
        // The meridian that was left goes back to its thin line, while the chosen one shows in
        // SourceCuLineList, the thick form.
        Assert.True(lines.SourceLineList[Lung].IsOn && lines.SourceCuLineList[Stomach].IsOn);

        body.Send(FunctionID.ModelClick, body.View.Id, SceneMessageCMD.AcuQiuSelect, "ZuSanLi");
        // Choosing a point empties the choice of a line, so at most one of the two is held at a
        // time.
        Assert.Equal((ACULineManager.NoLine, "ZuSanLi"), (lines.SelectLineID, lines.CurrentSelectPointName));
        Assert.True(lines.SourceLineList[Stomach].IsOn && !lines.SourceCuLineList[Stomach].IsOn, "its meridian is thin again");
        body.Send(FunctionID.ModelClick, body.View.Id, SceneMessageCMD.AcuQiuSelect, "TianShu");
        Assert.Same(lines.selectSphere, Look(lines, "TianShu"));
        body.Send(FunctionID.LeftMenu, FunctionID.Record, SceneMessageCMD.ExecuteUndoCmd);
        Assert.Same(lines.selectSphere, Look(lines, "ZuSanLi"));
        // After the undo TianShu is still on its shown meridian, so it goes back to the ordinary
        // look and isn't hidden.
        Assert.Same(lines.blueSphere, Look(lines, "TianShu"));
        body.Send(FunctionID.LeftMenu, FunctionID.Record, SceneMessageCMD.ExecuteRedoCmd);
        Assert.Same(lines.selectSphere, Look(lines, "TianShu"));
    }

    [Fact]
    public void A_needle_comes_to_rest_in_its_point_however_often_it_starts_and_the_body_turns()
    {
        using var body = new OpenBody("QX101PLUS");
        ACULineManager lines = Lines(body);
        body.Send(FunctionID.AcuSearchMenu, body.View.Id, SceneMessageCMD.AcuQiuSelect, "ZuSanLi");
        // Gives the needle time to arrive, so that the position read next is its place of rest. It
        // is a local position and so stays comparable when the body is turned later.
        body.World.Frame.RunMany(120);
        SceneObject needle = lines.currentSelectInfo!.parentCtrl.zhen[0];
        Vector3 rest = needle.Place.LocalPosition;
        body.Do(() => lines.currentSelectInfo.MoveFromToZhen());
        // The restart must really have drawn the needle back, otherwise the final comparison would
        // hold without any movement.
        Assert.True(Vector3.Distance(rest, needle.Place.LocalPosition) > 0.05f);
        body.World.Frame.RunMany(30);
        // Starts again after 30 frames, with the needle still under way. If the movement took its
        // goal from where the needle is at that moment, it would come to rest in the wrong place.
        body.Do(() => lines.currentSelectInfo.MoveFromToZhen());
        body.Do(() => body.View.ModelOperatorHandle!.newSceneObject.Place.LocalEuler = new Vector3(0, 70, 0));
        body.World.Frame.RunMany(400);
        Assert.True(Vector3.Distance(rest, needle.Place.LocalPosition) < 0.0005f, $"{rest} {needle.Place.LocalPosition}");
    }

    [Fact]
    public void The_view_comes_near_a_point_touched_from_afar_before_its_needle_goes_in_and_undo_takes_the_needle_away()
    {
        using var body = new OpenBody("QX101PLUS");
        ACULineManager lines = Lines(body);
        body.Send(FunctionID.ModelClick, body.View.Id, SceneMessageCMD.AcuQiuSelect, "ZuSanLi");
        body.World.Frame.RunMany(60);
        // Held in a variable because the undo below changes the current choice, and the needle
        // must still be examined afterwards.
        SceneObject needle = lines.currentSelectInfo!.parentCtrl.zhen[0];
        // After a click on the model the needle waits, even once 60 frames have passed; it is seen
        // after LetNeedleIn. The needle tests that choose through the search menu do without this
        // call.
        Assert.False(lines.currentSelectInfo.IsNeedleSeen);
        body.Do(lines.LetNeedleIn);
        body.World.Frame.RunMany(60);
        Assert.True(lines.currentSelectInfo.IsNeedleSeen && needle.IsOn);
        body.Send(FunctionID.LeftMenu, FunctionID.Record, SceneMessageCMD.ExecuteUndoCmd);
        Assert.False(needle.IsOn);
    }

    [Fact]
    public void A_needle_that_went_in_goes_when_another_point_brings_its_meridian()
    {
        using var body = new OpenBody("QX101PLUS");
        ACULineManager lines = Lines(body);
        body.Send(FunctionID.AcuSearchMenu, body.View.Id, SceneMessageCMD.AcuQiuSelect, "ZuSanLi");
        SceneObject needle = lines.currentSelectInfo!.parentCtrl.zhen[0];
        body.Do(() => lines.currentSelectInfo.MoveFromToZhen());
        // Another meridian is chosen first, so that ChiZe, a point of the lung meridian, has to
        // bring its own. The needle of ZuSanLi must not be left behind by this double change.
        body.Do(() => lines.SetLine(1, ACUStatus.Selelct));
        body.Send(FunctionID.AcuSearchMenu, body.View.Id, SceneMessageCMD.AcuQiuSelect, "ChiZe");
        Assert.False(needle.IsOn);
    }

    [Fact]
    public void A_needle_that_went_in_goes_with_the_next_choice_and_with_a_reset()
    {
        using var body = new OpenBody("QX101PLUS");
        ACULineManager lines = Lines(body);
        var menu = new AcuMenuChoice((ACUModelView)body.View, FunctionID.AcuRightMenu, "line");
        // Switched on before the rounds begin, since the second ending selects an entry of
        // acuGDFCF.
        body.Do(() => ((ACUModelView)body.View).ShowGDFCF(true));
        // Runs the three endings one after the other on the same body. Each round chooses ZuSanLi
        // and starts its needle anew, so it doesn't depend on how the previous round ended, and
        // the reset comes last.
        Assert.All(
        [
            () => body.Do(() => menu.Choose(new KeltoSelectInformation(KeltoSelectType.ACULine, "1:Show#Select"))),
            () => body.Send(FunctionID.ModelClick, body.View.Id, SceneMessageCMD.GDFCSelect, lines.AcuData!.acuGDFCF[0]),
            () => body.Send(FunctionID.LeftMenu, body.View.Id, SceneMessageCMD.Reset),
        ],
        (Action end) =>
        {
            body.Send(FunctionID.AcuSearchMenu, body.View.Id, SceneMessageCMD.AcuQiuSelect, "ZuSanLi");
            SceneObject needle = lines.currentSelectInfo!.parentCtrl.zhen[0];
            body.Do(lines.currentSelectInfo.MoveFromToZhen);
            Assert.True(needle.IsOn);
            end();
            Assert.False(needle.IsOn);
        });
    }

    [Fact]
    public void Anatomy_keeps_what_the_user_hid_and_can_be_left_at_once()
    {
        using var body = new OpenBody("QX101PLUS");
        Switch(body, true);
        Assert.True(body.IsShown("GuGu_L") && body.IsShown("SanJiaoJi_L_01") && !body.IsShown("PF_XiongBu_L"));
        // Hidden by the user while anatomy shows. The next visit to the anatomy must leave this
        // muscle out, although the bones come back.
        body.Send(FunctionID.RightMenu, body.View.Id, SceneMessageCMD.HideModelsInView, new List<string> { "SanJiaoJi_L_01" });
        Switch(body, false);
        Assert.True(body.IsShown("PF_XiongBu_L") && !body.IsShown("GuGu_L"));
        Switch(body, true);
        Assert.True(body.IsShown("GuGu_L") && !body.IsShown("SanJiaoJi_L_01"));
        Switch(body, false);

        ACUModelView view = (ACUModelView)body.View;
        // Both calls come within one Do, with no frame between them, so the way back begins while
        // the first change may still be under way. The 30 frames afterwards would reveal a change
        // that finishes late and brings the bones back.
        body.Do(() =>
        {
            view.ChangeToAnatomyState();
            view.ChangeToACUState();
        });
        body.World.Frame.RunMany(30);
        Assert.True(!view.AnatomyFlag && body.IsShown("PF_XiongBu_L") && !body.IsShown("GuGu_L"));
        body.Do(() =>
        {
            view.ChangeToAnatomyState();
            view.Reset();
        });
        body.World.Frame.RunMany(30);
        Assert.False(view.AnatomyFlag, "a reset ends the switch too");
    }

    [Fact]
    public void Covers_stay_away_across_the_switch_until_they_are_wanted_back()
    {
        using var body = new OpenBody("QX101PLUS");
        ACULineManager lines = Lines(body);
        // Makes sure that this body has covers to hide; without them the checks below would say
        // nothing.
        Assert.True(lines.IsExistYinCangZheDangCurrent());
        // True hides the covers and false brings them back. The wish must hold for both states of
        // the body, so it is checked in the anatomy and once more after the return.
        body.Do(() => lines.ShowYinCangZheDang(true));
        Assert.False(body.IsShown("PF_PEWA_ZheDang"));
        Switch(body, true);
        Assert.False(body.IsShown("JuFeiHouRenDai_L"), "ligaments cover points too, on both sides");
        Switch(body, false);
        Assert.False(body.IsShown("PF_PEWA_ZheDang"));
        body.Do(() => lines.ShowYinCangZheDang(false));
        Assert.True(body.IsShown("PF_PEWA_ZheDang"));
    }

    [Fact]
    public void The_shorts_make_way_for_the_genital_parts()
    {
        using var body = new OpenBody("QX101PLUS");
        ACULineManager lines = Lines(body);
        body.Send(FunctionID.AcuLeftMenu, FunctionID.All, SceneMessageCMD.SetOrganActive, true);
        Assert.True(body.IsShown("PF_ShengZhiBu_L") && !body.IsShown("PF_PEWA_ZheDang"));
        // Hiding the covers and bringing them back would normally return the shorts, as would the
        // double switch that follows. While the genital parts are active neither may do so; the
        // shorts return when the parts are switched off.
        body.Do(() => lines.ShowYinCangZheDang(true));
        body.Do(() => lines.ShowYinCangZheDang(false));
        Switch(body, true);
        Switch(body, false);
        Assert.True(body.IsShown("PF_ShengZhiBu_L") && !body.IsShown("PF_PEWA_ZheDang"));
        body.Send(FunctionID.AcuLeftMenu, FunctionID.All, SceneMessageCMD.SetOrganActive, false);
        Assert.True(!body.IsShown("PF_ShengZhiBu_L") && body.IsShown("PF_PEWA_ZheDang"));
    }

    [Fact]
    public void Names_of_neighbouring_points_make_room_for_each_other()
    {
        using var body = new OpenBody("QX101PLUS");
        ACULineManager lines = Lines(body);
        body.Do(() => lines.SetLine(Stomach, ACUStatus.Show));
        body.Send(FunctionID.AcuSearchMenu, body.View.Id, SceneMessageCMD.AcuQiuSelect, "ZuSanLi");
        body.Do(() => body.View.ChangeCamera(ShinFromTheFront, false));
        body.World.Frame.RunMany(60);
        SceneObject upper = lines.ACUPointDic["TiaoKou"].parentCtrl.pai!;
        SceneObject lower = lines.ACUPointDic["FengLong"].parentCtrl.pai!;
        // The projection onto the camera's up direction gives the distance as it appears from top
        // to bottom of the view, without any shift sideways or in depth.
        float apart = Vector3.Dot(upper.Place.Position - lower.Place.Position, Camera.Main!.Place.Up);
        // Asks for more than half a plate's height in either direction, so it doesn't matter which
        // name ends up on top. At a height of 0.02 the plates must be more than 0.01 apart.
        Assert.True(MathF.Abs(apart) > 0.5f * upper.Place.Scale.Y, $"{apart} {upper.Place.Scale.Y}");
    }

    [Fact]
    public void Marks_follow_the_side_and_a_tap_can_be_undone()
    {
        using var body = new OpenBody("QX101PLUS");
        ACUModelView view = (ACUModelView)body.View;
        body.Do(() => view.ShowGDBJ(true));
        SceneObject Mark(string name) => view.acuData!.acuBJD.First(mark => mark.Name == name);
        // With the left side in force, the mark in the middle and the left one are on and the
        // right twin is off.
        Assert.True(Mark("BJD_Navel").IsOn && Mark("BJD_ASIS").IsOn && !Mark("BJD_ASIS_R").IsOn);
        body.Send(FunctionID.ModelClick, FunctionID.All_Exclude_Myself, SceneMessageCMD.AcuBJDSelect, Mark("BJD_Navel"));
        Assert.True(Mark("BJD_Navel").Get<ModelBtoHigh>()!.isSelected);
        body.Send(FunctionID.LeftMenu, FunctionID.Record, SceneMessageCMD.ExecuteUndoCmd);
        Assert.False(Mark("BJD_Navel").Get<ModelBtoHigh>()!.isSelected);
        body.Send(FunctionID.LeftMenu, FunctionID.Record, SceneMessageCMD.ExecuteRedoCmd);
        Assert.True(Mark("BJD_Navel").Get<ModelBtoHigh>()!.isSelected);
    }

    [Fact]
    public void The_practice_takes_names_by_the_letter_and_can_leave_only_the_asked_point()
    {
        using var body = new OpenBody("AA0100001N");
        body.Do(() =>
        {
            var practice = new AcuPracticeModelView(body.Scene, "AA0100001N", FunctionID.AcuPractice, default);
            // Hands over the template set that the open view has already loaded, so the practice
            // can use its lines and points at once.
            practice.LoadAssetAfter(((ACUModelView)body.View).CurrenLoadTemplateSet);
            ACULinePracticeManager lines = practice.LineManager;
            // Names the right-hand ball itself, so this one shows without the side being changed.
            lines.SetACUPointStatus("ChiZe_R", ACUStatus.Show, ACULineManager.NoLine, false, AcuLineOutlineState.None);
            Assert.True(Ball(lines, "ChiZe_R").IsOn);
            // The call finds the left ball and also clears away the others, which is why ChiZe_R
            // is off on the next line. An unknown name gives null.
            Assert.Same(Ball(lines, "ChiZe"), lines.GetAcuQiu("ChiZe"));
            Assert.False(Ball(lines, "ChiZe_R").IsOn || Ball(lines, "LieQue").IsOn);
            Assert.Null(lines.GetAcuQiu("nothing"));
        });
    }

    private static ACULineManager Lines(OpenBody body) => ((ACUModelView)body.View).LineManager;

    private static SceneObject Ball(ACULineManager lines, string name) => lines.ACUPointDic[name].theQiu;

    /// <summary>
    /// Compared by reference with the manager's own materials, so a point that carried a mere copy
    /// would fail.
    /// </summary>
    private static Material? Look(ACULineManager lines, string name) => Ball(lines, name).Get<MeshRenderer>()!.Material;

    /// <summary>
    /// Sends the wanted state as JSON text and runs ten frames, so that the change is complete
    /// before the caller looks at the parts.
    /// </summary>
    private static void Switch(OpenBody body, bool isAnatomy)
    {
        body.Send(FunctionID.AcuRightMenu, body.View.Id, SceneMessageCMD.SetAcu3DRightMenuState, $$"""{"state": {{(isAnatomy ? "true" : "false")}}}""");
        body.World.Frame.RunMany(10);
    }
}
