using System.Drawing;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Keeps what a view is about in the middle of the space that panels leave free, as large as fits: what the pose was taken for, else all
/// that is shown. The pose stays as it is: the camera's whole picture moves and shrinks, when a pose is taken, when panels come and go,
/// when other parts show or are chosen. What the user does with the model in between is left alone.
/// </summary>
internal sealed class ModelRoom : Component
{
    private const int FramesBetweenLooks = 5;
    private const float MoveSeconds = 0.3f;
    private const float Smallest = 0.1f;

    /// <summary>Of a model so much larger than the window only the place in the middle was meant.</summary>
    private const float Near = 1.5f;

    /// <summary>The share of the free space that a small model fills, and how much larger than in its pose it may get for that.</summary>
    private const float Filled = 0.8f;
    private const float MostGrown = 2;

    /// <summary>Chosen parts as high as this share of the model are as good as all of it.</summary>
    private const float Whole = 0.9f;

    private RectangleF free;
    private RectangleF seen;

    /// <summary>The free space while nothing is chosen: what a panel tells of a choice makes the model no smaller.</summary>
    private RectangleF quiet;
    private (int Width, int Height) window;

    /// <summary>The parts' space as it stood in the pose.</summary>
    private Matrix4x4? pose;

    /// <summary>What the pose was taken for, in the parts' space; none for all that is shown.</summary>
    private Vector3[]? subject;

    /// <summary>
    /// Poses leave room for menus beside an upright picture; in a wide one a low model may grow so much. Told once for each form of the window.
    /// </summary>
    private float? largest;

    private Vector3 wanted = Vector3.UnitZ;
    private string chosen = "";
    private int joined;
    private int shownParts;
    private bool isPlace;
    private bool isDue;

    /// <summary>The parts may still move to the pose.</summary>
    private bool isOnTheWay;
    private bool isNew;

    /// <summary>On a clear screen the model makes room for its panel once; then nothing moves below what is drawn.</summary>
    private bool isHeld;
    private int frames;
    private Camera? framed;

    public BaseModelView? View { get; set; }

    /// <summary>Of what the pose was taken for; none when that is all that is shown.</summary>
    public Vector3? Middle => subject is { Length: > 0 } corners
        ? Parts.ToWorld(corners.Aggregate(Vector3.Zero, (sum, corner) => sum + corner) / corners.Length)
        : null;

    private Place Parts => View!.ModelOperatorHandle!.modelParent.Place;

    private bool IsLeading => View is { AssetLoadedFlag: true } && Views().FirstOrDefault() == View;

    /// <summary>A pose was taken, or stands in only during this call, since the view is about to move to it.</summary>
    /// <param name="about">The corners of what it was taken for; none for all that is shown.</param>
    public void Follow(IEnumerable<Vector3>? about = null)
    {
        pose = Parts.ToWorldMatrix;
        subject = about is null ? null : [.. about.Select(Parts.ToLocal)];
        joined = 0;
        isDue = isOnTheWay = true;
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
        if ((!isNew && frames++ % FramesBetweenLooks != 0) || !IsLeading)
        {
            return;
        }

        bool isCleared = View!.Scene.UiManager.IsCleared;
        isHeld = isCleared && (isHeld || View is FullAnatomyModelView { IsCutting: true });
        if (!isHeld && !(isCleared && World.Input.IsAnythingHeld) && Look())
        {
            isHeld = isCleared;
        }
    }

    /// <summary>The views that share the main camera; the first one answers for all.</summary>
    private IEnumerable<BaseModelView> Views() => View!.Scene.modelViewList.Where(static view =>
        view.ModelOperatorHandle?.newSceneObject.Alive() is { IsOnInTree: true }
        && view.ViewCamera.Alive() is null
        && (Camera.Main?.LayerMask & (1 << view.ModelLayer)) > 0);

    /// <returns>Whether the panels stood still.</returns>
    private bool Look()
    {
        RectangleF now = FreeSpace.Of(View!.Scene.UiManager);
        bool isStill = now == seen || isNew;
        seen = now;
        if (!isStill || Camera.Main is not { } camera)
        {
            return false;
        }

        List<Model> shown = [.. Views().SelectMany(view => view.CurrentModelData.Values).Where(part => !part.IsGone && part.isActive)];
        List<Model> picked = [.. Views().SelectMany(view => view.Picked)];
        string names = picked.Count == 0 ? "" : $"{picked[0].Object.Name} {picked.Count}";
        int parts = shown.Aggregate(0, (sum, part) => unchecked(sum + part.GetHashCode()));
        bool hasRoom = !isDue && now == free && names == chosen;
        if (shown.Count == 0 || (hasRoom && parts == shownParts))
        {
            return true;
        }

        (int, int) size = (World.Screen.Width, World.Screen.Height);
        if (size != window)
        {
            (window, quiet, largest) = (size, default, null); // in a window that has turned it lay elsewhere
        }

        (free, chosen, shownParts) = (now, names, parts);
        wanted = Wanted(camera, shown, picked, hasRoom);
        Take(camera);
        isDue = isNew = isOnTheWay = false;
        return true;
    }

    /// <param name="hasRoom">Only other parts are shown than before: as long as these stand in the free space, nothing moves.</param>
    private Vector3 Wanted(Camera camera, List<Model> shown, List<Model> picked, bool hasRoom)
    {
        pose ??= Parts.ToWorldMatrix;
        Matrix4x4 toPose = Parts.ToLocalMatrix * pose.Value;
        PictureArea all = PictureArea.Around(camera, subject?.Select(Parts.ToWorld) ?? CornersOf(shown), toPose);
        TellPlace(all);
        PictureArea some = PictureArea.Around(camera, CornersOf(picked), isOnTheWay ? toPose : Matrix4x4.Identity);
        bool isPart = !some.IsEmpty && !View!.AnimationFlag && some.Size.Y < all.Size.Y * Whole;
        quiet = isPart ? quiet : free;
        PictureArea room = PictureArea.Of(isPart && !quiet.IsEmpty ? RectangleF.Union(quiet, free) : free, World.Screen);
        if (all.IsEmpty || (hasRoom && (isPlace || all.In(wanted).IsWithin(room))))
        {
            return wanted;
        }

        Vector3 whole = isPlace ? new Vector3(room.Middle, PlaceScale(room)) : Fitted(WithAllPoses(camera, shown, all, toPose), room);
        return isPart ? some.MovedInto(PictureArea.Of(free, World.Screen), whole, Near, View!.IsAboutPicked) : whole;
    }

    /// <summary>What moves was framed from above to below: a player and a title would cover its ends.</summary>
    private float PlaceScale(PictureArea room) => View!.AnimationFlag ? Math.Clamp(room.Size.Y / 2, Smallest, 1) : 1;

    /// <summary>A single key at the side takes room only from a model that would lie behind it.</summary>
    private Vector3 Fitted(PictureArea model, PictureArea room)
    {
        Vector2 share = room.Size * Filled / model.Size;
        float most = largest ??= subject is null && !View!.AnimationFlag && View.BookMark is null
            ? Math.Clamp(MathF.Min(share.X, share.Y), 1, MostGrown)
            : 1;
        bool isMiddle = View!.Reach != Vector2.One;
        Vector3 framing = model.FittedInto(room, Smallest, most, isMiddle);
        PictureArea besideKeys = PictureArea.Of(FreeSpace.Of(View!.Scene.UiManager, withKeys: true), World.Screen);
        return model.In(framing).IsWithin(besideKeys) ? framing : model.FittedInto(besideKeys, Smallest, most, isMiddle);
    }

    /// <summary>Told anew when parts have joined; parts that only show again don't change what the pose was taken for.</summary>
    private void TellPlace(PictureArea all)
    {
        int count = Views().Sum(view => view.CurrentModelData.Count);
        if (count != joined)
        {
            joined = count;
            isPlace = subject is null && (all.Size.X > 2 * Near || all.Size.Y > 2 * Near);
        }
    }

    private void Take(Camera camera)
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
    private PictureArea WithAllPoses(Camera camera, List<Model> shown, PictureArea model, Matrix4x4 toPose)
    {
        Place[] joints = [.. shown.SelectMany(JointsOf).Distinct()];
        PictureArea now = default;
        PictureArea? most = null;
        View!.ForEachPose(() =>
        {
            now = PictureArea.Around(camera, joints.Select(joint => joint.Position), toPose);
            most = most?.With(now) ?? now;
        });
        var moving = new PictureArea(model.Min + most!.Value.Min - now.Min, model.Max + most.Value.Max - now.Max);
        IEnumerable<Vector3> arrow = View.Arrow is { IsOnInTree: true } sign ? sign.AllBelow<MeshRenderer>().SelectMany(part => part.WorldBox.Corners) : [];
        return moving.Times(View.Reach).With(PictureArea.Around(camera, arrow, toPose));
    }

    private static IEnumerable<Place> JointsOf(Model part) =>
        part.Object.Get<SkinnedRenderer>() is { } skin ? skin.Bones.Select(bone => bone.Place) : [part.Object.Place];

    private static IEnumerable<Vector3> CornersOf(IEnumerable<Model> parts) =>
        parts.Select(part => part.WorldBox).Where(box => !box.IsEmpty).SelectMany(box => box.Corners);
}
