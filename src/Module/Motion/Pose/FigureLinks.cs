using Kelto.Engine;
using static Kelto.Module.PositionIndex;

namespace Kelto.Module;

/// <summary>Which bone of a figure follows which joint of a person, and where it points.</summary>
internal static class FigureLinks
{
    public static (PositionIndex Joint, BodyBone Bone)[] Bones { get; } =
    [
        (rShoulder, BodyBone.RightUpperArm), (rElbow, BodyBone.RightLowerArm), (rWrist, BodyBone.RightHand),
        (rThumb, BodyBone.RightThumb), (rPinky, BodyBone.RightLittleFinger),
        (lShoulder, BodyBone.LeftUpperArm), (lElbow, BodyBone.LeftLowerArm), (lWrist, BodyBone.LeftHand),
        (lThumb, BodyBone.LeftThumb), (lPinky, BodyBone.LeftLittleFinger),
        (rEar, BodyBone.Head), (lEar, BodyBone.Head), (rEye, BodyBone.RightEye), (lEye, BodyBone.LeftEye),
        (rHip, BodyBone.RightUpperLeg), (rKnee, BodyBone.RightLowerLeg), (rAnkle, BodyBone.RightFoot), (rFootIndex, BodyBone.RightToes),
        (lHip, BodyBone.LeftUpperLeg), (lKnee, BodyBone.LeftLowerLeg), (lAnkle, BodyBone.LeftFoot), (lFootIndex, BodyBone.LeftToes),
        (head, BodyBone.Head), (neck, BodyBone.Neck), (chest, BodyBone.Chest), (spine, BodyBone.Spine), (hips, BodyBone.Hips),
    ];

    /// <summary>The trunk comes first: limbs hang on it.</summary>
    public static (PositionIndex Joint, PositionIndex Child, PositionIndex Parent)[] Chains { get; } =
    [
        (spine, chest, None), (chest, neck, None), (neck, head, None),
        (rShoulder, rElbow, None), (rElbow, rWrist, rShoulder), (lShoulder, lElbow, None), (lElbow, lWrist, lShoulder),
        (rHip, rKnee, hips), (rKnee, rAnkle, None), (rAnkle, rFootIndex, rKnee),
        (lHip, lKnee, hips), (lKnee, lAnkle, None), (lAnkle, lFootIndex, lKnee),
    ];

    /// <summary>The lines that draw the person beside the figure.</summary>
    public static (PositionIndex From, PositionIndex To)[] Lines { get; } =
    [
        (rShoulder, rElbow), (rElbow, rWrist), (rWrist, rThumb), (rWrist, rPinky), (lShoulder, lElbow), (lElbow, lWrist), (lWrist, lThumb),
        (lWrist, lPinky), (lEar, lEye), (lEye, Nose), (rEar, rEye), (rEye, Nose), (rHip, rKnee), (rKnee, rAnkle), (rAnkle, rFootIndex),
        (lHip, lKnee), (lKnee, lAnkle), (lAnkle, lFootIndex), (hips, spine), (spine, chest), (chest, neck), (neck, head), (chest, rShoulder),
        (chest, lShoulder), (hips, rHip), (hips, lHip),
    ];
}
