using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A plate with its words beside the place that it names. All measures on the screen are shares of the distance.</summary>
/// <param name="plate">The object.</param>
/// <param name="front">The way out of the skin at its place.</param>
internal sealed class NamePlate(SceneObject plate, Vector3 front)
{
    /// <summary>Chosen words are so much larger than plain ones.</summary>
    private const float Grown = 1.74f;

    /// <summary>How far words come towards the camera, in heights of the plate, and how squarely it must see their place for that.</summary>
    private const float Lift = 3;
    private const float Square = 0.35f;

    /// <summary>Chosen words are read even in an armpit.</summary>
    private const float ChosenLift = 16;

    /// <summary>How far a place may turn away from the camera until its ball has gone behind the body.</summary>
    private const float Behind = -0.1f;

    /// <summary>The same for marks, which lie flat on the skin.</summary>
    private const float FlatBehind = 0.08f;

    /// <summary>Metres.</summary>
    private const float BallRadius = 0.0075f;

    /// <summary>Metres from a needle's origin to its end.</summary>
    private const float NeedleTop = 0.026f;

    private readonly bool hasBall = plate.Tag == "acupai";
    private readonly BoxCollider? words = plate.Get<BoxCollider>();
    private readonly MeshRenderer? drawn = plate.Get<MeshRenderer>();
    private readonly ModelBtoHigh? looks = plate.GetAbove<ModelBtoHigh>();
    private readonly SceneObject? needle = plate.Parent?.Get<acuParentCtrl>()?.zhen.FirstOrDefault();
    private readonly Vector3 rest = plate.Place.LocalPosition;

    public bool IsShown => plate.IsOnInTree;

    public bool IsChosen => looks?.isSelected == true;

    /// <summary>In the world, without what the plate has moved.</summary>
    public Vector3 Named => plate.Parent?.Place.ToWorld(rest) ?? rest;

    /// <summary>In the world, the end of the needle that stands in the place while it is chosen; none where none does.</summary>
    public Vector3? NeedleEnd => needle?.Place.ToWorld(new Vector3(0, NeedleTop, 0));

    /// <summary>The named place on the screen.</summary>
    public Vector2 Point { get; private set; }

    public float Distance { get; private set; }

    /// <summary>The height of the whole plate on the screen.</summary>
    public float Unit { get; private set; }

    /// <summary>The radius on the screen of the ball that stands in the place; 0 without one.</summary>
    public float Ball { get; private set; }

    /// <summary>How far the words have gone down from their place, in heights of the plate; up below 0.</summary>
    public float Drop { get; set; }

    /// <summary>Chosen words are always drawn, others where they cover nothing.</summary>
    public bool HasRoom { get; set; }

    /// <summary>They were drawn the last time.</summary>
    public bool HadRoom { get; private set; }

    /// <summary>How far plain words reach to the right of their place, in heights of the plate.</summary>
    public float Reach => (words?.Centre.X ?? 0) + ((words?.Size.X ?? 1) / 2);

    public float Left => Point.X + (Unit * ((words?.Centre.X - (words?.Size.X / 2)) ?? 0));

    public float Right => Left + (Unit * (words?.Size.X ?? 1) * (IsChosen ? Grown : 1));

    /// <summary>Half the height of the words on the screen.</summary>
    public float Half => Unit * (words?.Size.Y ?? 1) * (IsChosen ? Grown : 1) / 2;

    public float Middle => Point.Y - (Drop * Unit);

    /// <summary>Whether the body hides the named place from a camera that stands here.</summary>
    public bool IsBehind(Vector3 camera)
    {
        Vector3 way = (plate.Parent?.Place.ToLocal(camera) ?? camera) - rest;
        return Vector3.Dot(front, way) < (hasBall ? Behind : FlatBehind) * way.Length();
    }

    /// <param name="scale">Of the body.</param>
    public void See(Vector2 point, float distance, float unit, float scale)
    {
        (Point, Distance, Unit, Drop, HadRoom, HasRoom) = (point, distance, unit, 0, HasRoom, IsChosen);
        Ball = hasBall ? BallRadius * scale / distance : 0;
    }

    /// <summary>Chosen words stand below or above a needle that they would hide.</summary>
    /// <param name="end">Of the needle on the screen.</param>
    public void LeaveFree(Vector2 end)
    {
        Vector2 way = end - Point;
        float before = Left - Point.X;
        if (hasBall && IsChosen && way.X > before && MathF.Abs(way.Y * before / way.X) < Half)
        {
            Drop = (way.Y < 0 ? -1 : 1) * (Half + (Ball / 2)) / Unit;
        }
    }

    /// <param name="turn">Towards the camera.</param>
    /// <param name="size">Of the plate at its place.</param>
    /// <param name="camera">Where it stands. The words come nearer on the straight way to it and shrink as much, so that they look the same.</param>
    public void Stand(Quaternion turn, float size, Vector3 camera)
    {
        drawn?.IsOn = HasRoom;
        if (hasBall) // whether marks can be tapped is up to their scene
        {
            words?.IsOn = HasRoom;
        }

        Vector3 way = (plate.Parent?.Place.ToLocal(camera) ?? camera) - rest;
        float distance = MathF.Max(way.Length(), 1e-3f);
        float lift = IsChosen ? ChosenLift : Lift * Math.Clamp(Vector3.Dot(front, way) / (distance * Square), 0, 1);
        float nearer = MathF.Min(lift * size / distance, 0.5f);
        plate.Place.LocalRotation = turn;
        plate.Place.LocalScale = new Vector3(size * (1 - nearer));
        plate.Place.LocalPosition = rest + (way * nearer) - (Vector3.Transform(Vector3.UnitY, turn) * Drop * size * (1 - nearer));
    }
}
