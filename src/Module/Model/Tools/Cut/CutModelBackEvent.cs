namespace Kelto.Module;

/// <summary>The undo record of one use of the cutting tool: the pieces that it left, and all that it hid.</summary>
public sealed class CutModelBackEvent
{
    public const string CutBackEventString = "CutBackEventString";

    public List<CutModel> Result { get; } = [];

    /// <summary>The parts themselves, and what else went with the side that was let go.</summary>
    internal List<PartChange> Changes { get; set; } = [];

    /// <summary>How the pieces looked when they were taken away.</summary>
    private readonly Dictionary<CutModel, PartLook> looks = [];

    public void Undo(FullAnatomyModelView view)
    {
        foreach (CutModel cut in Result.AsEnumerable().Reverse())
        {
            looks[cut] = cut.CurrentModel!.Look;
            view.CutModelManager.Remove(cut);
        }

        Changes.ForEach(change => Show(change.Part, change.Before));
    }

    public void Redo(FullAnatomyModelView view)
    {
        Changes.ForEach(change => Show(change.Part, change.After));
        foreach (CutModel cut in Result)
        {
            view.CutModelManager.Add(cut);
            Show(cut.CurrentModel!, looks[cut]);
        }
    }

    private static void Show(Model part, PartLook look)
    {
        if (!part.IsGone)
        {
            part.Look = look;
        }
    }
}
