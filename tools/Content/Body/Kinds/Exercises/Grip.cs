using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Where a closed hand holds a thing, which lies across the palm.</summary>
public sealed class Grip
{
    /// <summary>From the palm into the hand.</summary>
    private const float InHand = 22;

    /// <summary>The middle of a dumbbell's discs, from the middle of the hand, and how large they are.</summary>
    private const float Disc = 86;
    private const float DiscRadius = 36;
    private readonly int joint;
    private readonly Vector3 place;
    private readonly Vector3 across;

    /// <param name="spots">Of touches.tsv.</param>
    /// <param name="side">0 right, 1 left.</param>
    public Grip(TouchSpot[] spots, int side)
    {
        TouchSpot Spot(string name) => Array.Find(spots, spot => spot.Side == side && spot.Name == name)!;
        (TouchSpot palm, TouchSpot thumb, TouchSpot edge) = (Spot("hand"), Spot("hand thumb"), Spot("hand edge"));
        joint = palm.Joint;
        place = ((thumb.Place + edge.Place) / 2) + (palm.Normal * InHand);
        across = Surface.Direction(thumb.Place - edge.Place);
    }

    /// <summary>The discs of a dumbbell, as they lie at rest.</summary>
    public (int Joint, Vector3 Place, float Radius)[] Discs => [(joint, place - (across * Disc), DiscRadius), (joint, place + (across * Disc), DiscRadius)];

    /// <param name="aside">Millimetres from the middle of the hand towards the thumb.</param>
    public Vector3 In(FreePosture body, float aside = 0) => body.Carry(joint, place + (across * aside));
}
