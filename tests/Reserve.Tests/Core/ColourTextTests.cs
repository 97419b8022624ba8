/*
 * Checks that colours read from hex text are written back as four pairs, with FF for a missing
 * alpha.
 */
namespace Kelto.Module.Tests;

/// <summary>Colours as texts.</summary>
public sealed class ColourTextTests
{
    [Theory]
    [InlineData("#FF8000", "FF8000FF")]
    [InlineData("0x01020304", "01020304")]
    public void ColoursReadBackFromTheirPairs(string text, string pairs) =>
        Assert.Equal(pairs, HexConverter.ColorToHex(HexConverter.HexToColor(text)));

    /// <summary>
    /// Only the colour marks go; square brackets in the text stay.
    /// </summary>
    [Fact]
    public void ColourMarksComeOff() =>
        Assert.Equal("a[12345]b", TextColorUtil.RemoveColorMark(TextColorUtil.GetRed("a[12345]") + "b"));
}
