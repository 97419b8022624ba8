using Kelto.Engine;
using Kelto.Gallery;
using Kelto.Module;

namespace Kelto.Bench;

/// <summary>A movement that plays, with the figures that take part in it. Nothing is drawn.</summary>
internal sealed class MovingScene : IDisposable
{
    private readonly World world = new();
    private readonly List<SkinnedRenderer> bending = [];
    private readonly SkinnedRenderer[] surfaces;
    private readonly TimelinePlayer player;
    private readonly (double From, double To) busy;

    /// <param name="movement">The template of its timeline.</param>
    /// <param name="figures">Those that are seen.</param>
    /// <param name="hidden">Figures that move along unseen.</param>
    /// <param name="busy">The seconds of the movement that are played again and again. Where a body rests a frame costs nothing, and that would be measured.</param>
    public MovingScene(string movement, string[] figures, string[] hidden, (double From, double To) busy)
    {
        this.busy = busy;
        Dictionary<string, SceneObject> bodies = figures.Concat(hidden).ToDictionary(figure => figure, figure => LoadedTemplate.Make(world, figure));
        SceneObject timeline = LoadedTemplate.Make(world, movement);
        player = timeline.Get<TimelinePlayer>()!;
        for (int i = 0; i < player.Outputs.Count; i++)
        {
            if (bodies.TryGetValue(player.Outputs[i].Name, out SceneObject? body))
            {
                player.Bind(i, body);
            }
        }

        foreach (Model part in hidden.SelectMany(figure => bodies[figure].AllBelow<Model>()).ToArray())
        {
            part.Object.IsOn = false;
        }

        surfaces = [.. bodies.Values.Append(timeline).SelectMany(body => body.AllBelow<SkinnedRenderer>())];
        player.Wrap = TimelineWrap.Loop;
        player.Play();
    }

    public void Frame()
    {
        if (player.Time < busy.From || player.Time > busy.To)
        {
            player.Time = busy.From;
        }

        world.Frame.Run(1f / 60);
        SkinnedRenderer.BendAll(world.Single<ShownThings>().Renderers, bending);
        if (bending.Count == 0)
        {
            throw new InvalidOperationException("nothing moves, so nothing would be measured");
        }
    }

    /// <summary>Lets taps hit the surfaces as they are now.</summary>
    public void MoveColliders()
    {
        foreach (SkinnedRenderer surface in surfaces)
        {
            surface.Object.Get<MeshCollider>()!.Mesh = surface.TakePose();
        }
    }

    public void Dispose() => world.Dispose();
}
