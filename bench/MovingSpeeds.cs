using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Bench;

/// <summary>What the body of muscles costs the main thread while all of it moves, without drawing.</summary>
internal static class MovingSpeeds
{
    private const int Runs = 101;

    /// <summary>In a walk no muscle rests.</summary>
    private const string Movement = "DZFX0001";

    public static IEnumerable<(string What, double Milliseconds, double Most)> Measure()
    {
        using var world = new World();
        SceneObject[] bodies = [.. ((string[])["Am_guge", "Am_JR"]).Select(Load)];
        TimelinePlayer player = Load(Movement).Get<TimelinePlayer>()!;
        for (int i = 0; i < bodies.Length; i++)
        {
            player.Bind(i, bodies[i]);
        }

        player.Wrap = TimelineWrap.Loop;
        player.Play();
        var shown = world.Single<ShownThings>();
        List<SkinnedRenderer> bending = [];
        yield return ("a frame while all muscles move, without drawing", Stopwatches.Shortest(Runs, () =>
        {
            world.Frame.Run(1f / 60);
            SkinnedRenderer.BendAll(shown.Renderers, bending);
        }), 4);
        SkinnedRenderer[] muscles = [.. bodies.SelectMany(body => body.AllBelow<SkinnedRenderer>())];
        yield return ("colliders of all muscles take their pose", Stopwatches.Shortest(Runs, () =>
        {
            foreach (SkinnedRenderer muscle in muscles)
            {
                muscle.Object.Get<MeshCollider>()!.Mesh = muscle.TakePose();
            }
        }), 4);

        SceneObject Load(string key)
        {
            AssetLoad load = Catalogue.Current.Create(key);
            while (!load.IsDone)
            {
                world.Frame.Run(0.001f);
                Thread.Sleep(1);
            }

            return load.Instance?.Get<TemplateData>()?.Object ?? throw new InvalidOperationException(load.Error);
        }
    }
}
