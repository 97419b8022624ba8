using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>What lies over the page of a courseware: questions, bars of sounds, the way back from full screen. It also holds the templates of the page's elements.</summary>
public sealed class PptPlayer : PanelStack.BasePanel
{
    /// <summary>The canvas for questions.</summary>
    public SceneObject VqaTopCanvas => Part("VqaTopCanvas");

    /// <summary>Bars of sounds stand above each other here.</summary>
    public SceneObject Bars => Part("Bars");

    public CanvasButton QuitFullScreen => Part("QuitFullScreen").Get<CanvasButton>()!;

    /// <summary>Pixels for one unit of the panel.</summary>
    public float UnitPixels => Object.Get<CanvasSurface>()!.Root.UnitPixels;

    /// <summary>A new element below something.</summary>
    public SceneObject Make(string template, SceneObject parent, string name)
    {
        SceneObject made = Part("Templates/" + template).Copy(parent);
        made.Name = name;
        return made;
    }

    private SceneObject Part(string path) =>
        Object.Find(path) ?? throw new InvalidOperationException($"The panel of the player has no '{path}'.");
}
