using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Canvas;

/// <summary>What a child asks of the row, column or grid that places it.</summary>
public sealed class CanvasWish : Component
{
    public Vector2 LeastSize { get; set; }

    /// <summary>Takes the room that the others leave.</summary>
    public bool Fills { get; set; }

    /// <summary>Keeps its own place.</summary>
    public bool IsFree { get; set; }
}
