using System.Numerics;
using System.Text.Json.Nodes;

namespace Kelto.Content.Modelling;

/// <summary>
/// The body doing an exercise. Each pose of the film is turned into a posture that really stands, lies or leans; between two of
/// them the body goes from one to the other, and what touches something in both stays there.
/// </summary>
public sealed class ExerciseFigure
{
    /// <summary>Millimetres for a hundredth of the drawn figure's height.</summary>
    public const float Unit = 17.5f;

    /// <summary>What the film moves less than this keeps its place.</summary>
    private const float Kept = 2.6f * Unit;
    private const int MostRounds = 60;

    /// <summary>From the middle, in millimetres.</summary>
    private const float FootAtRest = 83;
    private readonly FreePosture body;
    private readonly PostureSolver solver;
    private readonly ExerciseMotion motion;
    private readonly Dictionary<int, KeyPosture> postures = [];
    private readonly Dictionary<(int Lower, int Higher), PostureWay> ways = [];
    private Vector3 start;

    public ExerciseFigure(JsonNode film, Skeleton skeleton, TouchSpot[] spots)
    {
        Things = Block.ReadAll(film);
        body = new FreePosture(skeleton);
        motion = new ExerciseMotion(film);
        Dictionary<int, FilmPose> drawn = motion.Path.Select(step => step.Pose).Distinct().ToDictionary(pose => pose, pose => new FilmPose(film, motion, pose));
        HeldWith = drawn.Values.All(pose => pose.HasEvenArms) ? [0, 1] : [0];
        var weights = film["weight"] is null ? [] : HeldWith.SelectMany(side => new Grip(spots, side).Discs);
        solver = new PostureSolver(body, spots, Things, new LimbRoom(body, spots, weights, isNarrow: drawn.Values.Any(pose => pose.Feet is not null)));
        Face[] faces = [Face.Floor, .. Things.SelectMany(Face.Of)];
        bool holdsThings = film["weight"] is not null || film["cords"] is not null;
        KeyPosture? before = null;
        foreach ((int number, FilmPose pose) in drawn)
        {
            postures[number] = before = Find(pose, new Footing(pose, body, spots, faces, holdsThings), before);
        }

        foreach ((int one, int other) in motion.Path.Zip(motion.Path.Skip(1), (from, to) => (Math.Min(from.Pose, to.Pose), Math.Max(from.Pose, to.Pose))).Distinct())
        {
            ways[(one, other)] = new PostureWay(solver, start, postures[one], postures[other]);
        }
    }

    public Block[] Things { get; }

    /// <summary>The hands that hold weights and bands: 0 right, 1 left.</summary>
    public int[] HeldWith { get; }

    public float Seconds => motion.Seconds;

    /// <summary>The body at a second of the pass; afterwards <paramref name="look"/> may ask where its parts are.</summary>
    public Pose At(float second, Action<FreePosture>? look = null)
    {
        (int from, int to, float part, bool isExchanged) = motion.PlaceAt(second);
        (FilmTurns film, float[] departures) = ways[(Math.Min(from, to), Math.Max(from, to))].At(from < to ? part : 1 - part);
        body.Take(film, departures, start);
        look?.Invoke(body);
        return body.ToPose(isExchanged);
    }

    private KeyPosture Find(FilmPose drawn, Footing footing, KeyPosture? before)
    {
        float[] departures = new float[Freedoms.Count];
        body.Take(footing.Turns, departures, Vector3.Zero);
        Vector3 here = (drawn[motion.Still.Joint, motion.Still.Side] - StillPoint) with { X = 0 };
        start = before is null ? here : start;
        (departures[Freedoms.Pelvis + 4], departures[Freedoms.Pelvis + 5]) = ((here - start).Y / 1000, (here - start).Z / 1000);
        body.Take(footing.Turns, departures, start);
        footing.AddWhatLies();
        PostureGoal[] goals =
        [
            .. footing.Contacts.Select(contact => (contact.Place ?? PlaceOf(contact.Spot, contact.Face, drawn, before)) is { } place
                ? PostureGoal.At(contact.Spot, place) : PostureGoal.On(contact.Spot, contact.Face)),
            .. footing.Goals,
        ];
        departures = solver.Solve(footing.Turns, start, departures, departures, goals, footing.IsEven, MostRounds);
        return new KeyPosture(drawn, footing, departures, footing.Contacts.ToDictionary(contact => (contact.Spot, contact.Face), contact => contact.Spot.In(body)));
    }

    /// <summary>Where a spot has to stay: where it was in the pose before, or, in the first one, where the film holds it still.</summary>
    private Vector3? PlaceOf(TouchSpot spot, Face face, FilmPose drawn, KeyPosture? before)
    {
        if (before is not null)
        {
            return spot.Film.Length > 0 && before.Places.TryGetValue((spot, face), out Vector3 place)
                && Vector3.Distance(before.Drawn[spot.Film, spot.Side], drawn[spot.Film, spot.Side]) < Kept ? place : null;
        }

        bool isEven = spot.Film is "ankle" or "toe" or "knee" ? drawn.HasEvenLegs : drawn.HasEvenArms;
        bool isHeld = spot.Film == motion.Still.Joint || (spot.Film, motion.Still.Joint) is ("toe", "ankle") or ("hand", "wrist");
        if (!isHeld || (!isEven && spot.Side != motion.Still.Side))
        {
            return null;
        }

        Vector3 here = face.Below(spot.In(body));
        return drawn.Feet is { } off ? here with { X = spot.Place.X + (((off * Unit) - FootAtRest) * (spot.Side == 0 ? 1 : -1)) } : here;
    }

    /// <summary>The joint of the body that the film holds still; its toes end where the drawn ones do.</summary>
    private Vector3 StillPoint
    {
        get
        {
            string side = FreePosture.Sides[motion.Still.Side];
            return motion.Still.Joint switch
            {
                "toe" => body.Carry(body.Of("ZuZhi", side), new Vector3(motion.Still.Side == 0 ? 98 : -98, 12, 160)),
                "waist" => body[body.Of("YaoZhui_02", side)],
                var joint => body[body.Of(joint switch { "ankle" => "Zu", "knee" => "XiaoTui", "hip" => "DaTui", "elbow" => "QianBi", "wrist" => "Shou", _ => "ShouZhi" }, side)],
            };
        }
    }
}
