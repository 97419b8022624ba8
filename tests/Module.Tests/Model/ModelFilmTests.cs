/*
 * Checks the turning film of a model, from the host's settings to the finished file. GIFConfig
 * carries the words, RecordGIF.Take turns them into quality, length and rotation, and RotationAt
 * gives the pose for a time. The logo test compares pictures taken with and without ShownLogo, and
 * the last test runs the whole recording on an open body and reads the file back.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Tests;

/// <summary>Films of a model that turns.</summary>
public sealed class ModelFilmTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// The last row shows the fallback: words that are not known give quality 75, three seconds and
    /// a turn about X.
    /// </summary>
    [Theory]
    [InlineData("""{"quality":"midQ","speed":"quickS","loopType":"pingpong","direction":"rotateY"}""", 75, 3, 360, 0)]
    [InlineData("""{"quality":"bestQ","speed":"slowS","loopType":"loop","direction":"rotateX"}""", 50, 4.5f, 0, 360)]
    [InlineData("""{"quality":"?","speed":"?","loopType":"?","direction":"?"}""", 75, 3, 0, 360)]
    public void TheHostsWordsSetTheFilm(string settings, int quality, float length, float over, float aside)
    {
        var film = new RecordGIF();
        film.Take(GIFConfig.Read(settings));
        Assert.Equal((quality, length, new Vector3(over, aside, 0)), (film.quality, film.Length, film.toRotation));
    }

    [Fact]
    public void AFilmThereAndBackEndsWhereItBegan()
    {
        var film = new RecordGIF();
        film.Take(new GIFConfig { speed = "quickS", loopType = "pingpong" });
        // The film lasts 3 seconds, so the full 360 degrees are reached at 1.5 and the way back
        // mirrors the way there: 0.75 and 2.25 both give 180.
        Assert.Equal([0, 180, 360, 180, 0], new[] { 0, 0.75f, 1.5f, 2.25f, 3 }.Select(time => film.RotationAt(time).Y));
    }

    [Fact]
    public void TheLogoIsOnThePicturesAndNotInTheWindow()
    {
        Camera camera = new SceneObject("camera").Add<Camera>();
        var logo = new SceneObject("logo") { IsOn = false };
        logo.Add<CanvasSurface>();
        logo.Add<CanvasBox>().Look = new BoxLook { Shape = BoxShape.Rectangle, Fill = Colour.White };
        new SceneObject("canvas").Add<UIFunction>().shareLogo = logo;
        using (var shown = new ShownLogo(camera))
        {
            world.Frame.Run(0.02f);
            using Texture window = CameraPicture.Take(camera, 8, 8);
            using Texture picture = shown.Take(8, 8);
            using Texture after = CameraPicture.Take(camera, 8, 8);
            // Index 3 is the fourth byte of the first pixel. It is 0 in the window's pictures
            // before and after, and 255 only in the one taken through ShownLogo.
            Assert.Equal((0, 255, 0), (window.Pixels![3], picture.Pixels![3], after.Pixels![3]));
        }

        Assert.False(logo.IsOn);
    }

    [Fact]
    public void TheFilmHasAPictureForEachTenthOfASecondAndLeavesTheModelAsItWas()
    {
        using var body = new OpenBody("JCMXGQ001M");
        Place place = body.View.ModelOperatorHandle!.newSceneObject.Place;
        Vector3 before = place.LocalEuler;
        var film = new RecordGIF();
        // A quick loop lasts 1.5 seconds, half of the quick pingpong, which at ten pictures a
        // second makes 15.
        film.Take(new GIFConfig { speed = "quickS", loopType = "loop", quality = "fasterQ" });
        string path = Path.Combine(body.World.Folders.Writable, "turn.gif");
        List<Vector3> poses = [];
        bool? isDone = null;
        body.Do(() => Tick.StartRoutineInvoke(film.Film(
            body.View,
            path,
            share =>
            {
                poses.Add(place.LocalEuler);
                return true;
            },
            result => isDone = result)));
        // The result stays null until the film reports its end, so a failed film also ends the
        // wait and is then caught by the next check.
        body.Until(() => isDone is not null, "the film");
        Assert.True(isDone);
        // Distinct counts poses and not calls, so a pose reported twice would not make up for a
        // missing one.
        Assert.Equal(15, poses.Distinct().Count());
        Assert.Equal(before, place.LocalEuler);
        // Decoding the written file checks the pictures on disk apart from the poses counted in
        // the callback.
        using var codec = SkiaSharp.SKCodec.Create(path);
        Assert.Equal(15, codec.FrameCount);
    }
}
