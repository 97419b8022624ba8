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
    private const int MostSteps = 60;
    private const int MostStepsBetween = 12;
    private const int StepsBetween = 24;

    /// <summary>Rounds that spread a sudden move over its neighbours.</summary>
    private const int Softening = 8;
    private readonly FreePosture body;
    private readonly PostureSolver solver;
    private readonly ExerciseMotion motion;
    private readonly Dictionary<int, KeyPosture> postures = [];
    private readonly Dictionary<(int Lower, int Higher), float[][]> ways = [];
    private Vector3 start;

    public ExerciseFigure(JsonNode film, Skeleton skeleton, TouchSpot[] spots)
    {
        Things = Block.ReadAll(film);
        body = new FreePosture(skeleton);
        solver = new PostureSolver(body, spots, Things);
        motion = new ExerciseMotion(film);
        Face[] faces = [Face.Floor, .. Things.SelectMany(Face.Of)];
        bool holdsThings = film["weight"] is not null || film["cords"] is not null;
        KeyPosture? before = null;
        foreach (int pose in motion.Path.Select(step => step.Pose).Distinct())
        {
            var drawn = new FilmPose(film, motion, pose);
            postures[pose] = before = Find(drawn, new Footing(drawn, body, spots, faces, holdsThings), before);
        }

        foreach ((int one, int other) in motion.Path.Zip(motion.Path.Skip(1), (from, to) => (Math.Min(from.Pose, to.Pose), Math.Max(from.Pose, to.Pose))).Distinct())
        {
            ways[(one, other)] = Way(postures[one], postures[other]);
        }
    }

    public Block[] Things { get; }

    /// <summary>Weights and bands are held with both.</summary>
    public bool UsesBothHands => postures.Values.All(posture => posture.Drawn.HasEvenArms);

    public float Seconds => motion.Seconds;

    /// <summary>The body at a second of the pass; afterwards <paramref name="look"/> may ask where its parts are.</summary>
    public Pose At(float second, Action<FreePosture>? look = null)
    {
        (int from, int to, float part, bool isExchanged) = motion.PlaceAt(second);
        float[][] way = ways[(Math.Min(from, to), Math.Max(from, to))];
        float at = (from < to ? part : 1 - part) * (way.Length - 1);
        int step = Math.Min((int)at, way.Length - 2);
        body.Take(
            postures[from].Footing.Turns.Towards(postures[to].Footing.Turns, part),
            [.. way[step].Zip(way[step + 1], (one, other) => float.Lerp(one, other, at - step))],
            start);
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
        departures = solver.Solve(footing.Turns, start, departures, departures, goals, footing.IsEven, MostSteps);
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

    private const float FootAtRest = 83;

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

    /// <summary>The departures on the way from one posture to another. Found from both ends, since some ways have an obstacle in the middle.</summary>
    private float[][] Way(KeyPosture from, KeyPosture to)
    {
        if (from == to)
        {
            return [from.Departures, from.Departures];
        }

        float[][] way = [.. Follow(from, to).Zip(Follow(to, from).Reverse(), (one, other) => one.Zip(other, (there, back) => (there + back) / 2).ToArray())];
        for (int round = 0; round < Softening; round++)
        {
            float[][] before = [.. way];
            for (int i = 1; i < way.Length - 1; i++)
            {
                way[i] = [.. before[i].Select((value, freedom) => (before[i - 1][freedom] + (2 * value) + before[i + 1][freedom]) / 4)];
            }
        }

        return way;
    }

    private IEnumerable<float[]> Follow(KeyPosture from, KeyPosture to)
    {
        float[] off = new float[Freedoms.Count];
        for (int step = 0; step <= StepsBetween; step++)
        {
            float part = (float)step / StepsBetween;
            float[] straight = [.. from.Departures.Zip(to.Departures, (one, other) => float.Lerp(one, other, part))];
            PostureGoal[] goals =
            [
                .. from.Places.Where(contact => to.Places.ContainsKey(contact.Key))
                    .Select(contact => PostureGoal.At(contact.Key.Spot, Vector3.Lerp(contact.Value, to.Places[contact.Key], part))),
                .. from.Footing.Goals.Where(goal => to.Footing.Goals.Any(other => other.Name == goal.Name)),
            ];
            float[] found = step is 0 or StepsBetween ? straight : solver.Solve(
                from.Footing.Turns.Towards(to.Footing.Turns, part), start, straight, [.. straight.Zip(off, (way, more) => way + more)], goals,
                from.Footing.IsEven && to.Footing.IsEven, MostStepsBetween);
            off = [.. found.Zip(straight, (one, other) => one - other)];
            yield return found;
        }
    }

    /// <param name="Places">Where spots lie on faces.</param>
    private sealed record KeyPosture(FilmPose Drawn, Footing Footing, float[] Departures, Dictionary<(TouchSpot Spot, Face Face), Vector3> Places);
}
