/*
 * Checks how a pair of joint motions turns a slider value into an angle, and how rows of
 * free_anim_info become groups of pairs. The first needs nothing but the two fixed motions below.
 * The second runs on a copy of the content whose motion tables are emptied and filled anew, so the
 * expected groups follow from the inserted rows alone.
 */
namespace Kelto.Module.Tests;

public sealed class JointTests
{
    private static readonly free_anim_info left = new() { free_No = "a", LayerText = "3", ch_name = "前屈", MostText = "60" };
    private static readonly free_anim_info right = new() { free_No = "b", LayerText = "4", ch_name = "后伸", MostText = "40" };

    /// <summary>
    /// The middle, 50, is zero, and each half runs up to the MostText of its side. 25 is half way
    /// to the left end, half of 60; 75 is half way to the right end, half of 40.
    /// </summary>
    [Theory]
    [InlineData(25, "30°")]
    [InlineData(75, "20°")]
    [InlineData(50, "0°")]
    [InlineData(0, "60°")]
    public void A_slider_tells_the_angle_on_its_side_of_the_middle(float value, string angle) =>
        Assert.Equal(angle, new JointPair(left, right) { SliderValue = value }.SliderValueText);

    /// <summary>Groups close the motions before them; one without a partner is left out.</summary>
    [Fact]
    public void Motions_belong_to_the_group_that_follows_them()
    {
        // G closes motions 1 and 2, H closes 3, 4 and 5. As 5 has no partner, H keeps the one pair
        // that begins with 3. The relation also names "missing", which has no row and must not
        // give a second area.
        using var content = new ContentCopy(
            "delete from free_anim_info", "delete from free_anim_relation",
            "insert into free_anim_relation values ('N', 'A,missing')",
            "insert into free_anim_info (free_No, am_layer, ch_name, parent_name, angle_max) values "
            + "('A', '0', '脊柱', '', 'null'), ('1', '1', 'l', 'A', '50'), ('2', '2', 'r', 'A', '60'), ('G', '0', '颈椎', 'A', ''), "
            + "('3', '3', 'l', 'A', '5'), ('4', '4', 'r', 'A', '6'), ('5', '5', 'alone', 'A', '7'), ('H', '0', '腰椎', 'A', '')");
        JointArea area = Assert.Single(FreeAnimInfoDefined.GetInstance().GetFreeAnimData("N"));
        Assert.Equal(["颈椎:1", "腰椎:3"], area.Groups.Select(group => group.Name + ":" + string.Join(',', group.Pairs.Select(pair => pair.Key))));
        Assert.Empty(FreeAnimInfoDefined.GetInstance().GetFreeAnimData("other"));
    }
}
