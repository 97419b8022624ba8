using System.Text.Json.Nodes;

namespace Kelto.Module.Tests;

public sealed class HomeworkPaperTests
{
    private static readonly QuestionContainer container = QuestionContainer.Read(JsonNode.Parse("""
        {"jobName":"第六周","questionList":[
          {"id":1,"title":"甲","type":"多选","correct":"BD","option_a":"骨","option_b":"肌,腱","option_d":"肌"},
          {"id":2,"title":"乙","type":"","correct":"A","option_a":"一","option_b":"二"},
          {"id":3,"title":"右冈上肌","correct":"GangShangJi_R","question_type":"3D","app_id":"X1","hide_models":"A,B"}]}
        """));

    [Fact]
    public void Letters_stay_with_their_options_and_the_answer_decides_an_unknown_type()
    {
        IReadOnlyList<QuestionUiItem> questions = PaperUiItem.Of(container, null).PaperQuestionList;
        Assert.Equal(["A.骨", "B.肌,腱", "D.肌"], questions[0].OptionList);
        Assert.Equal(ChoiceType.SingleChoice, questions[1].ChoiceType);
        Assert.Equal("3.请选择：右冈上肌", questions[2].Title);
        Assert.Equal(new Paper3DData("X1", "A,B"), questions[2].Data);
    }

    [Fact]
    public void An_answer_sheet_comes_back_as_it_was_handed_in()
    {
        PaperUiItem paper = PaperUiItem.Of(container, null);
        paper.PaperQuestionList[0].UserSelects = ["D.肌", "B.肌,腱"];
        (paper.PaperQuestionList[2].UserSelects, paper.PaperQuestionList[2].IsError) = (["GangShangJi_L"], true);
        string content = HomeworkMarking.ProcessQuestions(paper).content;
        Assert.Equal(
            """[{"id":1,"userSelect":"D.肌,B.肌,腱","questionStatus":"1"},{"id":2,"userSelect":null,"questionStatus":"3"},{"id":3,"userSelect":"GangShangJi_L","questionStatus":"2"}]""",
            content);

        var data = new JsonObject { ["answerSheet"] = new JsonObject { ["submitStatus"] = "1", ["content"] = content } };
        IReadOnlyList<QuestionUiItem> stored = PaperUiItem.Of(container, GetUserInfoData.Read(data)).PaperQuestionList;
        Assert.Equal(["D.肌", "B.肌,腱"], stored[0].UserSelects!);
        Assert.Null(stored[1].UserSelects);
        Assert.Equal((false, true), (stored[0].IsError, stored[2].IsError));
    }

    [Theory]
    [InlineData(3, 1, "33.33%", 33, "哎呀，要努力哦~")]
    [InlineData(10, 6, "60.00%", 60, "不错哦~继续加油~")]
    [InlineData(10, 9, "90.00%", 90, "快满分啦，再努力一下")]
    [InlineData(2, 2, "100.00%", 100, "你真棒，不要骄傲哦~")]
    public void What_is_not_answered_counts_as_wrong(int total, int right, string accuracy, int points, string tip)
    {
        var paper = new PaperUiItem
        {
            PaperQuestionList = [.. Enumerable.Range(0, total).Select(at => new QuestionUiItem { UserSelects = at < right ? ["A.x"] : [] })],
        };
        GetUserInfoData result = GetUserInfoData.Of(paper);
        Assert.Equal((accuracy, points, tip), (result.accuracy, result.Points, result.Tip));
    }

    [Fact]
    public void A_homework_opened_over_another_changes_nothing_there()
    {
        using var world = new Engine.World();
        HomeWorkDefined asked = HomeWorkDefined.GetInstance();
        asked.AskForWork("1", "2", "1");
        HomeWorkDefined first = asked.Take();
        asked.AskForWork("3", "4", "1"); // never opened
        asked.AskForTemplate("7");
        HomeWorkDefined second = asked.Take();
        Assert.Equal(("1", "2", "1"), (first.jobId, first.classId, first.JobMode));
        Assert.Equal(("", "7", "-1"), (second.jobId, second.templateId, second.JobMode));
    }
}
