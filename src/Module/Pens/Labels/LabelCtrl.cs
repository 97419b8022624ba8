using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Stands in the start scene and makes the points that labels have on the model.</summary>
public sealed class LabelCtrl : Component
{
    /// <summary>Taps pass these by.</summary>
    public const string PointTag = "LabelQiu";

    private const float BallSize = 26;
    private const float DesignHeight = 1536;

    private static readonly Colour blue = Colour.Parse("#0094E5");

    public static LabelCtrl Instance => ScenePlaced.Of<LabelCtrl>();

    public LabelDaoImpl labelDao { get; } = new();

    /// <summary>A point and, below it, the ball that shows it while its label has no line.</summary>
    public SceneObject MakePoint(SceneObject parent, int layer)
    {
        var point = new SceneObject("MarkPoint", parent);
        point.Add<MarkPoint>();
        SceneObject ball = RoundShape.AddBall("Ball", point);
        ball.Tag = PointTag;
        ball.Get<MeshRenderer>()!.Material!.SetColour("_Color", blue);
        point.SetLayerOfTree(layer);
        return point;
    }

    /// <summary>Makes a point's ball as large on the screen as the dots of the others.</summary>
    public static void FitBall(Place point, Camera camera)
    {
        float distance = MathF.Abs(Vector3.Dot(point.Position - camera.Place.Position, camera.Place.Forward));
        float size = BallSize / DesignHeight * 2 * distance * MathF.Tan(camera.FieldOfView * MathF.PI / 360);
        point.LocalScale = new Vector3(size / MathF.Max(point.Parent?.Scale.Y ?? 1, 1e-6f));
    }
}

/// <summary>Where labels were kept before marks kept them.</summary>
public sealed class LabelDaoImpl;
