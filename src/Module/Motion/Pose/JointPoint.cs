using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A joint of the person who is copied, and the bone of the figure that follows it.</summary>
public sealed class JointPoint
{
    /// <summary>As measured last.</summary>
    public Vector3 Now3D { get; set; }

    /// <summary>After all filters.</summary>
    public Vector3 Pos3D { get; set; }

    /// <summary>What the stages of the low pass hold.</summary>
    public Vector3[] PrevPos3D { get; } = new Vector3[6];

    public SceneObject? Bone { get; set; }

    /// <summary>All turns are those within the figure.</summary>
    public Quaternion InitRotation { get; set; } = Quaternion.Identity;

    /// <summary>Leads back from where the joint aimed at rest.</summary>
    public Quaternion Inverse { get; set; } = Quaternion.Identity;

    /// <summary>The joint that the bone points to.</summary>
    public JointPoint? Child { get; set; }

    public JointPoint? Parent { get; set; }

    /// <summary>Error, estimate and gain of the filter.</summary>
    public Vector3 P { get; set; }

    public Vector3 X { get; set; }

    public Vector3 K { get; set; }
}
