/*
 * Checks that work in progress survives a turn of the window: answers in a homework, a picked part
 * in an exam, a drawn meridian and a set needle. Each test brings the work to a halfway point,
 * turns, and then reads the state both from the operation behind the page and from the page
 * itself. All of them use the same Turn helper, which returns only when no panel is left behind.
 * Pages are looked up again after each turn, because the wide and the upright form are different
 * components.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

/// <summary>Questions, answers and drawings go on when the window turns, in both ways, and nobody is asked for them again.</summary>
public sealed class TurningWorkTests : HomeworkHands
{
    private static BaseKeltoScene Scene => SceneManagement.instance.getCurrentScene()!;

    [Fact]
    public void A_homework_stays_at_its_question_with_its_answers()
    {
        Question(Open("1", "1"), "1/10");
        Choose(Page(), 1);
        Tap(server, Item(Page()), "btnNext");
        Choose(Page(), 0);
        // Counted once the questions are there. The same count at the end shows that no turn asked
        // the server for them again.
        int asked = Requests(server, "getQuestionsByMode");
        foreach (bool isWide in (bool[])[true, false])
        {
            Turn(server.World, isWide);
            Assert.Equal(isWide ? "TestMode_H" : "TestMode_V", Page().Name);
            Question(Page(), "2/10");
            // The second question was answered with option 0 before the first turn, and the mark
            // must be set on the newly built page too.
            Assert.True(Options(Page()).GetChildAt(0) is UiButton { IsSelected: true });
        }

        // Nine taps starting at question 2: eight lead to question 10 and the ninth goes past it
        // to the result.
        for (int i = 2; i <= 10; i++)
        {
            Tap(server, Item(Page()), "btnNext");
        }

        Turn(server.World, isWide: true);
        // Only two of the ten questions were answered, so a count of nine wrong ones must include
        // unanswered ones.
        Assert.Equal("9题", ((UiComponent)((UiComponent)Page().GetChild("ResultMenu")!).GetChildByPath("body/figures")!).GetChild("WrngText")!.Text);
        Assert.Equal(asked, Requests(server, "getQuestionsByMode"));

        // Found by a child that both forms have, because the name of the page changes between
        // TestMode_H and TestMode_V.
        UiComponent Page() => Scene.UiManager.UIPageRoot!.Children.OfType<UiComponent>().First(static part => part.GetChild("ExercisesList") is not null);
    }

    [Fact]
    public void A_part_that_is_picked_for_a_question_stays_to_be_checked()
    {
        // The paper must be in place before the scene opens, because the exam takes its questions
        // from CurrentPaperList.
        Make(server, static () =>
        {
            TwoParts.Install();
            ExamDefined.GetInstance().CurrentPaperList = new PaperList
            {
                questionLists = [new() { id = 1, correct = "Test1", title = "a" }, new() { id = 2, correct = "Test2", title = "b" }], questionsInfos = new QuestionsInfo(),
            };
            SceneManagement.Open(new ModelExamScene("JCMXST001M", PPTRkeyMode.CopyPTT, ExamOptionMode.Normal), AddScentType.Overlay);
            return true;
        });
        server.Until(static () => Scene is ModelExamScene && Scene.isRuning(), "the exam");
        ModelOperationFunciton operation = Scene.modelViewList.SelectMany(static view => view.Functions).OfType<ModelOperationFunciton>().First();
        server.Until(() => operation.TempQuestionData.id == 1 && Scene.modelViewList[0].State == ModelViewState.Run, "the first question"); // the page asks once more when the model stands
        // The pick is sent before the turn and the check after it. "Test1" is the right answer to
        // question 1, so the check can only come out without an error if the pick was kept.
        Tell(SceneMessageCMD.SimpleSelectModelRMUpdate, "Test1");
        Turn(server.World, isWide: true);
        Tell(SceneMessageCMD.CheckCorrentAnswer, null);
        Assert.True(ExamDefined.GetInstance().CurrentPaperList!.questionLists![0].userSelectInfo is { isShowAs: true, isError: false });

        void Tell(SceneMessageCMD message, object? para) => Make(server, () =>
        {
            Scene.SendMessageInScene(FunctionID.ModelView_Anatomy, FunctionID.AcuExamOperation, message, para, false);
            return true;
        });
    }

    /// <summary>Turns the window and waits until every panel has followed.</summary>
    internal static void Turn(World world, bool isWide)
    {
        world.Screen.Resize(isWide ? 1600 : 900, isWide ? 900 : 1600);
        world.Posts.Add(() => UIManager.InitScreenOrientation(isWide));
        // At least 20 frames are run, since there may be no laggards yet while the posted turn has
        // not been taken up. After 300 frames the loop gives up and the assertion below reports
        // who is missing.
        for (int i = 0; i < 300 && (i < 20 || Scene.UiManager.Laggards.Any()); i++)
        {
            world.Frame.Run(1f / 60);
            Thread.Sleep(1); // panels load beside the frames
        }

        Assert.Empty(Scene.UiManager.Laggards);
    }
}

/// <summary>The same for needles and drawn meridians.</summary>
public sealed class TurningPracticeTests
{
    private const string Body = "AA0100001N";

    [Fact]
    public void A_drawing_goes_on_with_its_points_and_its_pen()
    {
        using OpenBody body = AskedBody.Open(
            static () => new AcuPracticeScene(Body, QuestionType.AcuMeridian, "", ExamOptionMode.Normal), new QuestionUserList { title = "手太阴肺经" });
        AcuMeridianFunction operation = body.Function<AcuMeridianFunction>();
        body.Until(() => operation.selectedPointName == "中府", "the first point");
        Place node = body.View.ModelOperatorHandle!.newSceneObject.Place;
        // Turns a point on the body into a place on the screen, because MouseDown takes screen
        // positions.
        Vector3 chest = Camera.Main!.ToScreen(node.ToWorld(new Vector3(0.05f, 0.45f, 0.1f)));
        body.Do(() => operation.MouseDown(chest));
        // The second press at the same spot sets the second point. The drawing then asks for the
        // third, 天府, which is index 2 in the list on the card.
        body.Do(() => operation.MouseDown(chest));
        TurningWorkTests.Turn(body.World, isWide: true);
        Assert.Equal((2, "天府"), (operation.acuPointBalls.Count, operation.selectedPointName));
        Assert.Equal(2, Card().GetChild<UiList>("MeridianList")!.SelectedIndex);

        body.Tell(FunctionID.All, SceneMessageCMD.AcuTeachOpen, true);
        // A score is put in by hand so that the next turn has something to lose. It must still be
        // 40 when the page is upright again.
        operation.TempQuestionData.userSelectInfo = new UserSelectInfo { score = 40 };
        TurningWorkTests.Turn(body.World, isWide: false);
        Assert.True(body.World.Objects.AllComponents<AcuPracticeToolPanel>().Single().isBrushActive);
        // The teaching panel was opened in the wide form, so its upright counterpart must come up
        // open by itself.
        Assert.True(body.Page("TeachPanelV2_V").IsVisible);
        Assert.Equal(40, operation.TempQuestionData.userSelectInfo?.score);

        // Looks into the wide page by name, so it can only be used while the window is wide.
        UiComponent Card() => (UiComponent)body.Page("AcuOption_H").GetChild<UiList>("ExercisesList")!.GetChildAt(0);
    }

    [Fact]
    public void A_needle_keeps_its_length_and_depth()
    {
        using OpenBody body = AskedBody.Open(
            static () => new AcuPracticeScene(Body, QuestionType.AcuPoint, "", ExamOptionMode.Normal),
            new QuestionUserList { id = 1, title = "足三里", correct = "ZuSanLi" }, new QuestionUserList { id = 2, title = "梁丘", correct = "LiangQiu" });
        AcuPracticeOperationFunction operation = body.Function<AcuPracticeOperationFunction>();
        body.Do(() => body.Scene.IsRemoveScene()); // the guide
        Choose("AcuOption_V");
        foreach (string page in (string[])["AcuOption_H", "AcuOption_V"])
        {
            // The last letter of the page name tells the form, so the window turns to wide first
            // and then back to upright.
            TurningWorkTests.Turn(body.World, page.EndsWith('H'));
            UiComponent card = Card(page);
            // Needle 3 comes from the tap on the fourth entry of the list, and depth 1 goes with
            // the slider at 50. Both must hold in the operation and on the rebuilt card.
            Assert.Equal((3, 1f), (operation.currentZhenIndex, operation.currentDepth));
            Assert.Equal((2, 3, 50), (card.GetController("Step")!.SelectedIndex, card.GetChild<UiList>("steplist")!.SelectedIndex, (int)card.GetChild<UiSlider>("depthSlider")!.Value));
        }

        void Choose(string page)
        {
            UiList steps = body.Page(page).GetChild<UiList>("steplist")!;
            body.Tap(steps.GetChildAt(1));
            // The card is looked up again after the first tap, which has moved it on to the step
            // where the needle is chosen.
            body.Tap(Card(page).GetChild<UiList>("steplist")!.GetChildAt(3));
            body.Do(() =>
            {
                UiSlider depth = Card(page).GetChild<UiSlider>("depthSlider")!;
                depth.Value = 50;
                // Fired by hand after the value is set, so that whoever listens for changes of the
                // slider hears of the new depth.
                depth.OnChanged.Fire();
            });
        }

        UiComponent Card(string page) => (UiComponent)body.Page(page).GetChild<UiList>("ExercisesList")!.GetChildAt(0);
    }
}
