namespace Kelto.Engine;

/// <summary>Draws a mesh that bones bend.</summary>
public class SkinnedRenderer : MeshRenderer
{
}
