using System.Globalization;

namespace Kelto.Module;

/// <summary>Two opposite motions of a joint on one slider, with where it stands.</summary>
public sealed class JointPair(free_anim_info left, free_anim_info right)
{
    /// <summary>The slider's value with the joint at rest: a hair to the left of its middle.</summary>
    public const float Rest = 49.99f;

    private const float Middle = 50;

    public string Key => left.free_No;

    public int Layer => left.am_layer;

    public string LeftName => left.ch_name;

    public string RightName => right.ch_name;

    public float LeftMost => left.angle_max;

    public float RightMost => right.angle_max;

    /// <summary>0 is the left motion at its end, 100 the right one.</summary>
    public float SliderValue { get; set; } = Rest;

    /// <summary>It goes to and fro by itself.</summary>
    public bool AnimStart { get; set; }

    public string SliderValueText
    {
        get
        {
            float angle = SliderValue < Middle ? LeftMost * (1 - (SliderValue / Middle)) : (SliderValue - Middle) / Middle * RightMost;
            return string.Create(CultureInfo.InvariantCulture, $"{Math.Round(angle, 1, MidpointRounding.ToEven):0.#}°");
        }
    }

    /// <summary>Whether one of its two motions has this number.</summary>
    public bool Holds(string motion) => left.free_No == motion || right.free_No == motion;

    internal AnimationControl Control => new(Key, SliderValue / 100, Layer, Layer + 1);
}

/// <summary>Pairs under one name, such as those of the neck.</summary>
public sealed record JointGroup(string Name, IReadOnlyList<JointPair> Pairs);

/// <summary>A part of the body whose joints are moved by hand.</summary>
public sealed record JointArea(string free_No, string titleName, IReadOnlyList<JointGroup> Groups);
