using System.Collections;
using System.Numerics;
using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Gallery;

/// <summary>
/// Figures of the installed body, which show one movement after the other. A tap halts them so that parts can be picked; the
/// next one lets them go on.
/// </summary>
public sealed class MovingBody : Component
{
    private const float RestSeconds = 0.4f;

    /// <summary>A stride is short; it comes again some times.</summary>
    private const float LeastSeconds = 6;

    private static readonly Dictionary<string, string[]> figures = new()
    {
        ["moves"] = ["Am_guge", "Am_JR"], ["moves-bones"] = ["Am_guge"], ["moves-man"] = ["man"], ["moves-woman"] = ["woman"],
    };

    /// <summary>Walk, squat, arm, hip and knee, knee, back, neck.</summary>
    private static readonly string[] movements =
        ["DZFX0001", "YDDH0001", "GJDH0002", "GJDH0003", "DA0100004", "DA0100001", "GJDH0004", "GJDH0005", "DA0100009", "DA0100010"];

    private readonly List<SceneObject> bodies = [];
    private string[] keys = [];
    private TimelinePlayer? player;

    public static bool Shows(string name) => figures.ContainsKey(name);

    public static void Make(SceneObject holder, string name)
    {
        MovingBody shown = new SceneObject("Figures", holder).Add<MovingBody>();
        shown.Place.LocalPosition = new Vector3(0, -0.9f, 0);
        holder.Place.LocalEuler = new Vector3(0, 40, 0);
        shown.keys = figures[name];
        shown.Run(shown.Show());
    }

    /// <summary>Holds the pose and lets rays find it, or goes on.</summary>
    public void Halt()
    {
        if (player is { IsPlaying: false })
        {
            player.Resume();
            return;
        }

        player?.Pause();
        foreach (SkinnedRenderer renderer in bodies.SelectMany(body => body.AllBelow<SkinnedRenderer>()))
        {
            renderer.Object.Get<MeshCollider>()?.Mesh = renderer.TakePose();
        }
    }

    private IEnumerator Show()
    {
        foreach (string key in keys)
        {
            AssetLoad load = Catalogue.Current.Create(key, Object);
            yield return load;
            bodies.Add(load.Instance ?? throw new InvalidOperationException(load.Error));
        }

        foreach (Model part in bodies.SelectMany(body => body.AllBelow<Model>()))
        {
            // Parts that bend also have their surface at rest, for scenes that stand still.
            if (part.Object.Get<SkinnedRenderer>() is not null)
            {
                part.Object.Components.OfType<MeshRenderer>().First(renderer => renderer is not SkinnedRenderer).IsOn = false;
            }
        }

        for (int i = 0; ; i = (i + 1) % movements.Length)
        {
            AssetLoad load = Catalogue.Current.Create(movements[i], Object);
            yield return load;
            player = load.Instance!.Get<TimelinePlayer>()!;
            for (int track = 0; track < player.Outputs.Count; track++)
            {
                player.Bind(track, bodies.ElementAtOrDefault(track)); // every track moves any figure
            }

            player.Wrap = TimelineWrap.Loop;
            player.Play();
            double left = Math.Max(player.Duration, player.Duration * Math.Floor(LeastSeconds / player.Duration));
            while (left > 0)
            {
                yield return null;
                left -= player.IsPlaying ? World.Clock.FrameTime : 0;
            }

            player.Stop();
            yield return Wait.Seconds(RestSeconds);
            Catalogue.Current.Release(load);
        }
    }
}
