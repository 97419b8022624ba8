namespace Kelto.Module;

/// <summary>The whole-body model scene, from content or from a saved view.</summary>
public sealed class ModelsKeltoScene(MarkerEntity mark, PPTRkeyMode mode) : BaseKeltoScene(mark.nounNo)
{
    public MarkerEntity? Bookmark { get; } = mark;

    public PPTRkeyMode pptRkeyMode { get; } = mode;
}
