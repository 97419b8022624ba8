/*
 * Plays through the practice of drawing a meridian and the tools beside the questions. Open starts
 * a scene with one question on the lung meridian, and Click presses a button of a tool panel by
 * the name of its group. The main test places the points, draws with the pen and has the answer
 * checked, in that order; the others switch structures, covers and touches and look at what
 * remains visible. The geometry of planes and drags is checked on plain numbers, without a scene.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>Drawing a meridian in the practice, and the aids beside questions on acupoints.</summary>
public sealed class MeridianPracticeTests
{
    private const string Lung = "AA0100001N";

    [Fact]
    public void Placed_points_lead_to_the_pen_and_a_turned_body_is_judged_the_same()
    {
        using OpenBody body = Open(() => new AcuPracticeScene(Lung, QuestionType.AcuMeridian, "", ExamOptionMode.Normal));
        AcuMeridianFunction operation = body.Function<AcuMeridianFunction>();
        TeachPenFuction pen = body.Function<TeachPenFuction>();
        body.Until(() => operation.selectedPointName == "中府", "the first point");
        Place node = body.View.ModelOperatorHandle!.newSceneObject.Place;
        // Converts a place given in the body's own coordinates to a point on the screen, as
        // MouseDown takes one.
        Vector3 chest = Camera.Main!.ToScreen(node.ToWorld(new Vector3(0.05f, 0.45f, 0.1f)));
        // Each click places one point and moves on to the next name, so the same spot can serve
        // for all eleven, from 中府 to 少商. After the last one the teaching panel with the pen is
        // there.
        for (int i = 0; i < 11; i++)
        {
            body.Do(() => operation.MouseDown(chest));
        }

        Assert.Equal((11, "少商"), (operation.acuPointBalls.Count, operation.selectedPointName));
        Assert.True(body.Scene.HoldsWork, "placed points would be lost");
        Assert.True(body.Page("TeachPanelV2_V").IsVisible);

        // On the right arm, in two strokes, between which the body turns.
        Vector3[] balls = [.. operation.acuQiuList.Select(ball => node.ToLocal(ball.Place.Position) * new Vector3(-1, 1, 1))];
        // The places were taken in the body's own coordinates before it turned, and Draw converts
        // them with the turn in force at the time. Both strokes therefore lie on the arm, and
        // together they must reach 100.
        Draw(1, balls[..8]);
        body.Do(() => node.TurnInWorld(Vector3.UnitY, 120));
        Draw(2, balls[8..]);
        Assert.Equal(100, operation.score);
        BaseKeltoScene scene = body.Scene;
        body.Do(() => scene.AskToLeave(scene.AskingWork!.Ask!));
        Assert.True(scene.IsAsking && body.Scene == scene, "a drawing that isn't checked yet stays until the user has answered");
        body.Tell(FunctionID.AcuExamOperation, SceneMessageCMD.CheckCorrentAnswer);
        UserSelectInfo answer = operation.TempQuestionData.userSelectInfo!;
        Assert.Equal((false, true, 100), (answer.isError, answer.isShowAs, answer.score));
        // A stroke drawn after the check must not change the answer that was already given.
        Draw(3, [Vector3.Zero]);
        Assert.Equal(100, answer.score);

        void Draw(int stroke, Vector3[] places) => body.Send(
            pen.Id, operation.Id, SceneMessageCMD.AcuDrawPoints,
            places.Select(place => new HitPoitInof { drawingNum = stroke, hitPosition = node.ToWorld(place) }).ToList());
    }

    [Fact]
    public void Structures_take_the_place_of_skin_and_question_and_leave_the_pen_down()
    {
        using OpenBody body = Open(() => new AcuPracticeScene(Lung, QuestionType.AcuMeridian, "", ExamOptionMode.Normal));
        AcuPracticeToolPanel tools = Panel<AcuPracticeToolPanel>(body);
        body.Tell(FunctionID.All, SceneMessageCMD.AcuTeachOpen, true);
        Assert.True(tools.isBrushActive);
        Click(body, tools, "AppendMode");
        Assert.Equal((false, true, false), (body.IsShown("PF_XiongBu_L"), body.IsShown("XiongDaJi_L_01"), tools.isBrushActive));
        Click(body, tools, "AppendMode");
        // Coming back from the structures restores the skin but doesn't take up the pen again.
        Assert.Equal((true, false), (body.IsShown("PF_XiongBu_L"), tools.isBrushActive));
    }

    [Fact]
    public void Without_questions_the_structures_button_brings_the_pens()
    {
        using OpenBody body = Open(() => new AcuPracticeScene(Lung, QuestionType.AcuMeridian, "", ExamOptionMode.Normal));
        body.Do(() =>
        {
            // Builds the pen function by hand and leads it through its states in this order, then
            // reports its assets as loaded, because the scene opened here has questions.
            var function = new AcuXunXingToolFunction(body.View, FunctionID.AcuXunXingToolFunction, false);
            Array.ForEach([FunctionState.Init, FunctionState.UIInstance, FunctionState.UIInstanceAfter], function.EnterState);
            function.SetAssetLoadedFlag();
        });
        AcuPracticeToolPanel tools = Panel<AcuPracticeToolPanel>(body);
        // With this flag the same button brings the pens and leaves the skin on, where it would
        // otherwise switch to the structures.
        body.Do(() => tools._isXunxingPractice = true);
        Click(body, tools, "AppendMode");
        body.Until(() => body.World.Objects.AllComponents<AcuXunXingToolPanel>().Any(panel => panel.Object.IsOnInTree), "the pens");
        AcuXunXingToolPanel pens = Panel<AcuXunXingToolPanel>(body);
        Assert.Equal((true, true, "旋转模型"), (pens.Object.IsOnInTree, body.IsShown("PF_XiongBu_L"), Label()));
        Click(body, tools, "AppendMode");
        Assert.Equal((false, "开始划线"), (pens.Object.IsOnInTree, Label()));

        string Label() => tools.Object.Find("BG/Tools/AppendMode")!.GetBelow<CanvasButton>(alsoOff: true)!.Text;
    }

    [Fact]
    public void What_covers_the_meridian_goes_and_comes_back_but_no_clothes()
    {
        using OpenBody body = Open(() => new AcuPracticeScene(Lung, QuestionType.AcuMeridian, "", ExamOptionMode.Normal));
        AcuPracticeToolPanel tools = Panel<AcuPracticeToolPanel>(body);
        string row = ((IAcupointQuestions)body.View).LineManager.currentAcuGroup[0].Yincangzhedang;
        // The names come from the meridian's own list of covers, so the part examined is one that
        // hiding must affect.
        string muscle = KeltoAcuJlBuweiDefinition.PartNamesOf(row).Last();
        UiButton hide = body.Page("Pen_V").GetChild<UiButton>("hide")!;
        void Hide(bool isOn) => body.Do(() =>
        {
            // The state is set before the click fires, so the handler finds the button already
            // selected or released.
            hide.IsSelected = isOn;
            hide.OnClick.Fire();
        });

        Hide(true);
        Click(body, tools, "AppendMode");
        Assert.False(body.IsShown(muscle));
        Click(body, tools, "AppendMode");
        // Released while the skin shows. The clothes must stay off even so, whereas the muscle has
        // to be back when the structures are opened next.
        Hide(false);
        Assert.False(body.IsShown("PF_PEWA_ZheDang"));
        Click(body, tools, "AppendMode");
        Assert.True(body.IsShown(muscle));
    }

    [Fact]
    public void Dialogs_of_the_exam_cover_its_aids()
    {
        using OpenBody body = Open(() => new AcuExamScene("ACULX004", ExamOptionMode.Normal));
        ACUExamToolPanel tools = Panel<ACUExamToolPanel>(body);
        body.Tell(FunctionID.AcuExamTool, SceneMessageCMD.SetCameraOcclusion);
        // Without its touch component the panel takes no drags while a dialog covers it; the
        // second message gives it back.
        Assert.False(tools.Object.Get<CanvasTouches>()!.IsOn);
        body.Tell(FunctionID.AcuExamTool, SceneMessageCMD.RestoreCameraOcclusion);
        Assert.True(tools.Object.Get<CanvasTouches>()!.IsOn);
    }

    /// <summary>
    /// The two arms turn by opposite angles: x of -0.2 gives -15 degrees and 0.2 gives 15, at the
    /// same height. Between upper arm and forearm there is a height without any turn, and the scalp
    /// tilts about x instead.
    /// </summary>
    [Theory]
    [InlineData(0, 0.5, 0, 0, 0)] // the chest
    [InlineData(-0.2, 0.3, 0, 0, -15)] // the left arm
    [InlineData(0.2, 0.3, 0, 0, 15)]
    [InlineData(-0.3, 0, 0, 35, -35)] // the left forearm
    [InlineData(-0.3, 0.2557469, 0, 0, 0)] // between both
    [InlineData(0, 0.885, -45, 0, 0)] // the scalp
    public void Planes_follow_scalp_and_arms(float x, float y, float aboutX, float aboutY, float aboutZ)
    {
        var point = new Vector3(x, y, 0.02f);
        Vector3 turn = TouchPlanes.GetCanKaoXianRotation(TouchPlanes.CanculateRotationX(point), point);
        Assert.True(Vector3.Distance(new Vector3(aboutX, aboutY, aboutZ), turn) < 0.01f, $"{turn}");
    }

    /// <summary>
    /// The smaller part is dropped when the other is ten times as large, so 10 and 100 become 0 and
    /// 100. At eight times, 10 and 80, both remain, and a drag of zero stays zero.
    /// </summary>
    [Theory]
    [InlineData(10, 100, 0, 100)]
    [InlineData(100, 10, 100, 0)]
    [InlineData(10, 80, 10, 80)]
    [InlineData(0, 0, 0, 0)]
    public void A_clear_drag_turns_about_one_axis(float x, float y, float turnX, float turnY) =>
        Assert.Equal(new Vector2(turnX, turnY), AcuTouchAreaPanel.Straight(new Vector2(x, y)));

    private static OpenBody Open(Func<BaseKeltoScene> make) => AskedBody.Open(make, new QuestionUserList { title = "手太阴肺经" });

    /// <summary>
    /// Searches the whole world, not just one scene's panel root, and First throws if no such panel
    /// exists yet.
    /// </summary>
    private static T Panel<T>(OpenBody body)
        where T : BasePanel => body.World.Objects.AllComponents<T>().First();

    private static void Click(OpenBody body, AcuToolPanel tools, string group) =>
        body.Do(() => tools.Object.Find($"BG/Tools/{group}/Button")!.Get<CanvasButton>()!.OnClick.Call());
}
