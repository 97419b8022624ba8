/*
 * Checks that PoseRecordLine reads a line of numbers into scaled points, and gives null for a line
 * that is too short, empty, missing or holds a value that is no number.
 */
using System.Numerics;

namespace Kelto.Module.Tests;

public sealed class PoseTests
{
    /// <summary>
    /// The numbers 0 to 98. Broken records replace the leading 0, so their length is right and one
    /// value is bad.
    /// </summary>
    private static readonly string whole = string.Join(',', Enumerable.Range(0, 99));

    [Fact]
    public void A_record_gives_its_points_in_their_scale()
    {
        Vector3[] points = PoseRecordLine.Read(whole + ",7,8")!;
        Assert.Equal(PoseRecordLine.Points, points.Length);
        // The second point comes from the numbers 3, 4 and 5: the first two are divided by 100,
        // the third by 300.
        Assert.Equal(new Vector3(0.03f, 0.04f, 5 / 300f), points[1]);
    }

    /// <summary>One such value would stay in the filters for good.</summary>
    [Theory]
    [InlineData("1,2,3")]
    [InlineData("")]
    [InlineData(null)]
    [InlineData("NaN")]
    [InlineData("x")]
    public void A_broken_record_is_no_pose(string? text) =>
        Assert.Null(PoseRecordLine.Read(text is "NaN" or "x" ? text + whole[1..] : text));
}
