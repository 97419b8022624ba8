using System.Numerics;

namespace Kelto.Module;

/// <summary>A cut that nobody draws.</summary>
/// <param name="Point1">One end of its line in the world.</param>
/// <param name="Point2">The other end.</param>
/// <param name="normalize">The way in which the cut goes on from the line.</param>
/// <param name="offset">How thick the slab is that finds the parts, in hundredths.</param>
public sealed record CutData(Vector3 Point1, Vector3 Point2, Vector3 normalize, float offset = 1);
