using System.Drawing;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Where the model stands in the window. A pose that the program takes stands whole in the free room, with all that it is about and all
/// moments of a movement. One that a person has made or saved stays as it is. A panel that would cover what is looked at moves or shrinks
/// the picture by the least that frees it, and the picture goes back with the panel, unless the user has moved the model meanwhile.
/// All that moves is the camera's whole picture, never the view's pose.
/// </summary>
internal sealed class ModelRoom : Component
{
    private const int FramesBetweenLooks = 5;
    private const float MoveSeconds = 0.3f;
    private const float Smallest = 0.1f;

    /// <summary>Halves of the window by which a movement leads the joints beyond where they are.</summary>
    private const float Far = 0.15f;

    /// <summary>A low model in a wide window may grow so much, until it fills this share of the free room.</summary>
    private const float Largest = 2;
    private const float Filled = 0.8f;

    /// <summary>Through a key, to find the model behind it.</summary>
    private const int RaysEachWay = 3;

    /// <summary>A model that would have to be smaller than this share for it stays behind them.</summary>
    private const float Aside = 0.8f;

    private RectangleF seen;
    private (int Width, int Height) window;
    private string chosen = "";
    private int joined;
    private int frames;

    /// <summary>The free room now, and the one in which the picture stands as it rests while nothing more is covered.</summary>
    private PictureArea free;
    private PictureArea home;
    private List<PictureArea> keysBeside = [];
    private Vector3 rest = Vector3.UnitZ;
    private Vector3 wanted = Vector3.UnitZ;

    /// <summary>The view's node as the program or the last gesture has left it, and where its parts come to stand with it.</summary>
    private PlaceValues left;
    private Matrix4x4 pose;

    /// <summary>What the pose was taken for, in the parts' space; none for all that is shown.</summary>
    private Vector3[]? about;

    /// <summary>The picture of a person's pose: right and up in halves of the window's height, and its size.</summary>
    private Vector3? kept;
    private float largest = Largest;
    private bool isDue = true;
    private bool isMoved;
    private bool isNew;

    /// <summary>On a clear screen the model makes room for its panel once; then nothing moves below what is drawn.</summary>
    private bool isHeld;
    private Camera? framed;

    public BaseModelView? View { get; set; }

    /// <summary>Of what the pose was taken for; none when that is all that is shown.</summary>
    public Vector3? Middle => about is { Length: > 0 } corners
        ? Parts.ToWorld(corners.Aggregate(Vector3.Zero, (sum, corner) => sum + corner) / corners.Length)
        : null;

    /// <summary>The picture as it stands, for a pose that is saved with it.</summary>
    public Vector3 Picture => wanted with { X = wanted.X * Aspect };

    private static float Aspect => (float)World.Current.Screen.Width / World.Current.Screen.Height;

    private Place Node => View!.ModelOperatorHandle!.newSceneObject.Place;

    private Place Parts => View!.ModelOperatorHandle!.modelParent.Place;

    private Matrix4x4 ToPose => Parts.ToLocalMatrix * pose;

    /// <summary>Before the scene runs, its panels aren't there yet.</summary>
    private bool IsLeading => View is { AssetLoadedFlag: true } && View.Scene.isRuning() && Views().FirstOrDefault() == View;

    /// <summary>The program has taken a pose, or stands in it only during this call, since the view is about to move to it.</summary>
    /// <param name="corners">Of what it was taken for; none for all that is shown.</param>
    /// <param name="grown">How much larger than in the pose it may get.</param>
    public void Follow(IEnumerable<Vector3>? corners = null, float grown = Largest)
    {
        (about, kept, largest) = (corners is null ? null : [.. corners.Select(Parts.ToLocal)], null, grown);
        Begin();
    }

    /// <summary>The same for a pose that a person has saved.</summary>
    public void Keep(Vector3? picture)
    {
        (about, kept) = (null, picture ?? Vector3.UnitZ);
        Begin();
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
        if ((!isNew && frames++ % FramesBetweenLooks != 0) || !IsLeading || Camera.Main is not { } camera)
        {
            return;
        }

        NoticeUser();
        bool isCleared = View!.Scene.UiManager.IsCleared;
        isHeld = isCleared && (isHeld || View is FullAnatomyModelView { IsCutting: true });
        if (!isHeld && !(isCleared && World.Input.IsAnythingHeld) && Look(camera, isCleared))
        {
            isHeld = isCleared;
        }
    }

    private void Begin()
    {
        (left, pose) = (Node.LocalValues, Parts.ToWorldMatrix);
        (isDue, isMoved) = (true, false);
    }

    /// <summary>A model that was only turned still goes back with a panel; one that was moved or zoomed stays.</summary>
    private void NoticeUser()
    {
        PlaceValues now = Node.LocalValues;
        if (now == left || View!.IsOnItsWay)
        {
            return;
        }

        bool isTurned = now.Scale == left.Scale && now.Rotation != left.Rotation;
        (left, pose) = (now, Parts.ToWorldMatrix);
        if (!isTurned)
        {
            (rest, home, kept, isMoved) = (wanted, free, Picture, true);
        }
    }

    /// <summary>The views that share the main camera; the first one answers for all.</summary>
    private IEnumerable<BaseModelView> Views() => View!.Scene.modelViewList.Where(static view =>
        view.ModelOperatorHandle?.newSceneObject.Alive() is { IsOnInTree: true }
        && view.ViewCamera.Alive() is null
        && (Camera.Main?.LayerMask & (1 << view.ModelLayer)) > 0);

    /// <returns>Whether the panels stood still.</returns>
    private bool Look(Camera camera, bool isCleared)
    {
        (RectangleF pixels, List<RectangleF> keys) = FreeSpace.Look(View!.Scene.UiManager);
        bool isStill = pixels == seen || isNew;
        seen = pixels;
        if (!isStill)
        {
            return false;
        }

        PictureArea now = PictureArea.Of(pixels, World.Screen);
        List<Model> picked = [.. Views().SelectMany(view => view.Picked)];
        string names = picked.Count == 0 ? "" : $"{picked[0].Object.Name} {picked.Count}";
        (int, int) size = (World.Screen.Width, World.Screen.Height);
        int parts = Views().Sum(view => view.CurrentModelData.Count);
        bool isOther = size != window || ((parts != joined || (keys.Count != keysBeside.Count && now == home)) && !isMoved);
        if (!isDue && !isOther && now == free && names == chosen)
        {
            return true;
        }

        bool isBeside = isMoved && wanted == rest && now.IsLargerThan(free); // a panel has gone beside which the user had placed the model
        (free, chosen, window, joined, keysBeside) = (now, names, size, parts, keys.ConvertAll(key => PictureArea.Of(key, World.Screen)));
        PictureArea whole = Whole(camera);
        Vector3 best = Resting(camera, whole);
        if (isDue || isOther || (!isMoved && !isCleared && now.IsLargerThan(home) && best.Z >= rest.Z))
        {
            (home, rest) = (now, best);
        }
        else if (isBeside)
        {
            home = now;
        }

        PictureArea looked = (picked.Count > 0 ? Area(camera, CornersOf(picked)) : whole).In(rest).And(home);
        wanted = looked.IsEmpty ? rest : looked.FreedIn(now, rest);
        Take(camera);
        isDue = isNew = false;
        return true;
    }

    /// <summary>The picture while nothing more than now is covered. Single keys take room only from a model that would lie behind them.</summary>
    private Vector3 Resting(Camera camera, PictureArea whole)
    {
        if (kept is { } picture)
        {
            return picture with { X = picture.X / Aspect };
        }

        if (whole.IsEmpty)
        {
            return new Vector3(free.Middle, 1);
        }

        Vector3 In(PictureArea room) => whole.FittedInto(room, Smallest, largest, Filled);
        List<PictureArea> HidingAt(Vector3 framing) => keysBeside.FindAll(key => Hides(camera, key, framing));
        (PictureArea room, Vector3 framing) = (free, In(free));
        float least = framing.Z * Aside;
        for (int step = 1; framing.Z >= least; step++)
        {
            List<PictureArea> hiding = HidingAt(framing);
            if (hiding.Count == 0)
            {
                return framing;
            }

            (room, framing) = hiding[0].Times(new Vector2(step)).Beside(room).Where(static side => !side.IsEmpty)
                .Select(side => (Room: side, Framing: In(side))).Where(side => side.Framing.Z >= least)
                .OrderBy(side => HidingAt(side.Framing).Count).ThenByDescending(static side => side.Framing.Z).FirstOrDefault();
        }

        return In(free);
    }

    /// <summary>Whether the model would lie behind a key.</summary>
    private bool Hides(Camera camera, PictureArea key, Vector3 framing)
    {
        Matrix4x4.Invert(ToPose, out Matrix4x4 back);
        Vector4 pixels = camera.PixelRectangle;
        Vector3 now = camera.Framing;
        return Enumerable.Range(0, RaysEachWay * RaysEachWay).Any(ray =>
        {
            Vector2 at = key.Min + (key.Size * new Vector2((ray % RaysEachWay) + 0.5f, (ray / RaysEachWay) + 0.5f) / RaysEachWay);
            Vector2 plain = (at - new Vector2(framing.X, framing.Y)) / framing.Z;
            Vector2 shown = (((plain * now.Z) + new Vector2(now.X, now.Y) + Vector2.One) / 2 * new Vector2(pixels.Z, pixels.W)) + new Vector2(pixels.X, pixels.Y);
            Ray look = camera.RayThrough(shown);
            var there = new Ray(Vector3.Transform(look.Origin, back), Vector3.Normalize(Vector3.TransformNormal(look.Direction, back)));
            return RaySpace.Nearest(there, out RayHit hit, layerMask: ModelMoves.LayersSeenBy(camera)) && hit.Object.Tag != ModelMoves.Ground;
        });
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

    /// <summary>
    /// What the pose was taken for, as far as it shows, in all its moments: as much more than now as the joints go farther. What moves far is
    /// all meant.
    /// </summary>
    private PictureArea Whole(Camera camera)
    {
        List<Model> shown = [.. Views().SelectMany(view => view.CurrentModelData.Values).Where(part => !part.IsGone && part.isActive)];
        Place[] joints = [.. shown.SelectMany(JointsOf).Distinct()];
        (PictureArea now, PictureArea most) = (default, PictureArea.Nothing);
        View!.ForEachPose(() =>
        {
            now = Area(camera, joints.Select(static joint => joint.Position));
            most = most.With(now);
        });
        PictureArea all = Area(camera, CornersOf(shown));
        bool isFar = Vector2.Max(most.Max - now.Max, now.Min - most.Min) is var more && MathF.Max(more.X, more.Y) > Far;
        if (about is not null && !isFar)
        {
            PictureArea named = Area(camera, about.Select(Parts.ToWorld));
            all = all.And(named) is { IsEmpty: false } both ? both : named;
        }

        all = new PictureArea(all.Min + most.Min - now.Min, all.Max + most.Max - now.Max).Times(View.Reach);
        IEnumerable<MeshRenderer> things = View.Things?.AllBelow<MeshRenderer>().Where(thing => thing.IsOn && thing.Object.IsOnInTree) ?? [];
        return all.With(Area(camera, things.SelectMany(thing => thing.WorldBox.Corners)));
    }

    /// <summary>What points take of the picture when the parts have come to their pose.</summary>
    private PictureArea Area(Camera camera, IEnumerable<Vector3> points) => PictureArea.Around(camera, points, ToPose);

    private static IEnumerable<Place> JointsOf(Model part) =>
        part.Object.Get<SkinnedRenderer>() is { } skin ? skin.Bones.Select(bone => bone.Place) : [part.Object.Place];

    private static IEnumerable<Vector3> CornersOf(IEnumerable<Model> parts) =>
        parts.Select(part => part.WorldBox).Where(box => !box.IsEmpty).SelectMany(box => box.Corners);
}
