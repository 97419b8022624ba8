using Kelto.Engine.Tests;
using Kelto.Gallery;

namespace Kelto.Module.Tests;

/// <summary>Where the processor draws, the body is as whole while it moves as when it stands still.</summary>
public sealed class MovingPictureTests
{
    private const double Most = 0.01;

    [Theory]
    [InlineData(null)]
    [InlineData("DZFX0001")] // walking
    public void ABodyIsWholeWhileItMoves(string? movement)
    {
        using var window = new WideWindow();
        Assert.InRange(new MovingPicture(window.World, window.Renderer, movement).Difference(moments: 3), 0, Most);
    }

    private sealed class WideWindow() : TestWindow(hasCard: false, size: 600);
}
