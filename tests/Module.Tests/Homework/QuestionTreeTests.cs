using System.Text.Json.Nodes;
using Kelto.Module.ClassModule;

namespace Kelto.Module.Tests;

public sealed class QuestionTreeTests
{
    [Fact]
    public void Ticks_spread_down_and_up()
    {
        var root = new QuestionNode();
        QuestionNode group = root.AddChild("g", null, false);
        QuestionNode first = group.AddChild("1", null, false);
        QuestionNode last = group.AddChild("2", null, false);
        QuestionNode other = root.AddChild("h", null, false);

        group.Selected = true;
        Assert.True(first.Selected && last.Selected && !root.Selected);
        last.Selected = false;
        Assert.False(group.Selected);
        last.Selected = other.Selected = true;
        Assert.True(group.Selected && root.Selected);
    }

    [Fact]
    public void A_folded_group_is_one_row()
    {
        QuestionNode root = QuestionNode.FromGroups((JsonArray)JsonNode.Parse("""
            [{"title":"g","data":[{"title":"1"},{"title":"2"}]},{"title":"h","data":[{"title":"3"}]}]
            """)!);
        root.Children[1].MoveToTop();
        root.Children[1].Fold = true;
        Assert.Equal("h 3 g", string.Join(' ', root.Flatten.Select(row => row.Name)));
        Assert.Equal("h 3 g 1 2", string.Join(' ', root.DeepChildren.Select(node => node.Name)));
    }

    [Theory]
    [InlineData("59.5%", true)]
    [InlineData("60%", false)]
    [InlineData("-", false)]
    [InlineData("", false)]
    public void A_low_share_is_marked_and_what_is_no_number_stays_plain(string rate, bool isMarked) =>
        Assert.Equal(isMarked ? $"[color=#FFA235]{rate}[/color]" : rate, WorkDetailFunction.Marked(rate));

    [Fact]
    public void A_share_of_nothing_draws_an_empty_bar() => Assert.Null(WorkDetailFunction.NumberIn("NaN%"));
}
