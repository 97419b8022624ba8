/*
 * Checks which files PassingPicture.DeleteOlder removes from the writable folder when a new
 * picture has been saved. Only "share", a number as long as a file time and ".png" make a match:
 * 18 digits go, while the 14 of a written-out date stay.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class PassingPictureTests
{
    [Theory]
    [InlineData("share133485408000000000.png", true)]
    [InlineData("share20240101120000.png", false)]
    [InlineData("share133485408000000000.jpg", false)]
    [InlineData("my share133485408000000000.png", false)]
    [InlineData("ShareGif20240101120000.gif", false)]
    [InlineData("holiday.png", false)]
    public void Only_older_pictures_of_the_program_make_way(string name, bool makesWay)
    {
        using var world = new World();
        string older = Path.Combine(world.Folders.Writable, name);
        // This name fits the pattern too, so it survives only because it is passed as the one to
        // keep.
        string last = Path.Combine(world.Folders.Writable, $"share{DateTime.Now.ToFileTime()}.png");
        File.WriteAllText(older, "");
        File.WriteAllText(last, "");
        PassingPicture.DeleteOlder(last);
        Assert.Equal((!makesWay, true), (File.Exists(older), File.Exists(last)));
    }
}
