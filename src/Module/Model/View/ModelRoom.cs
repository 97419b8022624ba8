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

    /// <summary>Where panels leave room for so much of its size, a model that nobody has moved stands as if they had been there before.</summary>
    private const float AsLarge = 0.95f;

    /// <summary>Through a key, to find the model behind it.</summary>
    private const int RaysEachWay = 3;

    /// <summary>A model that would have to be smaller than this share for it stays behind them.</summary>
    private const float Aside = 0.8f;

    private RectangleF seen;
    private List<RectangleF> keys = [];
    private (PictureArea Free, string Chosen, (int, int, bool, bool) Window, int Parts) known;

    /// <summary>So many parts were shown when the picture grew, such as a muscle alone. When more come back, they may be cut off.</summary>
    private int? grownFor;

    /// <summary>The free room in which the picture rests while nothing more is covered.</summary>
    private PictureArea home;

    /// <summary>The free room beside the panels, also while they are away for a pen or a clear view: they come back.</summary>
    private PictureArea roomWithPanels;
    private Vector3 rest = Vector3.UnitZ;

    /// <summary>Where it rested in the window's other forms: it stands there again when the window turns back.</summary>
    private readonly Dictionary<(int, int, bool, bool), (PictureArea, Vector3)> rests = [];
    private Vector3 wanted = Vector3.UnitZ;

    /// <summary>The view's node as the program or the last gesture has left it, and where its parts come to stand with it.</summary>
    private PlaceValues left;
    private PlaceValues within;
    private Matrix4x4 pose;

    /// <summary>What the pose was taken for, in the parts' space; none for all that is shown.</summary>
    private Vector3[]? about;

    /// <summary>The picture of a person's pose: right and up in halves of the window's height, and its size.</summary>
    private Vector3? kept;
    private float largest = Largest;
    private int frames;
    private bool isDue = true;
    private bool isMoved;
    private bool isNew;

    /// <summary>Whether the movement leads far from where it was as the pose was taken, whatever moment it has reached since.</summary>
    private bool isFar;

    /// <summary>What names beside the model take at its right, however large it is.</summary>
    private float words;

    /// <summary>Where joints come to stand in the picture while the model moves.</summary>
    private readonly List<Vector2> moments = [];

    /// <summary>For pens the model makes room once; then nothing moves below what is drawn.</summary>
    private bool isHeld;
    private Camera? framed;

    public BaseModelView? View { get; set; }

    /// <summary>Of what the pose was taken for; none when that is all that is shown, or the user looks at something else.</summary>
    public Vector3? Middle => about is { Length: > 0 } corners
        ? Parts.ToWorld(corners.Aggregate(Vector3.Zero, (sum, corner) => sum + corner) / corners.Length)
        : null;

    /// <summary>The picture as it stands, for a pose that is saved with it.</summary>
    public Vector3 Picture => wanted with { X = wanted.X * Aspect };

    private static float Aspect => (float)World.Current.Screen.Width / World.Current.Screen.Height;

    private Place Node => View!.ModelOperatorHandle!.newSceneObject.Place;

    private Place Parts => View!.ModelOperatorHandle!.modelParent.Place;

    private int ShownParts => Views().Sum(view => view.CurrentModelData.Values.Count(static part => part.isActive));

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

    protected override void SwitchedOn() => isNew = true;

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

        if (isNew && isDue && !View!.IsOnItsWay)
        {
            Begin(); // a view whose content stores no pose has taken none
        }

        NoticeUser();
        bool isDrawnOn = View!.Scene.UiManager.IsDrawnOn;
        isHeld = isDrawnOn && (isHeld || View is FullAnatomyModelView { IsCutting: true });
        if (!isHeld && !(isDrawnOn && World.Input.IsAnythingHeld) && Look(camera, isDrawnOn))
        {
            isHeld = isDrawnOn;
        }
    }

    private void Begin()
    {
        (left, within, pose) = (Node.LocalValues, Parts.LocalValues, Parts.ToWorldMatrix);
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

        rests.Clear();
        bool isTurned = now.Scale == left.Scale && now.Rotation != left.Rotation;
        (left, within, pose) = (now, Parts.LocalValues, Parts.ToWorldMatrix);
        if (!isTurned)
        {
            (rest, home, about, kept, isMoved) = (wanted, roomWithPanels, null, Picture, true);
        }
    }

    /// <summary>The views that share the main camera; the first one answers for all.</summary>
    private IEnumerable<BaseModelView> Views() => View!.Scene.modelViewList.Where(static view =>
        view.ModelOperatorHandle?.newSceneObject.Alive() is { IsOnInTree: true }
        && view.ViewCamera.Alive() is null
        && (Camera.Main?.LayerMask & (1 << view.ModelLayer)) > 0);

    /// <returns>Whether the panels stood still.</returns>
    private bool Look(Camera camera, bool isDrawnOn)
    {
        RectangleF before = seen;
        (seen, keys) = FreeSpace.Look(View!.Scene.UiManager);
        if (seen != before && !isNew)
        {
            return false;
        }

        PictureArea free = PictureArea.Of(seen, World.Screen);
        roomWithPanels = isDrawnOn ? roomWithPanels : free;
        List<Model> picked = [.. Views().SelectMany(view => view.Picked)];
        (PictureArea Free, string Chosen, (int, int, bool, bool) Window, int Parts) now = (
            free, picked.Count == 0 ? "" : $"{picked[0].Object.Name} {picked.Count}",
            (World.Screen.Width, World.Screen.Height, View.Scene.UiManager.IsHorizontal, View.Scene.UiManager.HasForm), // panels turn after the window
            Views().Sum(view => view.CurrentModelData.Count));
        bool isMoreShown = grownFor is { } few && ShownParts > few;
        if (!isDue && !isNew && now == known && !isMoreShown)
        {
            return true;
        }

        bool isOther = isDue || (now.Parts != known.Parts && !isMoved);
        if (isOther)
        {
            rests.Clear();
        }
        else if (now.Window != known.Window)
        {
            rests[known.Window] = (home, rest);
            isOther = !rests.TryGetValue(now.Window, out (PictureArea, Vector3) last);
            (home, rest) = isOther ? (home, rest) : last;
        }

        bool isMore = free.IsLargerThan(known.Free);
        known = now;
        XiaoRenPanel? figure = View.Scene.UiManager.UIPanelRoot.Alive()?.GetBelow<XiaoRenPanel>();
        if (figure is not null)
        {
            figure.GoHome();
            keys = FreeSpace.Look(View.Scene.UiManager).Keys;
        }

        (PictureArea whole, PictureArea all) = Whole(camera);
        Vector3 best = Resting(camera, whole, all);
        bool isWorthIt = picked.Count == 0 ? best.Z > rest.Z * AsLarge : free.IsLargerThan(home) && best.Z * AsLarge > rest.Z; // no gap between two panels is
        bool isCutOff = isMoreShown && kept is null && !whole.In(rest).IsWithin(PictureArea.Window);
        grownFor = isMoreShown ? null : grownFor;
        if (isOther || (!isMoved && !isDrawnOn && (isWorthIt || isCutOff)))
        {
            (home, rest, grownFor) = (free, best, isOther || isCutOff ? null : ShownParts);
        }

        PictureArea open = isMoved && isMore && wanted == rest ? free : home; // a panel has gone beside which the user had placed the model
        home = isDrawnOn ? home : open;
        PictureArea looked = (picked.Count > 0 ? Area(camera, CornersOf(picked)) : whole).In(rest).And(open);
        wanted = looked.IsEmpty ? rest : looked.FreedIn(free, rest);
        Take(camera);
        figure?.StandFree(View.Scene.UiManager, place => !Hides(camera, place, all, wanted));
        isDue = isNew = false;
        return true;
    }

    /// <summary>The picture while nothing more than now is covered. Single keys take room only from a model that would lie behind them.</summary>
    /// <param name="all">What shows besides; where it has room too without being smaller for it, all stands whole.</param>
    private Vector3 Resting(Camera camera, PictureArea whole, PictureArea all)
    {
        if (kept is { } picture)
        {
            return picture with { X = picture.X / Aspect };
        }

        Vector3 In(PictureArea room)
        {
            room = room with { Max = room.Max with { X = room.Max.X - words } };
            Vector3 framing = whole.IsEmpty ? new Vector3(room.Middle, 1) : whole.FittedInto(room, Smallest, largest, Filled);
            return all.HasRoomIn(room, MathF.Min(1, framing.Z) * AsLarge) ? all.FittedInto(room, Smallest, largest, Filled) : framing;
        }

        bool IsFree(Vector3 framing) => !keys.Exists(key => Hides(camera, key, whole, framing));
        Vector3 plain = In(known.Free);
        return IsFree(plain) ? plain : keys.Where(key => Hides(camera, key, whole, plain))
            .SelectMany(key => PictureArea.Of(key, World.Screen).Beside(known.Free)).Where(static side => !side.IsEmpty).Select(In)
            .Where(framing => framing.Z > plain.Z * Aside).OrderByDescending(static framing => framing.Z).FirstOrDefault(IsFree, plain);
    }

    /// <summary>Whether what is meant would lie behind a key, or come there.</summary>
    private bool Hides(Camera camera, RectangleF key, PictureArea meant, Vector3 framing)
    {
        PictureArea area = PictureArea.Of(key, World.Screen).And(meant.In(framing));
        if (area.IsEmpty)
        {
            return false;
        }

        if (moments.Exists(joint => new PictureArea(joint, joint).In(framing).IsWithin(area)))
        {
            return true;
        }

        (Vector3 now, PlaceValues node, PlaceValues parts) = (camera.Framing, Node.LocalValues, Parts.LocalValues);
        (camera.Framing, Node.LocalValues, Parts.LocalValues) = (framing, left, within); // also for a view that is still on its way
        bool hides = Enumerable.Range(0, RaysEachWay * RaysEachWay).Any(ray => ModelMoves.ModelPoint(ModelMoves.Hits(camera, OnScreen(
            area.Min + (area.Size * (new Vector2(ray % RaysEachWay, ray / RaysEachWay) + new Vector2(0.5f)) / RaysEachWay)))) is not null);
        (camera.Framing, Node.LocalValues, Parts.LocalValues) = (now, node, parts);
        return hides;
    }

    private static Vector3 OnScreen(Vector2 at) =>
        new((at.X + 1) / 2 * World.Current.Screen.Width, (at.Y + 1) / 2 * World.Current.Screen.Height, 0);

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
    /// <returns>The same of all that shows, too.</returns>
    private (PictureArea Meant, PictureArea All) Whole(Camera camera)
    {
        List<Model> shown = [.. Views().SelectMany(view => view.CurrentModelData.Values).Where(part => !part.IsGone && part.isActive)];
        Place[] joints = [.. shown.SelectMany(JointsOf).Distinct()];
        (PictureArea now, PictureArea most) = (default, PictureArea.Nothing);
        moments.Clear();
        View!.ForEachPose(() =>
        {
            now = Area(camera, joints.Select(static joint => joint.Position));
            most = most.With(now);
            moments.AddRange(joints.Select(joint => Area(camera, [joint.Position]).Min));
        });
        if (moments.Count == joints.Length)
        {
            moments.Clear(); // it stands still: the rays tell more
        }

        (Vector2 before, Vector2 beyond) = now.IsEmpty ? default : (most.Min - now.Min, most.Max - now.Max);
        PictureArea all = Area(camera, CornersOf(shown));
        PictureArea meant = all;
        if (isDue)
        {
            isFar = Vector2.Max(beyond, -before) is var more && MathF.Max(more.X, more.Y) > Far;
        }

        if (about is not null && !isFar)
        {
            PictureArea named = Area(camera, about.Select(Parts.ToWorld));
            meant = all.And(named) is { IsEmpty: false } both ? both : named;
        }

        meant = WithNames(camera, meant);
        IEnumerable<MeshRenderer> things = View.Things?.AllBelow<MeshRenderer>().Where(thing => thing.IsOn && thing.Object.IsOnInTree) ?? [];
        PictureArea beside = Area(camera, things.SelectMany(thing => thing.WorldBox.Corners));
        return (InMotion(meant), InMotion(all));

        PictureArea InMotion(PictureArea area) => area.IsEmpty ? beside // as in a view that only holds a picture
            : new PictureArea(area.Min + before, area.Max + beyond).Times(View.Reach).With(beside);
    }

    /// <summary>Names belong to what is meant where most of them stand there.</summary>
    private PictureArea WithNames(Camera camera, PictureArea meant)
    {
        (PictureArea Place, float Reach)[] names = [.. View!.NamesBeside(camera).Select(name => (Area(camera, [name.Place]), name.Reach * 2 / Aspect))];
        words = 0;
        if (names.Count(name => name.Place.IsWithin(meant)) * 2 <= names.Length)
        {
            return meant;
        }

        PictureArea whole = names.Aggregate(meant, static (area, name) => area.With(name.Place));
        words = MathF.Max(0, names.Max(name => name.Place.Max.X + name.Reach) - whole.Max.X);
        return whole;
    }

    /// <summary>What points take of the picture when the parts have come to their pose.</summary>
    private PictureArea Area(Camera camera, IEnumerable<Vector3> points) => PictureArea.Around(camera, points, Parts.ToLocalMatrix * pose);

    private static IEnumerable<Place> JointsOf(Model part) =>
        part.Object.Get<SkinnedRenderer>() is { } skin ? skin.Bones.Select(bone => bone.Place) : [part.Object.Place];

    private static IEnumerable<Vector3> CornersOf(IEnumerable<Model> parts) =>
        parts.Select(part => part.WorldBox).Where(box => !box.IsEmpty).SelectMany(box => box.Corners);
}
