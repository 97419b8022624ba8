using System.Reflection;

namespace Kelto.Module.Courseware;

public enum EnumElementType
{
    Image,
    ModelView,
}

/// <summary>Names the effect that a class plays, and for which kind of element; page transitions belong to none.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class AnimationDefineAttribute(EnumElementType elementType, string animationType) : Attribute
{
    private static readonly Lazy<(Type Type, AnimationDefineAttribute Mark)[]> all = new(() =>
        [.. from type in typeof(AnimationDefineAttribute).Assembly.GetTypes()
            let mark = type.GetCustomAttribute<AnimationDefineAttribute>(inherit: false)
            where mark is not null
            select (type, mark)]);

    public AnimationDefineAttribute(string animationType)
        : this(EnumElementType.Image, animationType)
    {
    }

    public EnumElementType ElementType { get; } = elementType;

    public string AnimationType { get; } = animationType;

    /// <summary>The class below <typeparamref name="T"/> that plays an effect, else the one for the effect that every kind has.</summary>
    internal static Type Find<T>(EnumElementType kind, string effect, string otherwise, Action<string> missing)
    {
        if (Find() is { } found)
        {
            return found;
        }

        missing(effect);
        effect = otherwise;
        return Find() ?? throw new InvalidOperationException($"{typeof(T).Name} has no effect {otherwise}");

        Type? Find() => all.Value.FirstOrDefault(one =>
            one.Type.IsSubclassOf(typeof(T)) && one.Mark.ElementType == kind && one.Mark.AnimationType == effect).Type;
    }
}
