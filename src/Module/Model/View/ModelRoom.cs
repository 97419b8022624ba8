using System.Drawing;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Keeps the model in the space that panels leave free. The view's pose stays as it is: the camera's whole picture
/// moves and shrinks, only as far as needed, when panels come and go, another part is chosen, or a pose is taken.
/// What the user does with the model in between is left alone.
/// </summary>
internal sealed class ModelRoom : Component
{
    private const int FramesBetweenLooks = 5;
    private const float MoveSeconds = 0.3f;
    private const float Smallest = 0.3f;

    /// <summary>A model so much larger than the window was brought near on purpose, and is only moved.</summary>
    private const float Near = 1.5f;

    /// <summary>Chosen parts as high as this share of the model are as good as all of it.</summary>
    private const float Whole = 0.9f;

    private RectangleF free;
    private RectangleF seen;
    private string chosen = "";
    private bool isDue;
    private bool isNew;
    private int frames;
    private Camera? framed;

    public BaseModelView? View { get; set; }

    /// <summary>A pose was taken, so the model is fitted anew.</summary>
    public void Refit() => isDue = true;

    /// <summary>The same for a pose that the view is about to move to, and stands in only during this call.</summary>
    public void RefitNow()
    {
        isDue = true;
        if (IsLeading)
        {
            Look();
        }

        isDue = false;
    }

    protected override void SwitchedOn() => isDue = isNew = true;

    protected override void SwitchedOff()
    {
        if (framed.Alive() is { } camera)
        {
            Tween.Kill(this);
            camera.Framing = Vector3.UnitZ;
        }

        framed = null;
    }

    protected override void LateTick()
    {
        if ((isNew || frames++ % FramesBetweenLooks == 0) && IsLeading && !View!.Scene.UiManager.IsCleared)
        {
            Look(); // on a clear screen the model stays below what is drawn on it
        }
    }

    private bool IsLeading => View is { AssetLoadedFlag: true } && Views().FirstOrDefault() == View;

    /// <summary>The views that share the main camera; the first one answers for all.</summary>
    private IEnumerable<BaseModelView> Views() => View!.Scene.modelViewList.Where(static view =>
        view.ModelOperatorHandle?.newSceneObject.Alive() is { IsOnInTree: true }
        && view.ViewCamera.Alive() is null
        && (Camera.Main?.LayerMask & (1 << view.ModelLayer)) > 0);

    private void Look()
    {
        RectangleF now = FreeSpace.Of(View!.Scene.UiManager);
        bool isStill = now == seen || isNew;
        seen = now;
        if (!isStill || Camera.Main is not { } camera)
        {
            return;
        }

        List<Model> shown = [.. Views().SelectMany(view => view.CurrentModelData.Values).Where(part => !part.IsGone && part.isActive)];
        List<Model> picked = [.. Views().SelectMany(view => view.Picked)];
        string names = picked.Count == 0 ? "" : $"{picked[0].Object.Name} {picked.Count}";
        if (shown.Count == 0 || (!isDue && now == free && names == chosen))
        {
            return;
        }

        (free, chosen) = (now, names);
        (Vector2 Min, Vector2 Max) all = Around(camera, shown);
        (Vector2 Min, Vector2 Max) some = picked.Count > 0 ? Around(camera, picked) : all;
        bool isPart = some.Max.Y - some.Min.Y < (all.Max.Y - all.Min.Y) * Whole;
        Vector3 wanted = isPart && !isDue ? camera.Framing : Fitted(camera, shown, all);
        Take(camera, picked.Count > 0 ? Moved(wanted, some, View!.IsAboutPicked) : wanted);
        isDue = isNew = false;
    }

    private void Take(Camera camera, Vector3 wanted)
    {
        framed = camera;
        Tween.Kill(this);
        if (isNew)
        {
            camera.Framing = wanted;
        }
        else if (Vector3.Distance(wanted, camera.Framing) > 0.002f)
        {
            Tween.Vector(this, () => camera.Framing, wanted, MoveSeconds, value => camera.Framing = value);
        }
    }

    /// <summary>A model that moves needs as much more room than now as its joints go farther.</summary>
    private (Vector2 Min, Vector2 Max) WithAllPoses(Camera camera, List<Model> shown, (Vector2 Min, Vector2 Max) model)
    {
        Place[] joints = [.. shown.SelectMany(JointsOf).Distinct()];
        (Vector2 Min, Vector2 Max) now = default;
        (Vector2 Min, Vector2 Max) most = (new(float.MaxValue), new(float.MinValue));
        View!.ForEachPose(() =>
        {
            now = Around(camera, joints.Select(joint => joint.Position));
            most = (Vector2.Min(most.Min, now.Min), Vector2.Max(most.Max, now.Max));
        });
        return (model.Min + most.Min - now.Min, model.Max + most.Max - now.Max);
    }

    private static IEnumerable<Place> JointsOf(Model part) =>
        part.Object.Get<SkinnedRenderer>() is { } skin ? skin.Bones.Select(bone => bone.Place) : [part.Object.Place];

    /// <summary>The rectangle around parts in the camera's picture as it would be without framing, in halves of it.</summary>
    private static (Vector2 Min, Vector2 Max) Around(Camera camera, List<Model> parts) => Around(
        camera, parts.Select(part => part.Object.Get<MeshRenderer>()?.WorldBox ?? Box.Empty).Where(box => !box.IsEmpty).SelectMany(CornersOf));

    private static (Vector2 Min, Vector2 Max) Around(Camera camera, IEnumerable<Vector3> points)
    {
        Vector2 min = new(float.MaxValue);
        Vector2 max = new(float.MinValue);
        Matrix4x4 toClip = camera.View * camera.Projection;
        foreach (Vector3 point in points)
        {
            Vector4 clip = Vector4.Transform(new Vector4(point, 1), toClip);
            if (clip.W > camera.Near)
            {
                Vector2 at = (new Vector2(clip.X, clip.Y) / clip.W) - new Vector2(camera.Framing.X, camera.Framing.Y);
                min = Vector2.Min(min, at / camera.Framing.Z);
                max = Vector2.Max(max, at / camera.Framing.Z);
            }
        }

        return (min, max);
    }

    private static IEnumerable<Vector3> CornersOf(Box box) => Enumerable.Range(0, 8).Select(corner => new Vector3(
        (corner & 1) == 0 ? box.Min.X : box.Max.X,
        (corner & 2) == 0 ? box.Min.Y : box.Max.Y,
        (corner & 4) == 0 ? box.Min.Z : box.Max.Z));

    /// <summary>All of the model in the free space, smaller if need be.</summary>
    private Vector3 Fitted(Camera camera, List<Model> shown, (Vector2 Min, Vector2 Max) model)
    {
        Vector3 now = camera.Framing;
        (Vector2 from, Vector2 to) = Room();
        Vector2 more = (model.Max - model.Min) * (View!.Reach - 1) / 2;
        model = (model.Min - more, model.Max + more);
        Vector2 size = model.Max - model.Min;
        if (View.IsAboutMiddle)
        {
            return new Vector3((from + to) / 2, 1);
        }

        if (size.X <= 0 || size.Y <= 0 || size.X > 2 * Near || size.Y > 2 * Near)
        {
            return size.X > 0 ? new Vector3(0, 0, now.Z) : now;
        }

        model = WithAllPoses(camera, shown, model);
        Vector2 share = (to - from) / (model.Max - model.Min);
        float scale = Math.Clamp(MathF.Min(share.X, share.Y), Smallest, 1);
        return Moved(new Vector3(0, 0, scale), model, View.Reach > 1);
    }

    /// <summary>
    /// The least move that brings something into the free space. All that matters stands in its middle, also what is a little too large;
    /// what is seen from very near only has to reach the middle.
    /// </summary>
    private Vector3 Moved(Vector3 framing, (Vector2 Min, Vector2 Max) thing, bool isAll = false)
    {
        (Vector2 from, Vector2 to) = Room();
        return new Vector3(
            Shift(framing.X, thing.Min.X * framing.Z, thing.Max.X * framing.Z, from.X, to.X, isAll),
            Shift(framing.Y, thing.Min.Y * framing.Z, thing.Max.Y * framing.Z, from.Y, to.Y, isAll),
            framing.Z);
    }

    private static float Shift(float now, float min, float max, float from, float to, bool isMiddle)
    {
        (float least, float most) = (from - min, to - max);
        if (max - min > Near * (to - from) && !isMiddle)
        {
            float middle = (from + to) / 2;
            return Math.Clamp(now, middle - max, middle - min);
        }

        return least < most && !isMiddle ? Math.Clamp(now, least, most) : (least + most) / 2; // what just fits may miss by a rounding
    }

    /// <summary>The free space in halves of the window.</summary>
    private (Vector2 From, Vector2 To) Room()
    {
        var half = new Vector2(World.Screen.Width, World.Screen.Height) / 2;
        return ((new Vector2(free.Left, free.Top) / half) - Vector2.One, (new Vector2(free.Right, free.Bottom) / half) - Vector2.One);
    }
}
