/*
 * Turns two host messages, whose data are fields joined by '#', into a request on HomeWorkDefined
 * and then a change to submodel HWEX001. The request is made before the change, so it is already
 * there when the page opens.
 */
namespace Kelto.Module;

/// <summary>The host opens a piece of homework or a template for one.</summary>
internal static class HomeWorkCommands
{
    [HostCommand(SceneReactMessage.HomeWork)]
    internal static void OpenWork(EngineMessageManager host, string data)
    {
        if (data.Length == 0)
        {
            kelto_log.error_log("Received 'HomeWork' data is null or empty.");
            return;
        }

        // Needs three fields and ignores further ones: "7#12#1#x" gives job 7, class 12 and mode
        // 1, while "7#12" is refused.
        if (data.Split('#') is not [var job, var classId, var mode, ..])
        {
            kelto_log.error_log("Received 'HomeWork' data is incomplete or in an incorrect format.");
            return;
        }

        HomeWorkDefined.GetInstance().AskForWork(job, classId, mode);
        Open(host);
    }

    [HostCommand(SceneReactMessage.JobTemplate)]
    internal static void OpenTemplate(EngineMessageManager host, string data)
    {
        if (data.Length > 0)
        {
            // Split returns at least one element, so index 0 exists even without a '#'.
            HomeWorkDefined.GetInstance().AskForTemplate(data.Split('#')[0]);
            Open(host);
        }
    }

    private static void Open(EngineMessageManager host) =>
        host.changeSubmodel("HWEX001", AddScentType.ReplaceCurrent, PPTRkeyMode.CopyPTT);
}
