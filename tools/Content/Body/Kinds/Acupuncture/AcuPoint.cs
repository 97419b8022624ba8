using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>An acupoint on one side of the body. Some have several spots, each with a ball of its own.</summary>
/// <param name="Chinese">What its plate says.</param>
/// <param name="English">Its code.</param>
/// <param name="Side">'l', 'r' or 'm'.</param>
/// <param name="Spots">The first ball gives the point its name.</param>
/// <param name="Needling">The same for all spots.</param>
public sealed record AcuPoint(string Chinese, string English, char Side, (string Ball, SurfacePoint Place)[] Spots, Needling Needling)
{
    public string Name => Spots[0].Ball;

    /// <summary>The points of a table on the skin of the man, left and right ones.</summary>
    public static IEnumerable<AcuPoint> Read(Table table, BodyPlaces skin)
    {
        Dictionary<Table.Row, string> balls = AcupointRows.Names(table.Rows);
        foreach (Table.Row[] spots in AcupointRows.Points(table.Rows, balls))
        {
            bool isPair = spots.All(spot => spot["side"] == "pair");
            string code = spots[0]["code"].Split('_')[0];
            Needling needling = Needling.Read(spots[0]["method"]);
            foreach (char side in isPair ? "lr" : "m")
            {
                yield return new AcuPoint(spots[0]["chinese"], code, side, [.. spots.SelectMany(spot => Places(spot, side))], needling);
            }
        }

        IEnumerable<(string, SurfacePoint)> Places(Table.Row spot, char side)
        {
            var right = new Vector3(PointLines.Number(spot["x"]), PointLines.Number(spot["y"]), PointLines.Number(spot["z"]));
            if (side != 'r')
            {
                yield return (balls[spot], skin.At(spot["side"] == "pair" ? right with { X = -right.X } : right));
            }

            if (side == 'r' || (side == 'm' && spot["side"] == "pair"))
            {
                yield return (balls[spot] + "_R", skin.At(right));
            }
        }
    }
}
