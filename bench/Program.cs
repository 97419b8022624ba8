/*
 * Runs the benchmarks and prints their results, either one group named by the argument or the
 * whole table. The single groups return early, before the window below is made. The full run
 * shares one world, window, renderer and body between MeasureScene and MeasureDrawing, then
 * collects rows from the other classes and prints them at the end. MeasureDrawing must come
 * second, because it disposes the renderer and the window.
 */
using System.Numerics;
using Kelto.Bench;
using Kelto.Engine;
using Kelto.Gallery;
using SDL;
using static SDL.SDL3;

// Measures the promised speeds in one run and prints the table of README.md.
// "pages", "content", "moves" and "tools" measure these alone, without a window; "pictures" what a moving body shows.
if (args is ["moves"])
{
    foreach ((string what, double time, double most) in MovingSpeeds.Measure())
    {
        Console.WriteLine(FormattableString.Invariant($"{what}: {time:0.00} ms (below {most} ms)"));
    }

    return;
}

if (args is ["tools"])
{
    foreach ((string what, double time, double most) in ToolSpeeds.Measure())
    {
        Console.WriteLine(FormattableString.Invariant($"{what}: {time:0.00} ms (below {most} ms)"));
    }

    return;
}

if (args is ["pages" or "content"])
{
    (args[0] == "pages" ? PageSpeeds.Measure() : ContentSpeeds.Measure())
        .ForEach(row => Console.WriteLine($"{row.What}: {row.Result} ({row.Promise})"));
    return;
}

const int width = 1080;
const int height = 1920;
// Two more arguments give the size of the pictures, and both must be whole numbers or parsing
// throws. With any other count the default size is used.
if (args is ["pictures", ..])
{
    (int across, int up) = args is [_, string one, string other] ? (int.Parse(one), int.Parse(other)) : (width, height);
    foreach ((string what, string result, string promise) in PictureSpeeds.Measure(across, up))
    {
        Console.WriteLine($"{what}: {result} ({promise})");
    }

    return;
}

const int frames = 11;
const int rounds = 5;
using var world = new World();
// Window and renderer have no using, because MeasureDrawing releases them before the picture
// measurements open windows of their own.
var window = new AppWindow(world, "bench", (width, height));
var renderer = new Renderer(world, window.Gl, AppWindow.FindFunction);
var eye = new SceneObject("Main Camera") { Tag = "MainCamera" };
// Half a turn about the upright axis makes the camera face the body, which stands at -4.5 on the Z
// axis.
eye.Place.LocalEuler = new Vector3(0, 180, 0);
Camera camera = eye.Add<Camera>();
SceneObject body = BigBody.Make();
body.Place.Position = new Vector3(0, -0.9f, -4.5f);
// The placements copied here are those before any turning. RaylibScene adds its own turn to them.
MeshRenderer[] parts = [.. body.AllBelow<MeshRenderer>()];
(Mesh, Matrix4x4)[] copies = [.. parts.Select(part => (part.Mesh!, part.Place.ToWorldMatrix))];

var rows = new List<(string What, string Result, string Promise)>();
MeasureScene();
MeasureDrawing();
rows.AddRange(PictureSpeeds.Measure(width, height));
// The sequences are lazy, so a group starts measuring when the one before it has been read to its
// end.
foreach ((string what, double time, double most) in ModelSpeeds.Measure().Concat(MovingSpeeds.Measure()).Concat(ToolSpeeds.Measure()))
{
    Add(what, time, most);
}

AddRatio("a model opened, against reading its files one by one", OpeningSpeed.Measure(), "below 1.5 ×");
rows.AddRange(PageSpeeds.Measure());
rows.AddRange(ContentSpeeds.Measure());
Console.WriteLine($"| {parts.Length} parts, {parts.Sum(part => part.Mesh!.Triangles.Length / 3):N0} triangles | now | promised |\n|---|---|---|");
foreach ((string what, string result, string promise) in rows)
{
    Console.WriteLine($"| {what} | {result} | {promise} |");
}

void Turn()
{
    body.Place.Turn(Vector3.UnitY, 0.5f);
}

void MeasureScene()
{
    renderer.Draw();
    double turning = Stopwatches.Median(101, () =>
    {
        Turn();
        world.Frame.Run(1f / 60);
        // The boxes are read so that the cost of having them up to date after the turn is part of
        // the frame.
        foreach (MeshRenderer part in parts)
        {
            _ = part.WorldBox;
        }
    });
    Add("a frame while the body turns, without drawing", turning, 2);
    bool isOn = false;
    double hiding = Stopwatches.Median(21, () =>
    {
        // Skips the first child, which stays as it is. The flag flips after each run, so runs hide
        // and show in turn, beginning with hiding.
        foreach (SceneObject part in body.Children.Skip(1))
        {
            part.IsOn = isOn;
        }

        isOn = !isOn;
    });
    Add("all other parts hidden or shown", hiding, 3);
    // The last run may have left the parts hidden, and the taps and pictures below need them.
    foreach (SceneObject part in body.Children)
    {
        part.IsOn = true;
    }

    Vector2 middle = new(width / 2f, height * 0.6f);
    // The middle and six points up to 6 pixels around it make the seven rays of one tap.
    Vector2[] around = [default, new(0, 3), new(0, -3), new(3, 0), new(-3, 0), new(6, 0), new(-6, 0)];
    double tap = Stopwatches.Median(101, () =>
    {
        foreach (Vector2 offset in around)
        {
            RaySpace.Nearest(camera.RayThrough(middle + offset), out _);
        }
    });
    Add("a tap with its 7 rays", tap, 0.5);
    renderer.Draw(mustDraw: true);
    // Draws on until the renderer reports nothing more to do, so that leftover work is not counted
    // as the cost of standing still.
    while (renderer.Draw())
    {
    }

    double still = Stopwatches.Median(101, () =>
    {
        world.Frame.Run(1f / 60);
        renderer.Draw();
    });
    // Milliseconds per frame times 60 frames are milliseconds per second, and a tenth of that is
    // the percentage, hence the 6: 0.05 ms gives 0.3 %.
    rows.Add(("processor while nothing moves, at 60 frames a second", FormattableString.Invariant($"{still * 6:0.0} %"), "next to none"));
}

// In turns, so that other work on the machine disturbs all three alike.
void MeasureDrawing()
{
    var bare = new BareLoop(window.Gl);
    (double own, double loop, double other) = (double.MaxValue, double.MaxValue, double.MaxValue);
    for (int i = 0; i < rounds; i++)
    {
        // Keeps the best time over the rounds for each of the three ways. The body turns before
        // each picture, so the renderer has something new to draw.
        own = Math.Min(own, Stopwatches.Shortest(frames, () => DrawAndShow(() => renderer.Draw())));
        loop = Math.Min(loop, Stopwatches.Shortest(frames, () => DrawAndShow(() => bare.Draw(camera, parts))));
        other = Math.Min(other, WithOwnContext(() => RaylibScene.Measure(width, height, copies, frames)));
    }

    renderer.Dispose();
    window.Dispose();
    Console.WriteLine(FormattableString.Invariant($"{own:0.0} ms, bare loop {loop:0.0} ms, Raylib-cs {other:0.0} ms"));
    AddRatio("drawing, against a bare OpenGL loop", own / loop, "at most 1.1 ×");
    AddRatio("drawing, against Raylib-cs", own / other, "below 1 ×");
}

// The other library makes its own context the current one.
static unsafe double WithOwnContext(Func<double> measure)
{
    SDL_Window* window = SDL_GL_GetCurrentWindow();
    SDL_GLContextState* context = SDL_GL_GetCurrentContext();
    // Releases our context before the other library makes its own, and takes it back afterwards.
    // Without that, later calls through window.Gl would not reach our window.
    SDL_GL_MakeCurrent(null, null);
    double time = measure();
    SDL_GL_MakeCurrent(window, context);
    return time;
}

void DrawAndShow(Action draw)
{
    Turn();
    draw();
    window.Swap();
    // Swap alone may return before the card has finished, so the run waits here to count the whole
    // picture.
    window.Gl.Finish();
}

void Add(string what, double time, double most) =>
    rows.Add((what, FormattableString.Invariant($"{time:0.00} ms"), FormattableString.Invariant($"below {most} ms")));

void AddRatio(string what, double ratio, string promise) =>
    rows.Add((what, FormattableString.Invariant($"{ratio:0.00} ×"), promise));
