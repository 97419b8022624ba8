/*
 * Gives each mesh renderer below the chosen part a coloured copy of its material, so that other
 * objects wearing the same material keep their colour. Afterwards the part counts as neither
 * translucent nor selected.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Gives the part that was chosen last another colour.</summary>
public static class ColorChangeCtr
{
    public static void ChangeColor(ModelControll mc, Colour c)
    {
        // Stops for a part that is gone or has no normalMat.
        if (mc.currModel.Alive() is not { normalMat: not null } part)
        {
            return;
        }

        foreach (MeshRenderer renderer in part.Object.AllBelow<MeshRenderer>())
        {
            if (renderer.Material?.Copy() is { } own)
            {
                own.Colour = c;
                renderer.Material = own;
            }
        }

        part.isTranslucent = part.isSeleted = false;
    }
}
