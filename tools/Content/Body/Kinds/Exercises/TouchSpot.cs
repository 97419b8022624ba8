using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A place on the skin with which the body lies, stands, sits or leans on something, or which a hand holds; a row of touches.tsv.</summary>
/// <param name="Name">Without the side.</param>
/// <param name="Side">0 right, 1 left, as in the film.</param>
/// <param name="Joint">It moves with this one.</param>
/// <param name="Place">At rest, in millimetres.</param>
/// <param name="Normal">Points away from the body.</param>
/// <param name="Film">The joint of the film's figure that tells whether it touches something; empty for a spot that only must not sink in.</param>
/// <param name="Reach">How near that joint is then, in the film's measure.</param>
public sealed record TouchSpot(string Name, int Side, int Joint, Vector3 Place, Vector3 Normal, string Film, float Reach)
{
    private const string Palm = "hand";

    /// <summary>Comes before the names of the left side.</summary>
    public const string Far = "far ";

    public bool IsPalm => Name.StartsWith(Palm, StringComparison.Ordinal);

    /// <summary>Soft or bent places needn't touch exactly.</summary>
    public float Firmness => Name switch
    {
        "heel" or "knee" or "elbow" or "toes" or Palm => 1,
        "forehead" or "instep" => 0.3f,
        _ => IsPalm ? 0.3f : 0.6f,
    };

    public static TouchSpot[] ReadAll(BodyKit body)
    {
        BodyPlaces skin = body.PlacesOn("skin", BodyShape.Man);
        return [.. body.Table("touches").Rows.SelectMany(row =>
        {
            var near = new Vector3(PointLines.Numbers(row["point"]));

            // What one sits on is a fold of the skin as long as one stands.
            SurfacePoint? at = row["faces"] == "down" ? null : skin.At(near);
            (Vector3 place, Vector3 normal) = (at?.Place ?? near, at?.Normal ?? -Vector3.UnitY);
            return FreePosture.Sides.Select((letter, side) =>
            {
                var mirror = new Vector3(side == 0 ? 1 : -1, 1, 1);
                int joint = body.Skeleton[body.Skeleton.Sided(row["joint"], letter)].Number;
                return new TouchSpot(row["spot"], side, joint, place * mirror, normal * mirror, row["film"], row["film"].Length == 0 ? 0 : PointLines.Number(row["reach"]));
            });
        })];
    }

    public Vector3 In(FreePosture posture) => posture.Carry(Joint, Place);

    public Vector3 NormalIn(FreePosture posture) => posture.Turned(Joint, Normal);

    /// <summary>Whether a text such as "far hand" means this spot.</summary>
    public bool Is(string name) => name == (Side == 0 ? Name : Far + Name);
}
