namespace Kelto.Module;

/// <summary>The tools beside landmarks, ends of muscles and regions of the skin in a textbook. Nothing is split there.</summary>
public sealed class TextBookGXBzJgQzdPsjLeftMenu(BaseModelView view, FunctionID fid, bool active)
    : LeftMenuFunction(view, fid, active, false)
{
    protected override IReadOnlySet<string> Offered { get; } = new HashSet<string> { "teach", "Share", "reset" };
}
