using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A way of cutting. What the line touches lights up while it is drawn, and is cut when a side was chosen.</summary>
public abstract class BaseCut : Component
{
    private readonly HashSet<Model> lit = [];

    public FullAnatomyModelView? View { get; set; }

    /// <summary>There is something to cut.</summary>
    public bool HasParts => lit.Count > 0;

    protected IEnumerable<Model> Lit => lit.Where(part => !part.IsGone);

    /// <summary>Cuts what is lit.</summary>
    /// <param name="keepsPositive">Keeps the side to which the plane's normal points.</param>
    internal abstract IEnumerator Cut(System.Numerics.Plane plane, bool keepsPositive);

    internal virtual void Begin() => LetGo();

    internal void Follow(CutLine line)
    {
        HashSet<Model> touched = [.. Touched(line)];
        foreach (Model part in lit.Except(touched).ToArray())
        {
            LetGo(part);
        }

        LightUp(touched);
    }

    /// <summary>The line is finished.</summary>
    internal virtual void End(CutLine line)
    {
    }

    internal void LetGo()
    {
        foreach (Model part in lit.ToArray())
        {
            LetGo(part);
        }
    }

    internal abstract IEnumerable<Model> Touched(CutLine line);

    protected void LightUp(IEnumerable<Model> parts)
    {
        foreach (Model part in parts)
        {
            if (lit.Add(part))
            {
                part.ApplyModel(ModelOperaType.Highlight);
            }
        }
    }

    protected static Model? PartOf(SceneObject thing, FullAnatomyModelView view) =>
        thing.Get<Model>() is { isActive: true } part && view.CurrentModelData.GetValueOrDefault(part.PartName) == part
        && view.GetCanCutModelsList().Contains(part.PartName)
            ? part
            : null;

    protected override void SwitchedOff() => LetGo();

    private void LetGo(Model part)
    {
        lit.Remove(part);
        if (!part.IsGone)
        {
            part.ApplyModel(ModelOperaType.CancelHighlight);
        }
    }
}
