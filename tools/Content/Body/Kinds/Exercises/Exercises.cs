/*
 * Samples the figure of each exercise at a fixed rate and packs the result into one template. A
 * single pass over the times yields the body's poses and lets the held things note their places;
 * the body's clip, the tracks of the things and their nodes are then made from what was gathered.
 */
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// A timeline for each exercise and yoga pose: the movement of the body, made from the poses of its film, and the things beside it.
/// </summary>
public sealed class Exercises : BodyContent
{
    private const int FramesPerSecond = 12;
    private static readonly string[] bones = ["Am_guge", "Am_JR"];
    private static readonly string[] withMan = [.. bones, Exercise.Figure];

    public override string[] Tables => ["touches", "joints", "masks"];

    public override string[] OtherSources =>
        [.. Exercise.Sources, "tools/Content/Exercises", "tools/Content/Body/Skeleton", "tools/Content/Body/Kinds/Motions.cs", "tools/Content/Body/Kinds/Dressed.cs"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        TouchSpot[] spots = TouchSpot.ReadAll(body);
        // Templates are made in parallel, and only once the result is enumerated, but keep the
        // order in which they were read. This relies on each having its own figure and things,
        // whose state changes with every frame.
        return Exercise.ReadAll(body.Root).AsParallel().AsOrdered().Select(exercise => Make(body, spots, exercise));
    }

    private static BodyTemplate Make(BodyKit body, TouchSpot[] spots, Exercise exercise)
    {
        var figure = new ExerciseFigure(exercise.Film, body.Skeleton, spots);
        var things = new ExerciseThings(exercise, figure, body.Skeleton, spots);
        // One more than the number of steps, so that start and end are both sampled: 4 seconds
        // give 49 times.
        float[] times = [.. Enumerable.Range(0, (int)MathF.Round(figure.Seconds * FramesPerSecond) + 1).Select(frame => (float)frame / FramesPerSecond)];
        // Has to run in order and to its end before the tracks and nodes are made, since each call
        // moves the one body and adds a place to what is held.
        Pose[] poses = [.. times.Select(time => figure.At(time, things.Follow))];
        MotionClip clip = PoseClip.Make(exercise.Number, body.Skeleton, times, poses, withResting: true);
        var template = new BodyTemplate(exercise.Number);
        template.Root.Components.Add(new TemplateComponent("TimelinePlayer")
        {
            Fields =
            {
                ["Timeline"] = new TemplateComponent("Timeline")
                {
                    Fields =
                    {
                        ["Name"] = exercise.Number,
                        ["Tracks"] = (exercise.IsYoga ? bones : withMan).Select(name => Motions.Track(body, name, clip)).Concat(things.Tracks(times)).ToArray(),
                    },
                },
            },
        });
        things.AddTo(template.Root, body.Looks);
        return template;
    }
}
