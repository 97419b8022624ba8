/*
 * Turns the blocks, weights and cords of a film into template nodes, and into curves that move
 * what is held. The constructor takes the still blocks from the figure and sets up a held thing in
 * each holding hand for the weight and for each cord. Follow then runs once a frame while the
 * figure goes through its poses, and stores both ends of what is held. Tracks and AddTo read these
 * stored ends, so they have to come after that pass: Tracks makes curves from all of them, AddTo
 * takes the first as the place at rest.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>What the film shows beside the figure: seats, steps and walls, which stand still, weights in the hands, bands and towels.</summary>
public sealed class ExerciseThings
{
    /// <summary>They stand once for the man and once for the muscles, and come and go with them.</summary>
    private static readonly string[] groups = ["_QX", "_gugeQx"];
    private const string Colour = "#8FB2C8";
    private const string BandColour = "#0070B4";
    private const float BandRadius = 7;

    /// <summary>Along a dumbbell: how far from its middle, and how thick.</summary>
    private static readonly Vector4[] dumbbell = [.. new[]
    {
        (-105f, 2f), (-104f, 36f), (-68f, 36f), (-67f, 14f), (67f, 14f), (68f, 36f), (104f, 36f), (105f, 2f),
    }.Select(point => new Vector4(point.Item1, 0, 0, point.Item2))];

    private readonly Exercise exercise;
    private readonly Block[] blocks;
    private readonly List<Held> held = [];

    public ExerciseThings(Exercise exercise, ExerciseFigure figure, Skeleton skeleton, TouchSpot[] spots)
    {
        (this.exercise, blocks) = (exercise, figure.Things);
        // Both hands hold something only if the arms are even in all poses of the film; otherwise
        // the right one does alone.
        foreach (int side in figure.HeldWith)
        {
            var grip = new Grip(spots, side);
            if (exercise.Film["weight"] is not null)
            {
                // The two points give a weight only its middle and its direction: it isn't
                // stretched, so their distance doesn't set its length.
                held.Add(new Held($"YaLing_{FreePosture.Sides[side]}", IsBand: false, body => (grip.In(body, -100), grip.In(body, 100))));
            }

            foreach (JsonNode? cord in exercise.Film["cords"]?.AsArray() ?? [])
            {
                // A band begins in the hand and ends at the cord's second entry. A fixed end is
                // written as z, then height, in the film's measure: [20, 40] becomes z 350 and y
                // 700 millimetres, for either hand.
                held.Add(new Held($"TanLiDai_{FreePosture.Sides[side]}", IsBand: true, body => (grip.In(body), End(cord![1]!, body, spots))));
            }
        }
    }

    /// <summary>Remembers where they are while the body takes a posture.</summary>
    public void Follow(FreePosture body) => held.ForEach(thing => thing.Places.Add(thing.Ends(body)));

    /// <summary>A track that moves what is held; none where nothing is.</summary>
    public IEnumerable<TemplateComponent> Tracks(float[] times)
    {
        // Blocks alone need no track, since they stand still.
        if (held.Count == 0)
        {
            return [];
        }

        // Both groups get the same values; only the paths differ, and these must match the names
        // of the nodes that AddTo makes. The last time gives the length, so there has to be at
        // least one.
        var clip = new MotionClip
        {
            Name = exercise.Number,
            Length = times[^1],
            Curves = [.. groups.SelectMany(group => held.SelectMany(thing => Curves($"{exercise.Number}{group}/{thing.Name}", thing, times)))],
        };
        return
        [
            new TemplateComponent("TimelineTrack")
            {
                Fields =
                {
                    ["Name"] = exercise.Number,
                    ["Clips"] = new[] { new TemplateComponent("MotionUse") { Fields = { ["Duration"] = clip.Length, ["Motion"] = clip } } },
                },
            },
        ];
    }

    public void AddTo(TemplateNode root, BodyLooks looks)
    {
        // A yoga pose gets no nodes here, whatever its film holds.
        foreach (string group in exercise.IsYoga ? [] : groups)
        {
            TemplateNode all = root.Add(new TemplateNode { Name = exercise.Number + group, IsOn = false });
            for (int i = 0; i < blocks.Length; i++)
            {
                all.Add(Node(blocks[i].ToSurface($"QiXie_{i + 1}"), looks, Colour));
            }

            foreach (Held thing in held)
            {
                var surface = new Surface(thing.Name);
                // A band is modelled 1000 millimetres long about its middle, so that its scale
                // along x is its length in metres.
                Tubes.Add(surface, thing.IsBand ? [new Vector4(-500, 0, 0, BandRadius), new Vector4(500, 0, 0, BandRadius)] : dumbbell);
                surface.FindNormals();
                TemplateNode node = all.Add(Node(surface, looks, thing.IsBand ? BandColour : Colour));
                // Throws if Follow hasn't been called yet, as there is no first place then.
                node.Place = thing.At(0);
            }
        }
    }

    private static TemplateNode Node(Surface surface, BodyLooks looks, string colour)
    {
        TemplateNode node = PartNode.Make(surface.Key, surface, looks.Of("thing_" + colour[1..], colour, 0.3f));
        node.Components.Clear();
        return node;
    }

    private static IEnumerable<MotionCurve> Curves(string path, Held thing, float[] times)
    {
        PlaceValues[] places = [.. times.Select((_, moment) => thing.At(moment))];
        yield return new MotionCurve(path, MotionPart.Position, times, [.. places.Select(place => new Vector4(place.Position, 0))]);
        yield return new MotionCurve(path, MotionPart.Rotation, times, [.. places.Select(place => place.Rotation.AsVector4())]);
        if (thing.IsBand)
        {
            // Only a band changes its length, so a weight has no curve for scale.
            yield return new MotionCurve(path, MotionPart.Scale, times, [.. places.Select(place => new Vector4(place.Scale, 0))]);
        }
    }

    /// <summary>Where a band is fixed: at a place in the room, or round the foot.</summary>
    private static Vector3 End(JsonNode end, FreePosture body, TouchSpot[] spots) => end is JsonArray place
        ? new Vector3(0, (float)place[1]!, (float)place[0]!) * ExerciseFigure.Unit
        : Array.Find(spots, spot => spot.Is("ball"))!.In(body);

    /// <summary>A thing that lies between two points: a band is stretched from one to the other.</summary>
    private sealed record Held(string Name, bool IsBand, Func<FreePosture, (Vector3 From, Vector3 To)> Ends)
    {
        /// <summary>
        /// One entry for each call of Follow, matched to the times by index alone: an extra or
        /// missing call would shift the movement against the body's.
        /// </summary>
        public List<(Vector3 From, Vector3 To)> Places { get; } = [];

        public PlaceValues At(int moment)
        {
            (Vector3 from, Vector3 to) = Places[moment];
            // Half the sum is the middle, and a further 1000 makes metres of millimetres. The x
            // axis, along which the shapes are modelled, is turned onto the line between the ends.
            // A band from y 200 to y 1000 lies at y 0.6 with a scale of 0.8; its thickness stays.
            return new PlaceValues(
                (from + to) / 2000, Angles.Between(Vector3.UnitX, Surface.Direction(to - from)), IsBand ? new Vector3(Vector3.Distance(from, to) / 1000, 1, 1) : Vector3.One);
        }
    }
}
