namespace Kelto.Module;

/// <summary>As <see cref="SceneForAttribute"/>, for content that opens from a saved view (<see cref="MarkerEntity"/>).</summary>
public sealed class MarkSceneForAttribute(params string[] sceneTypes) : SceneForAttribute(sceneTypes);
