using System.Numerics;

namespace Kelto.Module;

/// <summary>What one pen does with a finger's way over the screen.</summary>
internal interface IPen
{
    void BeginDraw(Vector3 position);

    void InDrawing(Vector3 position, Vector3 delta);

    void EndDraw(Vector3 position);

    /// <summary>Hides what was drawn while the scene is away.</summary>
    void SetVisible(bool isVisible);

    void Clear();
}
