using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>Turns poses into movements that timelines and animators play.</summary>
public static class PoseClip
{
    /// <param name="name">Of the movement.</param>
    /// <param name="skeleton">Whose joints move.</param>
    /// <param name="times">In seconds, one for each pose.</param>
    /// <param name="poses">From the first to the last.</param>
    /// <param name="withResting">Also holds joints that never move, to bring them back from another movement.</param>
    public static MotionClip Make(string name, Skeleton skeleton, float[] times, Pose[] poses, bool withResting)
    {
        var curves = new List<MotionCurve>();
        foreach (Joint joint in skeleton.Joints)
        {
            if (withResting || Array.Exists(poses, pose => !pose[joint].IsIdentity))
            {
                Add(joint, MotionPart.Rotation, [.. poses.Select(pose => pose[joint].AsVector4())]);
            }

            // Other joints keep their places, which differ from figure to figure.
            if ((withResting && joint.Parent is null) || Array.Exists(poses, pose => pose.Shifts[joint.Number] != Vector3.Zero))
            {
                Vector3 rest = (joint.Place - (joint.Parent?.Place ?? Vector3.Zero)) / 1000;
                Add(joint, MotionPart.Position, [.. poses.Select(pose => new Vector4(rest + (pose.Shifts[joint.Number] / 1000), 0))]);
            }
        }

        return new MotionClip { Name = name, Length = times[^1], Curves = [.. curves] };

        void Add(Joint joint, MotionPart part, Vector4[] values)
        {
            bool rests = Array.TrueForAll(values, value => Vector4.Distance(value, values[0]) < 1e-6f);
            curves.Add(new MotionCurve(joint.Path, part, rests ? [0] : times, rests ? values[..1] : values));
        }
    }

    /// <summary>A layer of an animator that brings a joint as far as its weight says.</summary>
    /// <param name="direction">Which way the joint goes.</param>
    /// <param name="sides">"L", "R", or "LR" for both.</param>
    /// <param name="value">At full weight.</param>
    public static TemplateComponent Layer(Skeleton skeleton, Direction direction, string sides, float value)
    {
        var pose = new Pose(skeleton);
        foreach (char side in sides)
        {
            direction.Apply(pose, side.ToString(), value);
        }

        string name = $"{direction.Joint}_{sides} {direction.Name}";
        return new TemplateComponent("AnimatorLayer")
        {
            Fields = { ["Name"] = name, ["Motion"] = Make(name, skeleton, [0], [pose], withResting: false) },
        };
    }
}
