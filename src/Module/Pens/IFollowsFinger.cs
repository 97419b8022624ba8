using System.Numerics;

namespace Kelto.Module;

/// <summary>What becomes of a finger's way over the screen.</summary>
internal interface IFollowsFinger
{
    void BeginDraw(Vector3 position);

    void InDrawing(Vector3 position, Vector3 delta);

    void EndDraw(Vector3 position);
}
