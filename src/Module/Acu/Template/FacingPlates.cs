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
    private NamePlate[] all = [];
    private (Place? Camera, int CameraVersion, int Version, float Zoom, int Shown) seen;

    public List<SceneObject> plates { get; set; } = [];

    /// <summary>For each plate the way out of the skin at its place.</summary>
    public List<Vector3> fronts { get; set; } = [];

    protected override void LateTick()
    {
        if (Camera.Main is not { } camera)
        {
            return;
        }

        if (all.Length != plates.Count)
        {
            all = [.. plates.Select((plate, i) => new NamePlate(plate, fronts.ElementAtOrDefault(i)))];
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
        for (int i = 0; i < all.Length; i++)
        {
            if (all[i].IsShown)
            {
                state.Add(all[i].IsChosen ? ~i : i);
            }
        }

        return state.ToHashCode();
    }

    private void Face(Camera camera)
    {
        Quaternion turn = Quaternion.Inverse(Place.Rotation) * camera.Place.Rotation;
        float scale = Place.Scale.Y;
        (float share, float least) = CareMode.IsOn ? (Share * LargePrint, 1) : (Share, Least);
        float perMetre = 2 * MathF.Tan(Angles.Radians(camera.FieldOfView) / 2) * share / camera.Framing.Z;
        shown.Clear();
        foreach (NamePlate plate in all)
        {
            (Vector2 point, float distance) = OnScreen(camera.Place, plate.Named);
            plate.See(point, distance, perMetre * Math.Clamp(Near / distance, least, 1), scale);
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
        Array.ForEach(all, plate => plate.Stand(turn, plate.Unit * plate.Distance / scale, camera.Place.Position)); // hidden ones too, for when they come
    }

    private static (Vector2 Point, float Distance) OnScreen(Place camera, Vector3 place)
    {
        Vector3 way = place - camera.Position;
        float distance = MathF.Max(Vector3.Dot(way, camera.Forward), 0.1f);
        return (new Vector2(Vector3.Dot(way, camera.Right), Vector3.Dot(way, camera.Up)) / distance, distance);
    }
}
