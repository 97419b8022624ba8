using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Keeps a picture's frame and its handles as large for picking as they look. Its corner is the upper left one.</summary>
public sealed class SetBoxColliderPosition : Component
{
    /// <summary>The depth among the other pictures.</summary>
    public int z { get; set; }

    /// <summary>Ask for a new measure in the next frame.</summary>
    public bool Refrash { get; set; }

    protected override void Started() => Object.GetOrAdd<BoxCollider>().Size = new Vector3(Object.GetOrAdd<CanvasRect>().Size, 1);

    protected override void FrameTick()
    {
        if (!Refrash)
        {
            return;
        }

        Refrash = false;
        Vector2 size = Object.GetOrAdd<CanvasRect>().Size;
        BoxCollider frame = Object.GetOrAdd<BoxCollider>();
        frame.Centre = new Vector3(size.X / 2, -size.Y / 2, z);
        frame.Size = new Vector3(size, 1);
        foreach (string handle in (string[])["Selected/BtnDR", "Selected/BtnUL"])
        {
            if (Object.Find(handle)?.Get<BoxCollider>() is { } box)
            {
                box.Centre = box.Centre with { Z = z };
            }
        }
    }
}
