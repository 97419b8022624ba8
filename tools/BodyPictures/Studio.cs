/*
 * Loads templates into an engine world and renders one still picture for each shot. Loading comes
 * first: it fills the dictionaries keyed by template name and keeps the pose at rest, and taking a
 * picture only reads them. A picture sets visibility and materials, poses the figures, places the
 * camera, runs one frame and reads the window back. The scene lives on between pictures, so each
 * step also has to undo what the shot before it left behind.
 */
using System.Numerics;
using System.Text.RegularExpressions;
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
    /// <summary>
    /// Keys are "template:part"; the piece before the colon leads back to the template.
    /// </summary>
    private readonly Dictionary<string, Model> parts = [];
    private readonly Dictionary<string, TimelinePlayer> motions = [];
    private readonly Dictionary<string, SceneObject> bodies = [];
    /// <summary>
    /// Local values from just after loading, for bodies with an animator and everything below them.
    /// </summary>
    private readonly Dictionary<Place, PlaceValues> rest = [];
    private readonly HashSet<string> topics = [];
    private readonly Dictionary<string, Texture> masks = [];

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

    public IReadOnlyCollection<string> Motions => motions.Keys;

    /// <summary>Loads the timelines whose names fit, all of them without a pattern.</summary>
    public void LoadMotions(string pattern) => Load(Directory.GetFiles(world.Folders.InPackage("templates"))
        .Select(file => Path.GetFileNameWithoutExtension(file))
        .Where(name => Regex.IsMatch(name, "^(DA[_0]|GJDH|GPDH|KF|YDDH|YJDH|DZFX)") && Regex.IsMatch(name, pattern)).Order());

    /// <summary>Loads templates and tells how long each took.</summary>
    public void Load(IEnumerable<string> templates)
    {
        foreach (string template in templates)
        {
            var watch = System.Diagnostics.Stopwatch.StartNew();
            AssetLoad load = Catalogue.Current.Create(template);
            while (!load.IsDone)
            {
                // This thread keeps running frames of a millisecond while it waits for the load.
                world.Frame.Run(0.001f);
                Thread.Sleep(1);
            }

            SceneObject body = load.Instance ?? throw new InvalidOperationException(load.Error);
            // A template loaded twice throws here, as its name is already a key.
            bodies.Add(template, body);
            if (body.Get<TimelinePlayer>() is { } player)
            {
                motions.Add(template, player);
            }

            if (body.Get<Animator>() is not null)
            {
                // Has to happen before the first picture, while the body still stands as it was
                // loaded.
                Remember(body);
            }

            TemplateData data = body.Get<TemplateData>()!;
            // Names and models belong together by position; Zip stops at the end of the shorter
            // list.
            foreach ((string name, Model? model) in data.name.Zip(data.models))
            {
                parts.Add($"{template}:{name}", model!);
            }

            Console.WriteLine($"{template}: {data.name.Length} parts in {watch.ElapsedMilliseconds} ms");
        }
    }

    /// <summary>Loads templates that show only in pictures that ask for them.</summary>
    public void LoadTopics(string[] templates)
    {
        // Take switches these bodies on only for shots that name them in With; it leaves the other
        // bodies' own switch alone.
        topics.UnionWith(templates);
        Load(templates);
    }

    /// <summary>Seconds.</summary>
    public double LengthOf(string motion) => motions[motion].Duration;

    public Texture Take(Shot shot)
    {
        foreach ((string name, Model part) in parts)
        {
            part.Object.IsOn = shot.Shows(name);
            // Once With names any template, parts of all others turn plain: with only "a" named,
            // "b:arm" is plain and "a:arm" is not. An empty With makes none plain.
            bool isPlain = shot.With.Length > 0 && !shot.With.Contains(name.Split(':')[0]);
            // Look is the name of a property of Model. If there is no such property, or it holds
            // no material, the result is null and the part falls back to normalMat.
            Material? look = isPlain ? null : typeof(Model).GetProperty(shot.Look)?.GetValue(part) as Material;
            foreach (MeshRenderer renderer in part.Object.Components.OfType<MeshRenderer>())
            {
                // Parts with several materials keep their own full list, whatever the look.
                renderer.Materials = part.isMultiMat ? [.. part.normalMats] : [look ?? part.normalMat];
            }
        }

        foreach ((string name, SceneObject body) in bodies.Where(body => topics.Contains(body.Key)))
        {
            body.IsOn = shot.With.Contains(name);
            Light(body, shot.Lit);
        }

        Pose(shot);

        // From the front the camera looks against +z.
        camera.Place.LocalEuler = new Vector3(shot.Tilt, 180 - shot.Turn, 0);
        // With near at 3 and far at 7, a distance of 5 shows what lies up to 2 units before or
        // behind the middle.
        camera.Place.Position = shot.Middle - (camera.Place.Forward * 5);
        camera.HalfHeight = shot.Height / 2;
        camera.Ground = shot.Ground;
        // Everything above must be set by now, since the window is read right after this frame.
        world.Frame.Run(0.01f);
        return renderer.ReadWindow();
    }

    /// <summary>Balls, names and needles are switched off until a scene wants them.</summary>
    private static void Light(SceneObject thing, string lit)
    {
        // Children with a Model are skipped together with all below them; Take switches parts by
        // its own rule.
        foreach (SceneObject child in thing.Children.Where(child => child.Get<Model>() is null))
        {
            if (child.Get<MeshRenderer>() is null)
            {
                // A child without a mesh is only a group, so the search goes on below it and its
                // own switch stays as it is.
                Light(child, lit);
            }
            else
            {
                // The pattern sees the direct parent and the child, such as "Balls:Left", not the
                // whole path.
                child.IsOn = Regex.IsMatch($"{thing.Name}:{child.Name}", lit);
            }
        }
    }

    /// <summary>Each picture starts from the pose at rest; every track moves any figure.</summary>
    private void Pose(Shot shot)
    {
        // Without this, a place that the new motion has no track for would keep its pose from the
        // last shot.
        foreach ((Place place, PlaceValues values) in rest)
        {
            place.LocalValues = values;
        }

        foreach ((string name, TimelinePlayer player) in motions)
        {
            // Goes through all motions, so that the object of the previous one is switched off;
            // motions without such a child are passed over.
            player.Object.Find(name + "_QX")?.IsOn = name == shot.Motion; // what an exercise uses
        }

        if (motions.TryGetValue(shot.Motion, out TimelinePlayer? motion))
        {
            // The last output drives the timeline's own object, but only if it bears the motion's
            // name.
            if (motion.Outputs[^1].Name == shot.Motion)
            {
                motion.Bind(motion.Outputs.Count - 1, motion.Object);
            }

            foreach (SceneObject body in bodies.Values.Where(body => body.Get<Animator>() is not null))
            {
                // One player serves all figures in turn: output 0 is bound to a body and evaluated
                // before the next body takes its place.
                motion.Bind(0, body);
                motion.Time = shot.Second;
                motion.Evaluate();
            }
        }

        PaintWork(shot.Motion);
    }

    /// <summary>Dressed figures show the muscles that work in the movement.</summary>
    private void PaintWork(string motion)
    {
        // The changes go to normalMat itself, so they show only on parts to which Take gave that
        // material.
        foreach ((string name, Material skin) in parts.Where(part => part.Value.normalMat is { Shader.Name: "Kelto/renwu" }).Select(part => (part.Key, part.Value.normalMat!)))
        {
            // Motion "KF1" and part "Man:Arm" lead to BZJG/KF1_Man.png, so all parts of a template
            // share one picture.
            string file = world.Folders.InPackage($"BZJG/{motion}_{name.Split(':')[0]}.png");
            // The 0 matters after a motion that had a picture, because its textures stay set on
            // the material.
            skin.SetFloat("_BlendAmount", File.Exists(file) ? 1 : 0);
            if (File.Exists(file))
            {
                masks.TryAdd(file, Texture.FromPicture(File.ReadAllBytes(file))!);
                for (int i = 1; i <= 10; i++)
                {
                    skin.SetTexture($"_mask_{i}", masks[file]);
                }
            }
        }
    }

    private void Remember(SceneObject thing)
    {
        // Throws if a place is remembered twice.
        rest.Add(thing.Place, thing.Place.LocalValues);
        foreach (SceneObject child in thing.Children)
        {
            Remember(child);
        }
    }

    public void Dispose()
    {
        // The renderer draws through the window's Gl, so it goes before the window.
        renderer.Dispose();
        world.Dispose();
        window.Dispose();
    }
}
