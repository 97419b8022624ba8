namespace Kelto.Module;

/// <summary>
/// Says which kinds of content a scene shows. It stands on the scene's class or, when the scene needs more than its
/// content, on a static method that makes it.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Method, Inherited = false)]
public class SceneForAttribute(params string[] names) : FoundAttribute
{
    public IReadOnlyList<string> Names { get; } = names;
}

/// <summary>The same for the care mode, which has scenes of its own.</summary>
public sealed class CareSceneForAttribute(params string[] sceneTypes) : SceneForAttribute(sceneTypes);

/// <summary>
/// The same for screens that have a fixed number instead of a content row; "TEXTBOOK_*" stands for all numbers that
/// begin so. A method may also open something itself and return none.
/// </summary>
public sealed class ScreenForAttribute(params string[] numbers) : SceneForAttribute(numbers);
