/*
 * Tests how catalogue data is read without a running program: the module tree, the meridian of the
 * hour and the last lesson. Read turns a short bracket notation into the JSON nodes that
 * ModuleTree expects, so that each case fits on one line.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module.Tests;

public class CatalogueDataTests
{
    /// <summary>Names in brackets are what lies below; the last level has the leaves.</summary>
    [Theory]
    [InlineData("肩(三角肌(前屈,外展)),膝(股四头肌(伸膝))", true, "肩:三角肌/前屈 三角肌/外展|膝:股四头肌/伸膝")]
    [InlineData("大腿(前面,外侧),小腿(后面)", false, "newTree:大腿/前面 大腿/外侧 小腿/后面")]
    [InlineData("甲(乙(丙(丁)))", true, "甲:乙/丙")] // deeper leaves bear their ancestor's name
    [InlineData("甲(乙),丙(丁(戊)),己(庚)", true, "丙:丁/戊|己:庚/")] // after the first module of three levels all are tabs
    [InlineData("甲(乙(丙)),(乙(丁)),甲(戊(己))", true, "甲:乙/丙 戊/己")]
    [InlineData("", false, "")]
    public void ModulesBecomeTabsByTheirLevels(string tree, bool hasTabs, string tabs)
    {
        int at = 0;
        var found = ModuleTree.ReadTree(Read(tree, ref at), out bool has);
        Assert.Equal(hasTabs, has);
        Assert.Equal(tabs, string.Join("|", found.Select(tab => tab.Key + ":" + string.Join(
            " ", tab.Value.Select(leaf => $"{leaf.TextOf("type_name")}/{leaf.TextOf("model_name")}")))));
    }

    [Theory]
    [InlineData(4, "")]
    [InlineData(5, "大肠")]
    [InlineData(6, "大肠")]
    [InlineData(7, "")]
    [InlineData(23, "胆")]
    [InlineData(0, "胆")]
    public void ADoubleHourLastsTwoHoursAlsoOverMidnight(int hour, string meridian)
    {
        // The first entry has no readable time and must be passed over. The one of 05:00 covers
        // the hours 5 and 6, the one of 23:00 covers 23 and 0.
        var entries = (JsonArray)JsonNode.Parse("""
            [{"hours": "soon", "title": "?"}, {"hours": "2024-01-01 05:00:00", "title": "大肠"}, {"hours": "2024-01-01 23:00:00", "title": "胆"}]
            """)!;
        Assert.Equal(meridian, string.Concat(MeridianHours.Current(entries, hour).Select(entry => entry.TextOf("title"))));
    }

    [Fact]
    public void TheLastLessonSurvivesTheWayToItsPage()
    {
        var last = new WkHistoryItem(JsonNode.Parse("""{"courseId": 12, "chapterId": 7, "percent": 30, "totalDuration": 120, "name": "说\"好\""}"""));
        var read = new WkHistoryItem(JsonNode.Parse(System.Text.Json.JsonSerializer.Serialize(last)));
        // 30 of 120 gives the share 0.25; the quotes in the name show that escaping survives.
        Assert.Equal((12, 7, 0.25f, "说\"好\""), (read.courseId, read.chapterId, read.Share, read.name));
        // Without a duration the share is 0, not the result of a division by zero.
        Assert.Equal(0, new WkHistoryItem(new JsonObject()).Share);
    }

    private static JsonArray Read(string text, ref int at)
    {
        var nodes = new JsonArray();
        string name = "";
        JsonArray? below = null;
        for (; at <= text.Length; at++)
        {
            // The end of the text counts as a closing bracket, so the outermost level ends like
            // the others.
            char next = at < text.Length ? text[at] : ')';
            if (next == '(')
            {
                at++;
                // The inner call returns with the position on its closing bracket, and the loop's
                // own step then passes it.
                below = Read(text, ref at);
            }
            else if (next is ',' or ')')
            {
                // A node may lack a name if it has something below, as in "(乙(丁))"; an empty text
                // gives no node at all.
                if (name.Length > 0 || below is not null)
                {
                    nodes.Add(new JsonObject { ["amChName"] = name, ["children"] = below, ["amNo"] = "A" });
                }

                (name, below) = ("", null);
                if (next == ')')
                {
                    return nodes;
                }
            }
            else
            {
                name += next;
            }
        }

        return nodes;
    }
}
