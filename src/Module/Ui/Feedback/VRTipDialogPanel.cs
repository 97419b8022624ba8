namespace Kelto.Module;

/// <summary>The same question in the headset's view; its data begin with the text.</summary>
public sealed class VRTipDialogPanel : TipDialogPanel
{
    public override void Init(object? obj, bool isResume) =>
        base.Init(obj is object?[] data ? data.Prepend(false).ToArray() : obj, isResume);
}
