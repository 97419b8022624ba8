using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Where a stroke's way over the screen meets the model.</summary>
public sealed class HitPoitInof
{
    /// <summary>The stroke that it belongs to, as <see cref="DrawingRecord.num"/>.</summary>
    public int drawingNum { get; init; }

    public int SerNo { get; init; }

    public int touchNo { get; init; }

    public string objectName { get; init; } = "";

    public Vector3 screenPosition { get; init; }

    public Vector3 hitPosition { get; init; }

    public Vector3 normal { get; init; }

    public float distance { get; init; }

    /// <summary>How much further away it is than the point before.</summary>
    public float delta_dis { get; init; }

    /// <summary>It lies far behind its neighbours: the ray went through a gap.</summary>
    public bool abnormalPoint { get; set; }
}

/// <summary>A stroke on the model and the ribbons that it consists of.</summary>
public sealed class DrawingRecord(int num)
{
    public int num { get; } = num;

    public List<SceneObject> meshList { get; } = [];
}
