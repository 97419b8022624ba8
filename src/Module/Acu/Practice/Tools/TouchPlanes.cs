using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Planes through the point that was touched last: along the body, across it, and level. On the head they follow the scalp, on
/// the arms the limb. They move with the model.
/// </summary>
internal sealed class TouchPlanes
{
    public const string ShiZhuangMian = "BodyShiZhuang";
    public const string GuanZhuangMian = "BodyGuanZhuang";
    public const string ShuiPingMian = "BodyShuiPing";

    private const float Elbow = 0.2557469f;
    private const float Shoulder = 0.4608645f;
    private const float BesideTrunk = 0.1710138f;
    private const float BesideHips = 0.2278169f;

    /// <summary>In the head. Points above it lie on the scalp.</summary>
    private static readonly Vector3 axis = new(0, 0.785f, -0.08f);

    private readonly AnatomyModelView view;
    private readonly SceneObject _zhouObj;

    /// <summary>The planes that show, each with its line on the skin.</summary>
    private readonly Dictionary<string, SceneObject> shown = [];
    private Dictionary<string, PlaceValues>? homes;

    public TouchPlanes(AnatomyModelView view)
    {
        this.view = view;
        _zhouObj = MarkBall.Add("zhou", view, (view as IAcupointQuestions)?.acuData?.yellowSphere);
        _zhouObj.Place.LocalPosition = axis;
    }

    /// <summary>How far the planes tilt on the scalp, in degrees; 0 below it.</summary>
    /// <param name="point">In the space of the model's root, as below.</param>
    public static float CanculateRotationX(Vector3 point)
    {
        Vector3 way = point - axis;
        return way.Y > 0 ? Angles.Degrees(MathF.Atan2(way.Y, way.Z)) : 0;
    }

    /// <summary>Angles about x, y and z. The right arm is the left one's mirror image.</summary>
    public static Vector3 GetCanKaoXianRotation(float angle, Vector3 point)
    {
        if (angle > 0)
        {
            return new Vector3(-angle, 0, 0);
        }

        Vector3 left = point.Y switch
        {
            > Elbow and < Shoulder when MathF.Abs(point.X) > BesideTrunk => new Vector3(0, 0, -15),
            < Elbow when MathF.Abs(point.X) > BesideHips => new Vector3(0, 35, -35),
            _ => Vector3.Zero,
        };
        return point.X > 0 ? -left : left;
    }

    public void Show(string plane, bool isShown)
    {
        view.SetModelVisible(plane, isShown);
        if (shown.Remove(plane, out SceneObject? trace))
        {
            trace.Destroy();
        }

        if (isShown && view.GetModelByName(plane)?.Object.Get<MeshRenderer>() is { } sheet)
        {
            shown[plane] = Trace(sheet);
        }
    }

    /// <summary>Moves all planes, also those that don't show yet.</summary>
    /// <param name="touched">In the world.</param>
    /// <param name="marker">What stands there.</param>
    public void CtrlCanKaoXianStateByArea(Vector3 touched, SceneObject marker)
    {
        homes ??= new[] { ShiZhuangMian, GuanZhuangMian, ShuiPingMian }
            .Select(name => (name, view.GetModelByName(name))).Where(plane => plane.Item2 is not null)
            .ToDictionary(plane => plane.name, plane => plane.Item2!.Place.LocalValues);
        Vector3 point = marker.Place.LocalPosition;
        kelto_log.kelto_write_log($"point :{point.X},{point.Y},{point.Z}");
        kelto_log.kelto_write_log($"zhou :{axis.X},{axis.Y},{axis.Z}");
        float angle = CanculateRotationX(point);
        foreach (string name in homes.Keys)
        {
            Place plane = view.GetModelByName(name)!.Place;
            plane.Position = name == ShuiPingMian && angle > 0 ? _zhouObj.Place.Position : touched;
            plane.LocalEuler = GetCanKaoXianRotation(angle, point);
            Show(name, shown.ContainsKey(name));
        }
    }

    /// <summary>Brings the planes back to where they stood before the first touch.</summary>
    public void ResetCankaoXianPos()
    {
        foreach ((string name, PlaceValues home) in homes ?? [])
        {
            view.GetModelByName(name)?.Place.LocalValues = home;
        }
    }

    private SceneObject Trace(MeshRenderer sheet)
    {
        SceneObject node = view.ModelOperatorHandle!.newSceneObject;
        var trace = new SceneObject("SkinTrace", node) { Layer = view.ModelLayer };
        IEnumerable<MeshRenderer> skin = view.PartsOfTemplate(SkinCover.Template).Except(SkinCover.Clothes)
            .Select(view.GetModelByName).Select(part => part?.Object.Get<MeshRenderer>()).OfType<MeshRenderer>();
        trace.Add<MeshHolder>().Mesh = SkinTrace.Make(sheet, skin, node.Place);
        trace.Add<MeshRenderer>().Material = new Material("Kelto/Line") { Colour = Colour.Parse("#0094E5") };
        return trace;
    }
}
