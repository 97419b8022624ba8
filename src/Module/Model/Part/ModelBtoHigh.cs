/*
 * Gives the mesh renderers below its object one material, usual or highlighted, chosen by the
 * current language, and separately turns an outline on or off. BecomeNormal and BecomeHight pass
 * their three materials to Show and then set isSelected, while the outline methods leave that flag
 * alone. The language is read only during a switch, so a change of language shows at the next
 * call.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Switches a mark of the model between its usual and its highlighted material, each with the words of a language.</summary>
[InTemplates]
public sealed class ModelBtoHigh : Component
{
    private static readonly Colour yellow = Colour.FromBytes(255, 235, 4);

    public Material? normalMat { get; set; }

    public Material? highMat { get; set; }

    /// <summary>For English, and for Japanese too.</summary>
    public Material? normalEnMat { get; set; }

    public Material? highEnMat { get; set; }

    public Material? normalChtMat { get; set; }

    public Material? highChtMat { get; set; }

    public Outline? highlightable { get; set; }

    public bool isSelected { get; private set; }

    public void BecomeNormal()
    {
        Show(normalMat, normalEnMat, normalChtMat);
        isSelected = false;
    }

    public void BecomeHight()
    {
        Show(highMat, highEnMat, highChtMat);
        isSelected = true;
    }

    public void BecomeOutlineHigh()
    {
        if (highlightable.Alive() is { } outline)
        {
            (outline.Colour, outline.FlashColour, outline.IsOn) = (yellow, null, true);
        }
    }

    public void BecomeOutLineNormal() => highlightable.Alive()?.IsOn = false;

    /// <summary>Without the first one nothing changes.</summary>
    private void Show(Material? chinese, Material? english, Material? traditional)
    {
        if (chinese is null)
        {
            return;
        }

        // A missing translation falls back to the first material: in English with normalEnMat
        // null, BecomeNormal shows normalMat.
        Material shown = MultiLanguageSystem.Instance.CurrentLanguage switch
        {
            Language.Language_EN or Language.Language_JPN => english ?? chinese,
            Language.Language_CHT => traditional ?? chinese,
            _ => chinese,
        };
        // Parts that are off are included, or they would still wear the old material when turned
        // on later.
        foreach (MeshRenderer part in Object.AllBelow<MeshRenderer>(alsoOff: true))
        {
            part.Material = shown;
        }
    }
}
