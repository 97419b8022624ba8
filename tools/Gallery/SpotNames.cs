/*
 * Turns a ray hit into a name and shows it in a line of text near the bottom of the root. Tell
 * looks the name up in a read-only database, either by the mask colour under the hit or by the
 * name of the object. It remembers the one renderer it has switched on, to switch it off at the
 * next hit.
 */
using Kelto.Engine;
using Kelto.Module;
using Kelto.Ui;
using Kelto.Ui.Toolkit;

namespace Kelto.Gallery;

/// <summary>Tells what was tapped: its name from the content database stands at the foot of the window.</summary>
public sealed class SpotNames : Component
{
    private readonly SqliteFile names = new(World.Current.Folders.InPackage("kelto.db"), readOnly: true);
    private readonly UiText line = new() { FontSize = 44, Align = Alignment.Middle, AutoSize = UiAutoSize.None };
    private MeshRenderer? lit;

    /// <summary>Lights the spot up, if it is drawn only then.</summary>
    public void Tell(RayHit hit)
    {
        // The line joins the root at the first hit and takes its size from the root as it is then.
        if (line.Parent is null)
        {
            line.SetSize(UiRoot.Current.Width, 80);
            line.SetPosition(0, UiRoot.Current.Height - 110);
            UiRoot.Current.AddChild(line);
        }

        // The old spot must go off first. If the same spot is hit twice, it is then found off
        // again and lit again; otherwise it would count as a visible part.
        lit?.IsOn = false;
        lit = hit.Object.Get<MeshRenderer>() is { IsOn: false } hidden ? hidden : null;
        lit?.IsOn = true;
        line.Text = hit.Object.Get<MeshRenderer>()?.Material?.GetTexture("_MaskTex") is { } mask
            ? Read("select sm_ch_name from kevr_bzjg where type = 'PSJ' and rgb = ?", KeyAt(mask, hit))
            : Read("select sm_ch_name from kevr_submodel where sm_name = ?", PublicTools.GetModelNameWithNoPrefix(hit.Object.Name));
        Log.Info($"spot {hit.Object.Name}: {line.Text}");
    }

    private static string KeyAt(Texture mask, RayHit hit)
    {
        // The second set of texture coordinates, from 0 to 1, is scaled to pixels.
        Colour colour = mask.GetPixel((int)(hit.SecondUv.X * mask.Width), (int)(hit.SecondUv.Y * mask.Height));
        // Gives a key such as "120,40,200". Rounding matters, since 120 / 255 * 255 may come out
        // just under 120 and a plain cast would give 119.
        return string.Join(',', new[] { colour.R, colour.G, colour.B }.Select(share => (int)MathF.Round(share * 255)));
    }

    private string Read(string query, string name)
    {
        using RowReader rows = names.Query(query, name);
        // Only the first row counts; without one the line is emptied.
        return rows.Read() ? rows.Text(0) : "";
    }
}
