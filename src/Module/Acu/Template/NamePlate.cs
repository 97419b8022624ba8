using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A plate with its words beside the place that it names. All measures on the screen are shares of the distance.</summary>
internal sealed class NamePlate(SceneObject plate)
{
    /// <summary>Chosen words are so much larger than plain ones.</summary>
    private const float Grown = 1.74f;

    /// <summary>Metres.</summary>
    private const float BallRadius = 0.0075f;

    private readonly bool hasBall = plate.Tag == "acupai";
    private readonly BoxCollider? words = plate.Get<BoxCollider>();
    private readonly ModelBtoHigh? looks = plate.GetAbove<ModelBtoHigh>();
    private readonly Vector3 rest = plate.Place.LocalPosition;

    public bool IsShown => plate.IsOnInTree;

    public bool IsChosen => looks?.isSelected == true;

    /// <summary>In the world, without what the plate has moved.</summary>
    public Vector3 Named => plate.Parent?.Place.ToWorld(rest) ?? rest;

    /// <summary>The named place on the screen.</summary>
    public Vector2 Point { get; private set; }

    public float Distance { get; private set; }

    /// <summary>The height of the whole plate on the screen.</summary>
    public float Unit { get; private set; }

    /// <summary>The radius on the screen of the ball that stands in the place; 0 without one.</summary>
    public float Ball { get; private set; }

    /// <summary>How far the words have gone down from their place, in heights of the plate; up below 0.</summary>
    public float Drop { get; set; }

    public float Left => Point.X + (Unit * ((words?.Centre.X - (words?.Size.X / 2)) ?? 0));

    public float Right => Left + (Unit * (words?.Size.X ?? 1) * (IsChosen ? Grown : 1));

    /// <summary>Half the height of the words on the screen.</summary>
    public float Half => Unit * (words?.Size.Y ?? 1) * (IsChosen ? Grown : 1) / 2;

    public float Middle => Point.Y - (Drop * Unit);

    /// <param name="scale">Of the body.</param>
    public void See(Vector2 point, float distance, float unit, float scale)
    {
        (Point, Distance, Unit, Drop) = (point, distance, unit, 0);
        Ball = hasBall ? BallRadius * scale / distance : 0;
    }

    public void Stand(Quaternion turn, float size)
    {
        plate.Place.LocalRotation = turn;
        plate.Place.LocalScale = new Vector3(size);
        plate.Place.LocalPosition = rest - (Vector3.Transform(Vector3.UnitY, turn) * Drop * size);
    }
}
