using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class SearchTests
{
    [Theory]
    [InlineData("胫骨", "左胫骨")]
    [InlineData("jinggu", "左胫骨")]
    [InlineData("zuojing", "左胫骨")]
    [InlineData("getjdt", "左股二头肌短头")]
    [InlineData("biceps brachii", "左肱二头肌长头")]
    [InlineData("Biceps", "左肱二头肌长头")]
    [InlineData("Left ulnar nerve", "左尺神经")]
    [InlineData("knee joint", "膝关节")]
    [InlineData("DELTOID", "三角肌")]
    [InlineData("氣户", "气户")]
    public void A_name_is_found_as_it_is_written_sounds_or_begins(string typed, string expected)
    {
        using var content = new ContentCopy();
        Assert.Contains(expected, SearchKeywordDefined.GetInstance().LocalWords(typed, SearchType.All));
    }

    /// <summary>The best hit comes first, however students and patients write it.</summary>
    [Theory]
    [InlineData("股骨", "左股骨")]
    [InlineData("正中神经", "左正中神经")]
    [InlineData("hegu", "合谷")]
    [InlineData("liver", "肝")]
    [InlineData("ACL", "左前交叉韧带")]
    [InlineData("zu san li", "足三里")]
    [InlineData("足三里穴", "足三里")]
    [InlineData("Ren 4", "关元")]
    [InlineData("P6", "内关")]
    [InlineData("腰椎间盘", "椎间盘 L1/L2")]
    [InlineData("L4", "第四腰椎")]
    [InlineData("S1", "骶骨")]
    [InlineData("left optic nerve", "视神经")]
    [InlineData("left atrium", "左心房")]
    [InlineData("右侧股骨", "右股骨")]
    [InlineData("肱二头肌", "左肱二头肌长头")]
    public void What_is_meant_comes_first(string typed, string expected)
    {
        using var content = new ContentCopy();
        Assert.Equal(expected, Hits(typed)[0].ResName);
    }

    [Theory]
    [InlineData("LU7")]
    [InlineData("lu 7")]
    [InlineData("Lu-7")]
    [InlineData("lie que")]
    [InlineData("列缺穴")]
    public void A_point_is_found_however_it_is_typed(string typed)
    {
        using var content = new ContentCopy();
        Assert.Equal("列缺", Hits(typed)[0].ResName);
        Assert.Equal("LieQue", new AcuDaoImpl().searchAcu(typed, "QX101PLUS").Single().acuList.Single().qiu);
        Assert.Empty(SearchKeywordDefined.GetInstance().LocalWords(typed, SearchType.Model));
    }

    [Fact]
    public void Every_points_code_finds_it()
    {
        using var content = new ContentCopy();
        List<(string Name, string Code)> points =
            ContentRows.Read(row => (row.Text(0), row.Text(1)), "select acu_name, code from acu_submodel where code != '' and zhen not like 'JML%'");
        Assert.DoesNotContain(points, point => Hits(point.Code).Find(hit => hit.ResType == "acu_single")?.ResName != point.Name);
    }

    [Theory]
    [InlineData("右三叉神经", "NSJ_R_05")]
    [InlineData("left optic nerve", "NSJ_L_02")]
    [InlineData("三叉神经", "NSJ_L_05,NSJ_R_05")]
    [InlineData("右三叉神经行程", "LJ_L_05")]
    public void The_typed_side_is_shown(string typed, string parts)
    {
        using var content = new ContentCopy();
        Assert.Equal(parts, SearchKeywordDefined.OnSide(Hits(typed)[0].ResNo, typed));
    }

    /// <summary>What the page shows for a text.</summary>
    internal static List<SearchResDefinition> Hits(string typed) =>
        SearchResDefined.GetInstance(false).GetSearchResultList(SearchKeywordDefined.GetInstance().WordsFor(typed, SearchType.All), SearchType.All);

    [Fact]
    public void The_server_proposes_words_and_finds_content()
    {
        using var server = new RunningServer();
        List<string>? words = null;
        List<SearchResDefinition>? all = null;
        List<SearchResDefinition>? models = null;
        server.World.Posts.Add(() =>
        {
            SearchKeywordDefined.GetInstance().GetCorvalisAssociativeWordList("骨", SearchType.Model, "", list => words = list);
            SearchResDefined.GetInstance(false).GetSearchResultOnline("骨", list => all = list, "");
            SearchResDefined.GetInstance(false).GetCorvalisSearchResultOnline("骨", "", SearchType.Model, list => models = list);
        });
        server.Until(() => words is not null && all is not null && models is not null, "the answers");
        Assert.NotEmpty(words!);
        Assert.All(all!.Concat(models!), result => Assert.Contains("骨", result.ResName));
        Assert.InRange(models!.Count, 1, all!.Count);
    }

    [Fact]
    public async Task A_long_text_is_answered_at_once()
    {
        using var content = new ContentCopy();
        SearchKeywordDefined.GetInstance().LocalWords("骨", SearchType.All);
        string text = string.Concat(Enumerable.Repeat("重行长乐", 5000));
        await Task.Run(() => SearchKeywordDefined.GetInstance().LocalWords(text, SearchType.All)).WaitAsync(TimeSpan.FromSeconds(20));
    }

    [Fact]
    public void Short_names_come_first_and_other_scopes_never()
    {
        using var content = new ContentCopy();
        List<string> words = SearchKeywordDefined.GetInstance().LocalWords("中府", SearchType.Model);
        Assert.Empty(words);
        words = SearchKeywordDefined.GetInstance().LocalWords("左胫骨", SearchType.All);
        Assert.Equal("左胫骨", words[0]);
        Assert.Equal(words.Count, words.Distinct().Count());
    }

    [Fact]
    public void Results_open_the_part_in_its_content()
    {
        using var content = new ContentCopy();
        SearchResDefinition part = SearchResDefined.GetInstance(false).GetSearchResultList("左胫骨", SearchType.Model)[0];
        Assert.Equal(("JCMXST001M", "JingGu_L", "骨骼系统", "男性结构", 0), (part.AppId, part.ResNo, part.Classify, part.MoudleName, part.SearchSort));

        List<SearchResDefinition> inScene = SearchResDefined.GetInstance(false).GetSearchResultListByNounNo("SZMX0001", "肱骨", SearchType.Model, true);
        Assert.Equal(["GongGu_L", "GongGu_R"], inScene.Select(result => result.ResNo));
        Assert.Equal("当前视图", inScene[0].MoudleName);
        Assert.Empty(SearchResDefined.GetInstance(false).GetSearchResultListByNounNo("SZMX0001", "肱骨", SearchType.Acu, true));
        Assert.Empty(SearchResDefined.GetInstance(false).GetSearchResultListByNounNo("nothing", "肱骨", SearchType.All, true));
    }

    [Fact]
    public void A_muscle_of_several_pieces_is_found_as_a_whole()
    {
        using var content = new ContentCopy();
        Assert.Equal("三角肌", SearchKeywordDefined.GetInstance().LocalWords("三角", SearchType.Model)[0]);
        SearchResDefinition whole = SearchResDefined.GetInstance(false).GetSearchResultList("三角肌", SearchType.Model).Single(result => result.ResName == "三角肌");
        Assert.Equal(6, whole.ResNo.Split(',').Length);
    }

    [Theory]
    [InlineData("%")]
    [InlineData("_")]
    public void Signs_are_looked_for_as_they_are_typed(string typed)
    {
        using var content = new ContentCopy();
        Assert.Empty(SearchResDefined.GetInstance(false).GetSearchResultList(typed, SearchType.All));
        Assert.Empty(SearchResDefined.GetInstance(false).GetSearchResultListByNounNo("SZMX0001", typed, SearchType.Model, true));
    }

    [Fact]
    public void Kinds_of_results_bear_names_in_the_users_language()
    {
        using var content = new ContentCopy();
        MultiLanguageSystem.Instance.SetLanguage("en");
        DBUtils._DBInstance.SetDbPath(content.Path);
        SearchResDefinition part = SearchResDefined.GetInstance(false).GetSearchResultList("左胫骨", SearchType.Model)[0];
        Assert.Equal((MultiLanguageSystem.Instance.GetTxtContent(87), 0), (part.SearchType, part.SearchSort));
        Assert.NotEqual("结构", part.SearchType);
    }

    [Fact]
    public void The_server_is_asked_only_for_what_is_unknown()
    {
        using var server = new RunningServer();
        SearchWords known = server.Await(() => SearchKeywordDefined.GetInstance().GetAssociativeWordList("胫骨", SearchType.All));
        SearchWords unknown = server.Await(() => SearchKeywordDefined.GetInstance().GetAssociativeWordList("12&x=1", SearchType.All));
        Assert.Equal(-1, known.Status);
        Assert.InRange(unknown.Status, 0, 1);

        server.Ask("trial/fault?kind=silence");
        Assert.Equal(-1, server.Await(() => SearchKeywordDefined.GetInstance().GetAssociativeWordList("12", SearchType.All)).Status);
    }

    /// <summary>Who misspells a name is shown it; who writes English isn't shown what sounds a little like it.</summary>
    [Fact]
    public void The_server_proposes_only_what_may_be_meant()
    {
        using var server = new RunningServer();
        string? First(string typed)
        {
            JsonNode? answer = Json.Read(server.Ask("v5/app/search/searchSuggestV5?resType=All&keywordPrefix=" + Uri.EscapeDataString(typed)));
            Assert.True(answer.IsSuccess());
            return answer.ListOf("suggestList").FirstOrDefault()?.ToString();
        }

        Assert.Equal(
            ["足三里", "左肱二头肌腱", null, null],
            new[] { "zusanlli", "gongertoji", "knee pain", "carpal tunnel" }.Select(First));
    }

    [Fact]
    public void History_keeps_whole_keywords_newest_first()
    {
        using var world = new World();
        world.Settings.Set("HistoryList", "old,older");
        SearchHistoryDefined history = SearchHistoryDefined.GetInstance();
        history.InsertHistory("a,b", SearchType.All);
        history.InsertHistory("older", SearchType.All);
        Assert.Equal(["older", "a,b", "old"], history.GetHistoryList(SearchType.All));
        Assert.Empty(history.GetHistoryList(SearchType.Acu));

        for (int i = 0; i < 9; i++)
        {
            history.InsertHistory($"{i}", SearchType.Model);
        }

        Assert.Equal(["8", "7", "6", "5", "4", "3", "2", "1"], history.GetHistoryList(SearchType.Model));
        history.RemoveAllHistory(SearchType.Model);
        Assert.Empty(history.GetHistoryList(SearchType.Model));
    }

    [Theory]
    [InlineData("GuGu_L,DaTui", true)]
    [InlineData("GuGu_L,QZD_GuGu_L", false)]
    public void A_result_outside_the_content_is_told(string names, bool isOutside)
    {
        using var world = new World();
        Assert.Equal(isOutside, SearchJumpSceneDefined.GetInstance().JumpModelSceneJudgment("""{"GuGu_L":-1}""", names));
    }
}
