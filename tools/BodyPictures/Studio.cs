using System.Numerics;
using Kelto.Engine;
using Kelto.Module;

namespace Kelto.BodyPictures;

/// <summary>The body in an empty scene, drawn by the program's own renderer.</summary>
public sealed class Studio : IDisposable
{
    private readonly World world = new();
    private readonly AppWindow window;
    private readonly Renderer renderer;
    private readonly Camera camera;
    private readonly Dictionary<string, Model> parts = [];
    private readonly Dictionary<string, TimelinePlayer> motions = [];
    private readonly Dictionary<string, SceneObject> bodies = [];

    public Studio(int width, int height)
    {
        window = new AppWindow(world, "body", (width, height));
        renderer = new Renderer(world, window.Gl, AppWindow.FindFunction);
        camera = new SceneObject("Main Camera").Add<Camera>();

        // The light goes with the camera, as it stands in the program.
        var light = new SceneObject("Directional Light", camera.Object);
        light.Place.LocalRotation = Angles.Looking(new Vector3(0.5f, -0.62f, 0.75f), Vector3.UnitY);
        light.Add<Light>();
        (camera.IsOrthographic, camera.Near, camera.Far) = (true, 3, 7);
    }

    /// <summary>Loads templates and tells how long each took.</summary>
    public void Load(IEnumerable<string> templates)
    {
        foreach (string template in templates)
        {
            var watch = System.Diagnostics.Stopwatch.StartNew();
            AssetLoad load = Catalogue.Current.Create(template);
            while (!load.IsDone)
            {
                world.Frame.Run(0.001f);
                Thread.Sleep(1);
            }

            SceneObject body = load.Instance ?? throw new InvalidOperationException(load.Error);
            bodies.Add(template, body);
            if (body.Get<TimelinePlayer>() is { } player)
            {
                motions.Add(template, player);
            }

            TemplateData data = body.Get<TemplateData>()!;
            foreach ((string name, Model? model) in data.name.Zip(data.models))
            {
                parts.Add($"{template}:{name}", model!);
            }

            Console.WriteLine($"{template}: {data.name.Length} parts in {watch.ElapsedMilliseconds} ms");
        }
    }

    public void Take(Shot shot, string folder)
    {
        foreach ((string name, Model part) in parts)
        {
            part.Object.IsOn = shot.Shows(name);
            Material? look = typeof(Model).GetProperty(shot.Look)?.GetValue(part) as Material;
            foreach (MeshRenderer renderer in part.Object.Components.OfType<MeshRenderer>())
            {
                renderer.Materials = part.isMultiMat ? [.. part.normalMats] : [look ?? part.normalMat];
            }
        }

        if (motions.TryGetValue(shot.Motion, out TimelinePlayer? motion))
        {
            // Every track moves any figure.
            foreach (SceneObject body in bodies.Values.Where(body => body.Get<Animator>() is not null))
            {
                motion.Bind(0, body);
                motion.Time = shot.Second;
                motion.Evaluate();
            }
        }

        // From the front the camera looks against +z.
        camera.Place.LocalEuler = new Vector3(shot.Tilt, 180 - shot.Turn, 0);
        camera.Place.Position = shot.Middle - (camera.Place.Forward * 5);
        camera.HalfHeight = shot.Height / 2;
        camera.Ground = shot.Ground;
        world.Frame.Run(0.01f);
        string file = Path.Combine(folder, shot.File + ".png");
        File.WriteAllBytes(file, PictureFile.ToPng(renderer.ReadWindow()));
        Console.WriteLine(file);
    }

    public void Dispose()
    {
        renderer.Dispose();
        world.Dispose();
        window.Dispose();
    }
}
