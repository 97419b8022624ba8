/*
 * Three tables tie the joints of a recorded person to the figure. VNectModel.Initialize reads
 * Bones to give each joint its bone, then Chains to link it to child and parent, and Lines if the
 * skeleton is drawn. VNectModel.Turns later walks Chains from top to bottom and may look up the
 * parent's turn, so a row must stand below the row of its parent: rElbow comes after rShoulder,
 * which comes after chest.
 */
using Kelto.Engine;
using static Kelto.Module.PositionIndex;

namespace Kelto.Module;

/// <summary>Which bone of a figure follows which joint of a person, and where it points.</summary>
internal static class FigureLinks
{
    /// <summary>
    /// Several joints may share a bone, as both ears and head do, but a joint listed twice would
    /// keep only its last one. The nose is missing because Initialize takes it from a property.
    /// Thumbs, eyes and toes have no row of their own in Chains, so they are measured but not
    /// turned.
    /// </summary>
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

    /// <summary>From the hips outwards: where a joint points, and above which one it hangs.</summary>
    public static (PositionIndex Joint, PositionIndex Child, PositionIndex Parent)[] Chains { get; } =
    [
        (hips, spine, None), (spine, chest, hips), (chest, neck, spine), (neck, head, chest), (head, Nose, neck),
        (rShoulder, rElbow, chest), (rElbow, rWrist, rShoulder), (rWrist, rPinky, rElbow),
        (lShoulder, lElbow, chest), (lElbow, lWrist, lShoulder), (lWrist, lPinky, lElbow),
        (rHip, rKnee, hips), (rKnee, rAnkle, rHip), (rAnkle, rFootIndex, rKnee),
        (lHip, lKnee, hips), (lKnee, lAnkle, lHip), (lAnkle, lFootIndex, lKnee),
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
