namespace Kelto.Engine;

/// <summary>One movement of an <see cref="Animator"/>; as much of it as its weight says is added to the others.</summary>
[InTemplates]
public sealed class AnimatorLayer
{
    public string Name { get; set; } = "";

    public MotionClip? Motion { get; set; }

    /// <summary>From 0, no effect, to 1.</summary>
    public float Weight { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>The layer works only while the animator's switch of this name is on; empty for always.</summary>
    public string Switch { get; set; } = "";

    internal MotionPose? Pose { get; set; }

    internal float Time { get; set; }
}

/// <summary>Poses the objects below its own from layers of movements, each frame anew from their pose at rest.</summary>
[InTemplates]
public sealed class Animator : Component
{
    private readonly HashSet<string> switches = [];
    private Dictionary<Place, PlaceValues>? rest;

    public List<AnimatorLayer> Layers { get; set; } = [];

    /// <summary>The bones of a figure; several of them may be missing.</summary>
    public List<FigureBone> Bones { get; set; } = [];

    /// <summary>False while only poses without a length are held.</summary>
    public bool IsPlaying => Layers.Exists(layer => layer.Weight > 0 && layer.Motion is { Length: > 0 });

    /// <summary>Does nothing for a layer that doesn't exist.</summary>
    public void SetWeight(int layer, float weight)
    {
        if (layer >= 0 && layer < Layers.Count)
        {
            Layers[layer].Weight = Math.Clamp(weight, 0, 1);
        }
    }

    public void SetSwitch(string name, bool isOn)
    {
        if (isOn)
        {
            switches.Add(name);
        }
        else
        {
            switches.Remove(name);
        }
    }

    /// <summary>None when the figure lacks the bone.</summary>
    public SceneObject? Bone(BodyBone bone) => Bones.Find(known => known.Bone == bone)?.Object.Alive();

    /// <summary>Takes the pose of the weights at once.</summary>
    public void Evaluate() => Advance(0);

    protected internal override void SwitchedOn() => World.Single<MotionStep>().Add(this);

    protected internal override void SwitchedOff() => World.Single<MotionStep>().Remove(this);

    internal void Advance(float seconds)
    {
        if (Layers.Count == 0)
        {
            return;
        }

        GoToRest();
        foreach (AnimatorLayer layer in Layers)
        {
            layer.Pose ??= layer.Motion is null ? null : new MotionPose(layer.Motion, Object); // all are made before any of them moves something
        }

        foreach (AnimatorLayer layer in Layers)
        {
            if (layer.Motion is null || layer.Pose is null || layer.Weight <= 0 || (layer.Switch.Length > 0 && !switches.Contains(layer.Switch)))
            {
                layer.Time = 0;
                continue;
            }

            layer.Time += seconds * layer.Speed;
            layer.Pose.Add(layer.Motion.Length > 0 ? layer.Time % layer.Motion.Length : 0, layer.Weight);
        }
    }

    /// <summary>Only objects that some layer moves go back; others may be driven by somebody else.</summary>
    private void GoToRest()
    {
        rest ??= Layers.SelectMany(layer => layer.Motion?.Curves ?? []).Select(curve => curve.Path).Distinct()
            .Select(path => path.Length == 0 ? Object : Object.Find(path)).OfType<SceneObject>()
            .ToDictionary(thing => thing.Place, thing => thing.Place.LocalValues);
        foreach ((Place place, PlaceValues values) in rest)
        {
            if (!place.Object.IsGone)
            {
                place.LocalValues = values;
            }
        }
    }
}

/// <summary>Names an object of a figure as one of its bones.</summary>
[InTemplates]
public sealed class FigureBone
{
    public BodyBone Bone { get; set; }

    public SceneObject? Object { get; set; }
}

public enum BodyBone
{
    Hips,
    Spine,
    Chest,
    Neck,
    Head,
    LeftEye,
    RightEye,
    LeftUpperArm,
    LeftLowerArm,
    LeftHand,
    LeftThumb,
    LeftLittleFinger,
    RightUpperArm,
    RightLowerArm,
    RightHand,
    RightThumb,
    RightLittleFinger,
    LeftUpperLeg,
    LeftLowerLeg,
    LeftFoot,
    LeftToes,
    RightUpperLeg,
    RightLowerLeg,
    RightFoot,
    RightToes,
}
