using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The form in which a canvas panel was made: the window may have turned since, the panel hasn't.</summary>
internal static class PanelForm
{
    private const string Copy = "(Clone)";

    /// <summary>Asked of a panel's object or of any part in it.</summary>
    public static bool IsWide(this SceneObject part)
    {
        for (SceneObject? at = part; at is not null; at = at.Parent)
        {
            string name = at.Name.Replace(Copy, "");
            if (at.Get<CanvasSurface>() is not null && name.Length > 0 && name[^1] is 'H' or 'V')
            {
                return name[^1] == 'H';
            }
        }

        return UIManager.IsHorizontal;
    }
}
