/*
 * Runs the started program with its InProcessHost kept, which RunningProgram otherwise destroys,
 * and checks how the host answers the module's notices. Leaving the last content must call
 * OpenHome once, and a request for photos must reach its callback whether a picture, a text file
 * or nothing was chosen. Both tests post their action into a frame and run further frames until
 * the effect can be read.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class InProcessHostTests
{
    [Fact]
    public void WhoeverLeavesTheLastContentComesHome()
    {
        using var program = new RunningProgram(withHost: true);
        program.Add(new TestPage("content", ExitMode.removeToLastPage), AddScentType.ReplaceCurrent);
        program.World.Frame.RunMany(10);
        Assert.Equal("Launch:Back content:Run", program.Scenes);
        int homes = 0;
        program.World.Objects.FindComponent<InProcessHost>()!.OpenHome = () => homes++;
        program.Post(() => program.Stack.PhysicalBack());
        program.World.Frame.RunMany(10);
        Assert.Equal(("Launch:Run", 1), (program.Scenes, homes));
    }

    [Theory]
    [InlineData("photo", 4, 3)]
    [InlineData("words", 0, 0)]
    [InlineData(null, 0, 0)]
    public void AskedPhotosAlwaysComeBack(string? chosen, int width, int height)
    {
        using var program = new RunningProgram(withHost: true);
        string photo = Path.Combine(program.World.Folders.Temporary, "photo");
        // 48 bytes are 4 x 3 pixels of 4 bytes each, so the file must come back as width 4 and
        // height 3.
        File.WriteAllBytes(photo, PictureFile.ToPng(new Texture(4, 3, new byte[48])));
        string words = Path.Combine(program.World.Folders.Temporary, "words");
        File.WriteAllText(words, "no picture");
        SystemServices.Current.NextChoices.Enqueue(chosen is null ? [] : [Path.Combine(program.World.Folders.Temporary, chosen)]);
        List<ImageInfo>? photos = null;
        program.Post(() => UserSystem.Instance.PickPhoto(1, list => photos = list));
        program.Until(() => photos is not null, "the photos");
        Assert.Equal(width == 0 ? [] : [new ImageInfo("", photo, $"{width}", $"{height}")], photos!);
    }
}
