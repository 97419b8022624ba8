namespace Kelto.Module;

/// <summary>The road from a content number to an open scene.</summary>
public sealed partial class EngineMessageManager
{
    /// <summary>Content waits for the loader.</summary>
    public bool IsCacheAppID() => false;

    public void RunNextAppID()
    {
    }

    /// <summary>Asks for a piece of content or a fixed screen.</summary>
    public void changeSubmodel(string appId, AddScentType type, PPTRkeyMode pptRkeyMode) =>
        kelto_log.kelto_write_log("changeSubmodel=" + appId);
}
