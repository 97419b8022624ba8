/*
 * Draws small scenes into a test window and compares single pixels. The tests stand in
 * DrawingTests and run once for each of its two subclasses, which differ in the window they
 * supply. That window and its world are shared by the tests of a class, so each test enters the
 * world first, builds cameras and walls with AddCamera and AddWall, and leaves Dispose to clear
 * the scene. Pixels are counted from the upper left.
 */
using System.Numerics;
using SkiaSharp;

namespace Kelto.Engine.Tests;

/// <summary>
/// Both classes belong to one collection, so xUnit doesn't run them at the same time.
/// </summary>
[Collection("window")]
public sealed class RendererTests(TestWindow window) : DrawingTests(window), IClassFixture<TestWindow>;

[Collection("window")]
public sealed class CardRendererTests(CardWindow window) : DrawingTests(window), IClassFixture<CardWindow>;

public abstract class DrawingTests(TestWindow window) : IDisposable
{
    private static readonly Colour red = new(1, 0, 0);

    public void Dispose()
    {
        // The window outlives the test, so its objects have to go before the next one. The roots
        // are copied first because destroying them changes the collection.
        foreach (SceneObject root in window.World.Objects.Roots.ToArray())
        {
            root.DestroyNow();
        }

        GC.SuppressFinalize(this);
    }

    [Fact]
    public void DrawsOnlyWhatHasChanged()
    {
        window.World.Enter();
        AddCamera(0);
        SceneObject wall = AddWall(red, -4);
        Assert.True(window.Renderer.Draw());
        // Draw returns false once nothing is left to draw. The loop has to get there first, or the
        // check below would meet the finer picture still to come.
        while (window.Renderer.Draw())
        {
            // The fine picture follows once the scene stands still.
        }

        Assert.False(window.Renderer.Draw());
        wall.Place.LocalPosition += new Vector3(0.01f, 0, 0);
        Assert.True(window.Renderer.Draw());
    }

    [Fact]
    public void APartThatComesBackIsDrawn()
    {
        window.World.Enter();
        AddCamera(0).Ground = Colour.White;
        SceneObject wall = AddWall(red, -4);
        Colour with = window.At(100, 100);
        wall.IsOn = false;
        Assert.Equal(Colour.White, window.At(100, 100));
        wall.IsOn = true;
        Assert.Equal(with, window.At(100, 100));
    }

    [Fact]
    public void TheLastPictureStaysUntilTheNextStandsAndFadesOverIt()
    {
        window.World.Enter();
        Camera camera = AddCamera(0);
        camera.Ground = Colour.White;
        Assert.Equal(Colour.White, window.At(20, 20));
        // Hold keeps the white picture on screen while the scene behind it already turns red.
        // Begin then fades over it.
        WindowFade.Current.Hold();
        camera.Ground = red;
        window.World.Frame.RunMany(3);
        Assert.Equal(Colour.White, window.At(20, 20));
        WindowFade.Current.Begin();
        window.World.Frame.RunMany(3);
        Colour between = window.At(20, 20);
        // From white to red just green and blue fall, so red stays at 1 and a green between 0 and
        // 1 proves that the fade is under way.
        Assert.True(between is { R: 1, G: > 0 and < 1 }, $"on the way it was {between}");
        window.World.Frame.RunMany(60);
        Assert.Equal(red, window.At(20, 20));
    }

    [Fact]
    public void CamerasAndSheetsLieOverEachOtherInOneOrder()
    {
        window.World.Enter();
        AddCamera(0).Ground = Colour.White;
        var half = new HalfSheet();
        // The sheet's order, 3, puts it between the cameras with 0 and 5. The upper camera has no
        // ground, so the sheet shows around the one wall it draws.
        window.World.Single<PageSheets>().Add(half);
        Camera top = AddCamera(5);
        top.Ground = null;
        top.LayerMask = 1 << 3;
        SceneObject small = AddWall(red, -4);
        small.Layer = 3;
        small.Place.LocalScale = new Vector3(0.2f);
        Assert.Equal(new Colour(0, 0, 1), window.At(20, 20));
        Assert.Equal(Colour.White, window.At(180, 20));
        // This point lies in the half that the sheet covers. Red here means that the upper
        // camera's wall is drawn over the blue.
        Colour middle = window.At(95, 100);
        // Dispose clears just the scene's objects, so the test has to take the sheet away itself.
        window.World.Single<PageSheets>().Remove(half);
        Assert.True(middle.R > 0.5f && middle.B < 0.2f, $"the part above the sheet was {middle}");
        Assert.Equal(Colour.White, window.At(20, 20));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void DeepFleshStaysBehindWhatLiesCloseBehindIt(bool isOrthographic)
    {
        window.World.Enter();
        AddCamera(0).IsOrthographic = isOrthographic;
        AddWall(new Colour(0, 0, 1), -4);
        // The camera looks from 0 towards -z, so red is nearer than blue by 0.003. A Behind of
        // 0.006 sets it back to -4.003 and blue wins; moving it forward by 0.01 gives -3.993 and
        // red shows again.
        MeshRenderer deep = AddWall(red, -3.997f).Get<MeshRenderer>()!;
        Assert.True(window.At(100, 100).R > 0.5f);
        deep.Behind = 0.006f;
        deep.Materials = [.. deep.Materials];
        Assert.True(window.At(100, 100).B > 0.5f);
        deep.Place.LocalPosition += new Vector3(0, 0, 0.01f);
        Assert.True(window.At(100, 100).R > 0.5f);
    }

    [Theory]
    [InlineData(1, 0.5f)]
    [InlineData(-1, 0.5f)]
    public void FrontSidesShowAtAnyMirroring(float x, float alpha)
    {
        window.World.Enter();
        AddCamera(0).Ground = Colour.Black;
        SceneObject solid = AddWall(red, -4);
        // A scale of -1 in x reverses the order of the corners on screen, and the front must still
        // be drawn.
        solid.Place.LocalScale = new Vector3(x, 1, 1);
        float behind = window.At(100, 100).R;
        Assert.True(behind > 0.5f);
        MeshRenderer glass = AddWall(new Colour(0, 1, 0, alpha), -3).Get<MeshRenderer>()!;
        glass.Material!.SetFloat("_Mode", 3);
        Colour through = window.At(100, 100);
        // Green shows that the glass is drawn. Red must drop below its earlier value but not
        // vanish, which rules out glass that is invisible or opaque.
        Assert.True(through.G > 0.3f && through.R > 0.2f && through.R < behind, $"{through}");
    }

    /// <summary>An orange rectangle from the lower left to the middle, over the picture of another camera.</summary>
    [Fact]
    public void FiguresLieOverTheScreen()
    {
        window.World.Enter();
        AddCamera(0).Ground = Colour.White;
        Camera over = AddCamera(9);
        over.Ground = null;
        // With no layers and no ground this camera adds nothing of its own, so what appears over
        // the white comes from its Through material.
        over.LayerMask = 0;
        over.Through = new Material("Kelto/Figures") { Colour = new Colour(1, 0.5f, 0) };
        foreach ((string name, float value) in new[] { ("_isShow", 4f), ("_offsetX", 20), ("_offsetY", 20), ("_A", 100), ("_B", 100), ("_size", 8) })
        {
            over.Through.SetFloat(name, value);
        }

        Assert.Equal("#FF8000", window.At(20, 150).ToString());
        // This point is inside the rectangle and stays white, so only the outline is drawn. In the
        // line above, a green of 0.5 becomes 80 in hex.
        Assert.Equal("#FFFFFF", window.At(60, 150).ToString());
    }

    /// <summary>
    /// The last case names a shader that doesn't exist: such a part must still show up instead of
    /// vanishing.
    /// </summary>
    [Theory]
    [InlineData("MyShader/SignSelect")]
    [InlineData("Kelto/Mask")]
    [InlineData("Kelto/renwu")]
    [InlineData("Custom/TestShader10")]
    [InlineData("Kelto/Line")]
    [InlineData("no such shader")]
    public void EveryLookOfAPartDraws(string shader)
    {
        window.World.Enter();
        AddCamera(0).Ground = Colour.Black;
        AddWall(red, -4).Get<MeshRenderer>()!.Material = new Material(shader);
        Assert.NotEqual(Colour.Black, window.At(100, 100));
    }

    [Theory]
    [InlineData("PPTAnimation/Fly")]
    [InlineData("PPTAnimation/Wipe")]
    [InlineData("PPTAnimation/Box")]
    [InlineData("PPTAnimation/Checkerboard")]
    [InlineData("Transition/Fade")]
    [InlineData("Transition/Wipe")]
    [InlineData("Transition/Dissolve")]
    public void RevealsShowNothingAtFirstAndAllAtLast(string shader)
    {
        window.World.Enter();
        Camera camera = AddCamera(0);
        camera.Ground = red;
        camera.Through = new Material(shader);
        camera.Through.SetTexture("_MaskTex", new Texture(1, 1, [0, 0, 0, 255]));
        // Progress hasn't been set yet, which must count as the very start: black, with nothing of
        // the red ground. At 1 the red is there in full.
        Assert.Equal(Colour.Black, window.At(100, 100));
        camera.Through.SetFloat("_TransitionProgress", 1);
        Assert.Equal(red, window.At(100, 100));
    }

    [Fact]
    public void ARevealRunsOverTheCamerasOwnPartOfTheScreen()
    {
        window.World.Enter();
        AddCamera(0).Ground = Colour.Black;
        Camera camera = AddCamera(1);
        (camera.Ground, camera.Viewport) = (red, new Vector4(0.5f, 0.5f, 0.5f, 0.5f));
        camera.Through = new Material("PPTAnimation/Wipe");
        camera.Through.SetFloat("_TransitionProgress", 0.5f);
        // The viewport is the upper right quarter. A wipe that is half done there has passed x =
        // 110 but not 190; measured over the whole window it would treat both alike. The last
        // point lies below the viewport.
        Assert.Equal(red, window.At(110, 20));
        Assert.Equal(Colour.Black, window.At(190, 20));
        Assert.Equal(Colour.Black, window.At(110, 190));
    }

    [Fact]
    public void SecondCameraDrawsIntoAPicture()
    {
        window.World.Enter();
        Camera camera = AddCamera(0);
        camera.Ground = red;
        camera.Target = new RenderTexture(16, 16);
        window.Renderer.Draw();
        // The camera has a Target, so the result is read from that picture and not from the
        // window.
        using var pixels = SKBitmap.FromImage(camera.Target.Image);
        Assert.Equal(SKColors.Red, pixels.GetPixel(8, 8));
    }

    [Fact]
    public void APartShowsThePictureThatACameraHasJustDrawn()
    {
        window.World.Enter();
        // This camera sees the wall on layer 0, and the second one, with mask 2, doesn't. So the
        // wall that shows the second camera's picture is never drawn into that picture.
        AddCamera(0).LayerMask = 1;
        Camera second = AddCamera(1);
        (second.Ground, second.LayerMask, second.Target) = (red, 2, new RenderTexture(16, 16));
        AddWall(Colour.White, -4).Get<MeshRenderer>()!.Material = new Material("Kelto/Line") { MainTexture = second.Target };
        Assert.Equal(red, window.At(100, 100));
        // Nothing about the wall changes here, just the picture it shows, and that alone must get
        // the wall drawn again.
        second.Ground = Colour.Black;
        window.Renderer.Draw();
        Assert.Equal(Colour.Black, window.At(100, 100));
    }

    [Fact]
    public void AFilmShowsEachMomentInItsOwnShape()
    {
        window.World.Enter();
        Camera camera = AddCamera(0);
        camera.Ground = Colour.White;
        SceneObject wall = AddWall(red, -4);
        using var film = new GifFilm(96, 32, 5);
        Assert.True(film.Take(camera));
        wall.IsOn = false;
        Assert.True(film.Take(camera));
        // Taking a film picture at 96 x 32 must leave the window's own view intact.
        Assert.Equal(Colour.White, window.At(100, 100));
        string path = Path.Combine(window.World.Folders.Temporary, "film.gif");
        _ = film.Save(path); // drawing belongs to this thread, so the test stays on it
        // The task from Save isn't awaited, so the test waits for the file to appear, for 10 s at
        // most.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(path), TimeSpan.FromSeconds(10)));
        using SKCodec codec = SKCodec.Create(path);
        Assert.Equal(2, codec.FrameCount);
        using var first = SKBitmap.Decode(path);
        Assert.Equal(SKColors.White, first.GetPixel(2, 16)); // wider than the window, so the wall leaves room at the sides
        Assert.True(first.GetPixel(48, 16) is { Red: > 128, Green: < 128 });
    }

    private static Camera AddCamera(float order)
    {
        var eye = new SceneObject("eye");
        // An unturned camera looks along +z. The half turn makes it look along -z, where the walls
        // stand.
        eye.Place.LocalEuler = new Vector3(0, 180, 0);
        Camera camera = eye.Add<Camera>();
        camera.Order = order;
        return camera;
    }

    /// <summary>A square that faces the camera and fills the view.</summary>
    private static SceneObject AddWall(Colour colour, float z)
    {
        // The wall reaches 2 to each side, so at z = -4 it fills a view of up to 53 degrees. Its
        // corners run anticlockwise as seen from the camera, which makes that side the front.
        var wall = new SceneObject("wall");
        wall.Place.LocalPosition = new Vector3(0, 0, z);
        wall.Add<MeshHolder>().Mesh = new Mesh
        {
            Positions = [new(-2, -2, 0), new(2, -2, 0), new(2, 2, 0), new(-2, 2, 0)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        wall.Add<MeshRenderer>().Material = new Material("Standard") { Colour = colour };
        return wall;
    }

    /// <summary>Covers the left half with blue.</summary>
    private sealed class HalfSheet : IPagePainter
    {
        public float Order => 3;

        /// <summary>
        /// It paints the same each time, so it never reports an area to be painted again.
        /// </summary>
        public SKRectI Damage => SKRectI.Empty;

        public void Paint(SKCanvas canvas) => canvas.DrawRect(0, 0, TestWindow.Size / 2, TestWindow.Size, new SKPaint { Color = SKColors.Blue });
    }
}
