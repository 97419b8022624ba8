namespace Kelto.Module;

/// <summary>The chapters of a subject. Give it the subject's entry, then open it.</summary>
public sealed class ChapterScene() : CatalogueScene("ChapterScene", null)
{
    protected override BaseSceneFunction MakePage() => new ChapterSceneFunction(this);
}
