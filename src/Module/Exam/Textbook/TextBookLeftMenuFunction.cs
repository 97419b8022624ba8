namespace Kelto.Module;

/// <summary>The tools beside the model of a textbook's chapter.</summary>
public sealed class TextBookLeftMenuFunction(BaseModelView view, FunctionID fid, bool active)
    : LeftMenuFunction(view, fid, active, false)
{
    protected override IReadOnlySet<string> Offered { get; } = new HashSet<string> { "Split", "teach", "Share", "reset" };
}
