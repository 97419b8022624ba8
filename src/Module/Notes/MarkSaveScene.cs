namespace Kelto.Module;

/// <summary>The texts of the dialog that saves a view.</summary>
public sealed record MarkSaveWords(string Title, string TipTitle, string TipNote, string ClassifyTip, string Tip, string Button);

/// <summary>The dialog that saves a view, over the scene that shows it.</summary>
public sealed class MarkSaveScene(MarkSaveWords words, MarkerEntity mark, string picture, Action? confirm, Action? close)
    : BaseFguiKeltoScene(nameof(MarkSaveScene))
{
    /// <summary>Runs when the dialog has gone, saved or not.</summary>
    public required Action Left { get; init; }

    protected override BaseSceneFunction MakePage() => new MarkSaveFunction(this, words, mark, picture, confirm, close);
}
