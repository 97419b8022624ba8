using System.Numerics;
using System.Text.Json.Nodes;
using SkiaSharp;

namespace Kelto.Content.Modelling;

/// <summary>A pose of an exercise as its film shows it from the side, and what the drawing can't tell.</summary>
public sealed class FilmPose
{
    /// <summary>The film draws far limbs a little off the near ones, so that both are seen.</summary>
    private const float DrawnOff = 9;

    private readonly FigureJoints joints;
    private readonly SKPoint hip;
    private readonly JsonNode?[] notes;

    public FilmPose(JsonNode film, ExerciseMotion motion, int number)
    {
        JsonNode drawn = film["poses"]![number]!;
        notes = [drawn["body"], film["body"]];
        (joints, hip) = motion.InPose(number);
        Pose = FigurePose.Read(drawn);
        Pose = Note("spine") is { } spine ? Pose with { Spine = [.. spine.AsArray().Select(angle => (float)angle!)] } : Pose;
        (HasEvenArms, HasEvenLegs) = (IsEven(Pose.Arms), IsEven(Pose.Legs));
        float[][] arms = Note("arms") is { } other ? FigurePose.Limbs(other) : HasEvenArms ? Both(Pose.Arms) : Pose.Arms;
        Pose = Pose with { Arms = arms, Legs = HasEvenLegs ? Both(Pose.Legs) : Pose.Legs };
    }

    public FigurePose Pose { get; }

    public bool HasEvenArms { get; }

    public bool HasEvenLegs { get; }

    /// <summary>How far each foot stands off the middle, in the film's measure; none where the legs tell it.</summary>
    public float? Feet => (float?)Note("feet");

    /// <summary>Degrees by which the forearm is turned, if it is told: 0 has the palm up, or in front of a hanging arm, 150 down.</summary>
    public float? PalmOf(int side) => (float?)Note("palms")?[side];

    /// <summary>Degrees by which an arm is turned out of the picture.</summary>
    public float OutOf(int side) => Note("out") is { } turns ? (float)turns[side]! : 0;

    /// <summary>What touches what beside what the film shows: "hand" and "far hand" are one each, "hands" both, each on its own side.</summary>
    public IEnumerable<(string Spot, string On)> Touches => (Note("touch")?.AsObject() ?? []).SelectMany(touch =>
    {
        string on = touch.Value!.ToString();
        return touch.Key.EndsWith('s')
            ? ((string, string)[])[(touch.Key[..^1], on), (TouchSpot.Far + touch.Key[..^1], Face.IsName(on) ? on : TouchSpot.Far + on)]
            : [(touch.Key, on)];
    });

    /// <summary>Where a joint of the drawn figure is, in millimetres.</summary>
    /// <param name="name">As the film calls it.</param>
    /// <param name="side">0 near, 1 far.</param>
    public Vector3 this[string name, int side]
    {
        get
        {
            bool isEven = name is "ankle" or "toe" or "knee" ? HasEvenLegs : HasEvenArms;
            SKPoint joint = name switch
            {
                "hip" => joints.Hip,
                "waist" => joints.Waist,
                "chest" => joints.Chest,
                "collar" => joints.Collar,
                "skull" => joints.Skull,
                _ => joints[side == 0 || isEven ? name : TouchSpot.Far + name],
            };
            return new Vector3(0, hip.Y - joint.Y, hip.X + joint.X) * ExerciseFigure.Unit;
        }
    }

    /// <summary>A pose may say it, or the whole film.</summary>
    private JsonNode? Note(string name) => notes.Select(note => note?[name]).FirstOrDefault(note => note is not null);

    private static bool IsEven(float[][] limbs) => limbs[0].Zip(limbs[1]).All(angles => MathF.Abs(angles.First - angles.Second) <= DrawnOff);

    private static float[][] Both(float[][] limbs)
    {
        float[] middle = [.. limbs[0].Zip(limbs[1], (near, far) => (near + far) / 2)];
        return [middle, middle];
    }
}
