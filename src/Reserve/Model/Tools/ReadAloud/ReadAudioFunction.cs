using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Reads a page aloud for people who can't see it: things are framed and spoken before they are used.
/// </summary>
public sealed class ReadAudioFunction(BaseKeltoScene scene, FunctionID fid, bool defaultActive)
    : BaseNoUISceneFunction(scene, fid, defaultActive)
{
    /// <summary>What can be read on the page, depth first.</summary>
    public List<IReadGear> reads { get; } = [];

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.ActiveView:
                ActiveView(para as UiComponent);
                break;
            case SceneMessageCMD.createSelectFrame:
                ReadManager.Current.CreateSelectFrame(para);
                break;
        }
    }

    public void ActiveView(UiComponent? view)
    {
        ReadManager.Current.Active = true;
        kelto_log.kelto_write_log("开启语音辅助");
        reads.Clear();
        GetReaders(view);
    }

    private void GetReaders(UiObject? from)
    {
        if (from is IReadGear gear)
        {
            reads.Add(gear);
        }

        foreach (UiObject child in (from as UiComponent)?.Children ?? [])
        {
            GetReaders(child);
        }
    }
}
