using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>Needles and marks on the skin, and what they are worth.</summary>
public sealed class NeedlingTests
{
    private const int OneAndHalf = 2;
    private const int Longest = 3;

    [Theory]
    [InlineData(1.5f, "1-1.5", 0)]
    [InlineData(0.99f, "1-1.5", -1)]
    [InlineData(1.05f, "1", 0)]
    [InlineData(1.07f, "1", 1)]
    [InlineData(1.99f, "1-2", 0)]
    [InlineData(2, "1-2", 1)] // up to its handle
    public void Depths_lie_in_a_range_or_near_a_number(float depth, string asked, int compared) =>
        Assert.Equal(compared, NeedleScore.CompareDepth(depth, Longest, asked));

    [Theory]
    [InlineData("1-2-3")]
    [InlineData("deep")]
    [InlineData("")]
    public void Other_depths_are_faults_of_the_question(string asked) => Assert.Throws<FormatException>(() => NeedleScore.CompareDepth(1, Longest, asked));

    [Theory]
    [InlineData(60, NeedleType.Direct)]
    [InlineData(50, NeedleType.Oblique)]
    [InlineData(45, NeedleType.Flat)]
    [InlineData(-1, null)]
    public void Angles_have_three_types(float angle, NeedleType? type) => Assert.Equal(type, NeedleScore.TypeOf(angle));

    [Theory]
    [InlineData("", 10)]
    [InlineData("_R", -80)]
    public void A_needle_counts_on_either_side_and_stands_again_as_it_was_judged(string side, int turn)
    {
        using OpenBody body = Open(Question(), Question());
        AcuPracticeOperationFunction operation = body.Function<AcuPracticeOperationFunction>();
        Place node = body.View.ModelOperatorHandle!.newSceneObject.Place;
        body.Do(() =>
        {
            node.TurnInWorld(Vector3.UnitY, turn);
            node.LocalScale *= 1.3f;
        });
        Touch(body, "LiangQiu" + side);
        UserSelectInfo answer = operation.TempQuestionData.userSelectInfo!;
        Assert.Equal((90f, 50), (answer.correctNeedleRotation, answer.score)); // upright, in the right place

        Tell(body, SceneMessageCMD.AcuZhenDepthValue, 0.4f);
        Tell(body, SceneMessageCMD.AcuChangeZhen, OneAndHalf);
        Assert.Equal((OneAndHalf, 0f, 75), (answer.correctZhenIndex, answer.correctNeedleDepth, answer.score));
        Tell(body, SceneMessageCMD.AcuZhenDepthValue, 1.1f);
        Assert.Equal(100, answer.score);

        // Turning the body changes no angle; dragging the needle does.
        Tell(body, SceneMessageCMD.AcuZhenRot, null);
        body.Do(() => operation.RotateDown(new Vector3(300, 300, 0)));
        body.Do(() => node.TurnInWorld(Vector3.UnitY, 20));
        body.Do(() => operation.RotateMove(new Vector3(300, 300, 0), default));
        Assert.Equal(90, answer.correctNeedleRotation, 0.1f);
        body.Do(() => node.TurnInWorld(Vector3.UnitY, -20));
        body.Do(() => operation.RotateMove(new Vector3(300, 600, 0), default));
        Assert.InRange(answer.correctNeedleRotation, 30, 59);
        Assert.Equal(75, answer.score);
        Tell(body, SceneMessageCMD.CheckCorrentAnswer, null);
        (float tilt, Vector3 place, Vector3 up) = (answer.correctNeedleRotation, Needle(operation).Position, Needle(operation).Up);

        // The next question asks for another depth and another view.
        Tell(body, SceneMessageCMD.AcuZhenDepthValue, 0f);
        Tell(body, SceneMessageCMD.UpdateCurrentQuestionIndex, 2);
        Assert.Null(operation.userSelectQiuObj);
        body.Do(() => node.TurnInWorld(Vector3.UnitY, 100));
        Tell(body, SceneMessageCMD.UpdateCurrentQuestionIndex, 1);
        Assert.Equal((tilt, 1.1f, 75, true), (answer.correctNeedleRotation, answer.correctNeedleDepth, answer.score, answer.isShowAs));
        Assert.True(Vector3.Distance(place, Needle(operation).Position) < 0.0005f, $"{place} {Needle(operation).Position}");
        Assert.True(Vector3.Distance(up, Needle(operation).Up) < 0.001f);
        Touch(body, "LiangQiu");
        Assert.Equal(75, answer.score);
    }

    [Fact]
    public void The_best_needle_in_another_place_is_wrong()
    {
        using OpenBody body = Open(Question());
        Tell(body, SceneMessageCMD.AcuChangeZhen, OneAndHalf);
        Touch(body, "ZuSanLi");
        Tell(body, SceneMessageCMD.AcuZhenDepthValue, 1.1f);
        Tell(body, SceneMessageCMD.CheckCorrentAnswer, null);
        UserSelectInfo answer = body.Function<AcuPracticeOperationFunction>().TempQuestionData.userSelectInfo!;
        Assert.Equal((75, true), (answer.score, answer.isError));
    }

    /// <summary>Three of four things are right each time, which is enough wherever the fourth does no harm.</summary>
    [Theory]
    [InlineData("1-1.2", "2", 1.1f, false)]
    [InlineData("1.2-1.4", "2", 1.1f, false)]
    [InlineData("0.5-0.8", "2", 1.1f, true)]
    [InlineData("1-1.2", "0,1", 1.1f, true)]
    public void Too_deep_or_upright_where_that_is_forbidden_is_never_right(string depth, string angles, float given, bool isWrong)
    {
        using OpenBody body = Open(new QuestionUserList { correct = "LiangQiu", zhenspec = "1.5", zhendepth = depth, zhentrick = angles });
        Touch(body, "LiangQiu");
        Tell(body, SceneMessageCMD.AcuChangeZhen, OneAndHalf);
        Tell(body, SceneMessageCMD.AcuZhenDepthValue, given);
        Tell(body, SceneMessageCMD.CheckCorrentAnswer, null);
        UserSelectInfo answer = body.Function<AcuPracticeOperationFunction>().TempQuestionData.userSelectInfo!;
        Assert.Equal(isWrong, answer.isError);
        Assert.True(answer.score >= 75);
    }

    /// <summary>
    /// Below 中府 lies the lung, above 巨阙 the heart: their texts lead the needle away. The eye is pushed up from 承泣 and out from 睛明;
    /// what goes there hurts it, even if it still counts as upright. Above and beside 风池 lies the end of the brain.
    /// </summary>
    [Theory]
    [InlineData("ACULX001", "ZhongFu", "0,1", -600, 0, false)]
    [InlineData("ACULX001", "ZhongFu", "0,1", 600, 0, true)]
    [InlineData("ACULX001", "ZhongFu_R", "0,1", 600, 0, false)]
    [InlineData("ACULX001", "ZhongFu_R", "0,1", -600, 0, true)]
    [InlineData("ACULX004", "JuQue", "0,1", 0, 300, false)]
    [InlineData("ACULX004", "JuQue", "0,1", 0, -300, true)]
    [InlineData("ACULX006", "LianQuan", "0,1", 0, -300, false)]
    [InlineData("ACULX006", "LianQuan", "0,1", 0, 300, true)]
    [InlineData("ACULX006", "FengChi", "1", 480, 120, false)]
    [InlineData("ACULX006", "FengChi", "1", -480, 120, true)]
    [InlineData("ACULX006", "FengChi", "1", 0, -240, true)]
    [InlineData("ACULX006", "ChengQi", "2", 0, 120, false)]
    [InlineData("ACULX006", "ChengQi", "2", 0, -120, true)]
    [InlineData("ACULX006", "JingMing", "2", -150, 0, false)]
    [InlineData("ACULX006", "JingMing", "2", -900, 0, true)]
    [InlineData("ACULX006", "JingMing_R", "2", 900, 0, true)]
    public void A_needle_that_leans_against_its_text_is_wrong(string view, string point, string angles, float across, float up, bool isWrong)
    {
        using OpenBody body = AskedBody.Open(
            () => new AcuPracticeScene(view, QuestionType.AcuPoint, "", ExamOptionMode.Normal),
            [new QuestionUserList { correct = point.Replace("_R", ""), zhenspec = "1", zhendepth = "0.5-0.8", zhentrick = angles }]);
        AcuPracticeOperationFunction operation = body.Function<AcuPracticeOperationFunction>();
        Touch(body, point);
        Tell(body, SceneMessageCMD.AcuChangeZhen, 1);
        Tell(body, SceneMessageCMD.AcuZhenDepthValue, 0.6f);
        Tell(body, SceneMessageCMD.AcuZhenRot, null);
        body.Do(() => operation.RotateDown(new Vector3(500, 500, 0)));
        body.Do(() => operation.RotateMove(new Vector3(500 + across, 500 + up, 0), default));
        Assert.Equal((!isWrong, isWrong ? 75 : 100), (operation.IsCorrect, operation.TempQuestionData.userSelectInfo!.score));
    }

    [Fact]
    public void A_point_of_the_back_that_was_sought_on_the_chest_turns_to_the_viewer()
    {
        using OpenBody body = AskedBody.Open(
            () => new AcuPracticeScene("ACULX001", QuestionType.AcuPoint, "", ExamOptionMode.Normal), [new QuestionUserList { correct = "FeiShu" }]);
        Place node = body.View.ModelOperatorHandle!.newSceneObject.Place;
        body.Do(() => node.TurnInWorld(Vector3.UnitY, 180));
        Vector3 front = node.Forward;
        Touch(body, "ZhongFu");
        Tell(body, SceneMessageCMD.CheckCorrentAnswer, null);
        body.Until(() => Vector3.Dot(front, node.Forward) < -0.7f, "the back");
    }

    /// <summary>Face and nape are one region. What is asked first counts most, then the number.</summary>
    [Theory]
    [InlineData("ACULX006", true, "YingXiang")]
    [InlineData("ACULX006", false, "FengFu", "YingXiang", "ChengQi")]
    [InlineData("ACULX001", false, "ShaoZe", "NaoShu", "TianZong")]
    public void A_paper_begins_with_the_side_that_shows_its_points(string view, bool isFront, params string[] points)
    {
        using OpenBody body = AskedBody.Open(
            () => new AcuPracticeScene(view, QuestionType.AcuPoint, "", ExamOptionMode.Normal), [.. points.Select(point => new QuestionUserList { correct = point })]);
        Vector3 face = body.View.ModelOperatorHandle!.newSceneObject.Place.Forward;
        Assert.Equal(isFront, Vector3.Dot(face, Camera.Main!.Place.Forward) < 0);
    }

    [Fact]
    public void A_reopened_paper_shows_its_answer_from_where_it_was_given()
    {
        QuestionUserList question = Question();
        using (OpenBody body = Open(question))
        {
            body.Do(() => body.View.ModelOperatorHandle!.newSceneObject.Place.TurnInWorld(Vector3.UnitY, -80));
            Touch(body, "LiangQiu_R");
            Tell(body, SceneMessageCMD.CheckCorrentAnswer, null);
        }

        using OpenBody again = Open(question);
        Assert.True(camera_params.AreSame(question.userSelectInfo!.userSelectTextArray![0], again.View.GetCameraParam()));
    }

    [Fact]
    public void Exams_ask_on_their_own_view_and_show_what_was_right()
    {
        using OpenBody body = AskedBody.Open(() => new AcuExamScene("ACULX002", ExamOptionMode.Normal));
        AcuExamOperationFunction operation = body.Function<AcuExamOperationFunction>();
        body.Do(() => ExamDefined.GetInstance().CurrentPaperList = new PaperList { questionLists = [Question()] });
        Tell(body, SceneMessageCMD.UpdateCurrentQuestionIndex, 1);
        Touch(body, "ZuSanLi");
        Assert.False(operation.IsCorrect);
        Tell(body, SceneMessageCMD.CheckCorrentAnswer, null);
        Assert.True(operation.TempQuestionData.userSelectInfo is { isError: true, isShowAs: true });
        Assert.True(operation.CorrectAcupointsObj!.Get<MeshRenderer>()!.IsOn);
    }

    /// <summary>Both halves of the skin meet there.</summary>
    [Fact]
    public void A_touch_exactly_on_the_midline_counts()
    {
        using OpenBody body = AskedBody.Open(() => new AcuExamScene("ACULX004", ExamOptionMode.Normal));
        string[] points = ["QiHai", "GuanYuan", "ZhongJi"];
        body.Do(() => ExamDefined.GetInstance().CurrentPaperList = new PaperList { questionLists = [.. points.Select(point => new QuestionUserList { correct = point })] });
        Assert.All(points.Index(), point =>
        {
            Tell(body, SceneMessageCMD.UpdateCurrentQuestionIndex, point.Index + 1);
            Touch(body, point.Item);
            Assert.True(body.Function<AcuExamOperationFunction>().IsCorrect);
        });
    }

    private static QuestionUserList Question() => new() { title = "梁丘", correct = "LiangQiu", zhenspec = "1.5", zhendepth = "1-1.2", zhentrick = "2" };

    private static OpenBody Open(params List<QuestionUserList> questions) =>
        AskedBody.Open(() => new AcuPracticeScene("ACULX002", QuestionType.AcuPoint, "", ExamOptionMode.Normal), questions);

    private static void Tell(OpenBody body, SceneMessageCMD message, object? what) => body.Tell(FunctionID.AcuExamOperation, message, what);

    private static Place Needle(AcuPracticeOperationFunction operation) => operation.userSelectQiuObj!.Children[^1].Place;

    private static void Touch(OpenBody body, string point)
    {
        ACUData data = ((IAcupointQuestions)body.View).acuData!;
        Vector3 at = Camera.Main!.ToScreen(data.qiu.Find(ball => ball.Name == point)!.Place.Position);
        Tell(body, SceneMessageCMD.CursorSelected, at with { Z = 0 });
    }
}
