namespace Kelto.Module.Tests;

public sealed class PictureColumnsTests
{
    /// <summary>A list that has no width yet, or pictures without any, must end too.</summary>
    [Theory]
    [InlineData(1000, 300, 10, 20, 3, 25)]
    [InlineData(984, 312, 24, 0, 3, 12)]
    [InlineData(0, 300, 10, 20, 0, 0)]
    [InlineData(1000, 0, 0, 0, 0, 1000)]
    public void ColumnsFitAndSpread(float width, float item, float gap, float margin, int columns, int room) =>
        Assert.Equal((columns, room), CfdSkinElementListFunction.Fit(width, item, gap, margin));
}
