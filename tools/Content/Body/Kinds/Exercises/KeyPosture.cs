using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>How the body takes a pose of the film.</summary>
/// <param name="Drawn">The pose.</param>
/// <param name="Footing">What carries the body in it.</param>
/// <param name="Departures">From the film; see <see cref="Freedoms"/>.</param>
/// <param name="Places">Where spots lie on floor and things.</param>
public sealed record KeyPosture(FilmPose Drawn, Footing Footing, float[] Departures, Dictionary<(TouchSpot Spot, Face Face), Vector3> Places);
