using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Keeps name plates readable: they face the camera and take the same room on the screen however near the body is; from
/// afar they shrink a little. Their surfaces are one unit high. Words of neighbours make room for each other, and those of places that
/// the camera sees stand so far before the skin that no nose or chest beside them covers their end.
/// </summary>
[InTemplates]
public sealed class FacingPlates : Component
{
    /// <summary>The share of the screen's height that a plate takes from near.</summary>
    private const float Share = 0.034f;

    /// <summary>Metres from the camera from which on plates shrink, and the least that stays of them.</summary>
    private const float Near = 1.2f;
    private const float Least = 0.6f;

    /// <summary>Large print is so much larger, and keeps its size from afar.</summary>
    private const float LargePrint = 1.6f;
    private readonly List<NamePlate> shown = [];
    private (Place? Camera, int CameraVersion, int Version, float Zoom, int Shown) seen;

    public List<SceneObject> plates { get; set; } = [];

    /// <summary>For each plate the way out of the skin at its place.</summary>
    public List<Vector3> fronts { get; set; } = [];

    private NamePlate[] All
    {
        get
        {
            if (field.Length != plates.Count)
            {
                field = [.. plates.Select((plate, i) => new NamePlate(plate, fronts.ElementAtOrDefault(i)))];
            }

            return field;
        }
    } = [];

    /// <summary>The places whose names can be seen, and how far each reaches to the right, in heights of the window.</summary>
    internal IEnumerable<(Vector3 Place, float Reach)> Names(Camera camera) =>
        All.Where(plate => plate is { IsShown: true, IsChosen: false } && !plate.IsBehind(camera.Place.Position))
            .Select(plate => (plate.Named, plate.Reach * ShareFrom(OnScreen(camera.Place, plate.Named).Distance)));

    protected override void LateTick()
    {
        if (Camera.Main is not { } camera)
        {
            return;
        }

        var now = (camera.Place, camera.Place.Version, Place.Version, camera.Framing.Z, WhatIsShown());
        if (now == seen)
        {
            return;
        }

        seen = now;
        Face(camera);
    }

    /// <summary>Another number when plates come, go, or are chosen.</summary>
    private int WhatIsShown()
    {
        var state = default(HashCode);
        for (int i = 0; i < All.Length; i++)
        {
            if (All[i].IsShown)
            {
                state.Add(All[i].IsChosen ? ~i : i);
            }
        }

        return state.ToHashCode();
    }

    private void Face(Camera camera)
    {
        Quaternion turn = Quaternion.Inverse(Place.Rotation) * camera.Place.Rotation;
        float scale = Place.Scale.Y;
        float perMetre = 2 * MathF.Tan(Angles.Radians(camera.FieldOfView) / 2) / camera.Framing.Z;
        shown.Clear();
        foreach (NamePlate plate in All)
        {
            (Vector2 point, float distance) = OnScreen(camera.Place, plate.Named);
            plate.See(point, distance, perMetre * ShareFrom(distance), scale);
            if (plate.IsShown && plate.NeedleEnd is { } end)
            {
                plate.LeaveFree(OnScreen(camera.Place, end).Point);
            }

            if (plate.IsShown && (plate.IsChosen || !plate.IsBehind(camera.Place.Position)))
            {
                shown.Add(plate);
            }
        }

        shown.Sort(static (one, other) => other.Point.Y.CompareTo(one.Point.Y));
        PlateRoom.Share(shown);
        Array.ForEach(All, plate => plate.Stand(turn, plate.Unit * plate.Distance / scale, camera.Place.Position)); // hidden ones too, for when they come
    }

    /// <summary>The share of the screen's height that a plate takes.</summary>
    private static float ShareFrom(float distance) => CareMode.IsOn ? Share * LargePrint : Share * Math.Clamp(Near / distance, Least, 1);

    private static (Vector2 Point, float Distance) OnScreen(Place camera, Vector3 place)
    {
        Vector3 way = place - camera.Position;
        float distance = MathF.Max(Vector3.Dot(way, camera.Forward), 0.1f);
        return (new Vector2(Vector3.Dot(way, camera.Right), Vector3.Dot(way, camera.Up)) / distance, distance);
    }
}
