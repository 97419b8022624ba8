using System.Globalization;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// Pulses on their way along vessels. Each goes on to the place of the next one and begins again, so that a short loop looks
/// like an endless stream.
/// </summary>
public sealed class BloodFlow(BodyTemplate template, BodyKit body)
{
    private const float Seconds = 1.6f;
    private const int Steps = 6;
    private const float Spacing = 100;
    private const float Share = 1.3f;
    private readonly List<MotionCurve> curves = [];
    private readonly Surface ball = PlaceShapes.Ball("pulse", 1);
    private int count;

    /// <param name="prefix">Begins the names of the parts, which are numbered.</param>
    /// <param name="course">From where the blood comes.</param>
    /// <param name="spacing">Millimetres from pulse to pulse.</param>
    public void Add(string prefix, Vector4[] course, string colour, float spacing = Spacing)
    {
        float length = PointLines.Length(course);
        int pulses = Math.Max(1, (int)MathF.Round(length / spacing));
        Vector4[] way = Curve.Through(course, pulses * Steps);
        PartLooks looks = body.Looks.Of("flow_" + colour[1..], colour, 0.8f);
        for (int pulse = 0; pulse < pulses; pulse++)
        {
            string name = $"{prefix}_{(++count).ToString("000", CultureInfo.InvariantCulture)}";
            Vector4[] stretch = way[(pulse * Steps)..((pulse * Steps) + Steps + 1)];
            TemplateNode node = PartNode.Make(name, ball, looks, origin: Vector3.Zero);
            node.Components.RemoveAll(component => component.Key == "MeshCollider"); // taps go to the vessel
            node.Place = new PlaceValues(stretch[0].Place() / 1000, Quaternion.Identity, new Vector3(stretch[0].W * Share));
            template.Add(node, "血流", "blood flow");
            curves.Add(new MotionCurve(
                name, MotionPart.Position, [.. Enumerable.Range(0, Steps + 1).Select(step => Seconds * step / Steps)],
                [.. stretch.Select(point => new Vector4(point.Place() / 1000, 0))]));
        }
    }

    /// <summary>Gives the template its timeline.</summary>
    public void Finish()
    {
        var clip = new MotionClip { Name = template.Name, Length = Seconds, Curves = [.. curves] };
        var use = new TemplateComponent("MotionUse") { Fields = { ["Duration"] = Seconds, ["Motion"] = clip } };
        var track = new TemplateComponent("TimelineTrack")
        {
            Fields = { ["Name"] = template.Name, ["Target"] = template.Root, ["Clips"] = new[] { use } },
        };
        template.Root.Components.Add(new TemplateComponent("TimelinePlayer")
        {
            Fields =
            {
                ["Wrap"] = (int)TimelineWrap.Loop,
                ["Timeline"] = new TemplateComponent("Timeline") { Fields = { ["Name"] = template.Name, ["Tracks"] = new[] { track } } },
            },
        });
    }
}
