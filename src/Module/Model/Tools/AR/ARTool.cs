namespace Kelto.Module;

/// <summary>The camera's button on the older canvas, and the host's way back from it.</summary>
internal static class ARTool
{
    [CanvasTool("AR")]
    internal static void Open() => ARControll.instance.clickAR();

    [HostCommand(SceneReactMessage.ARBack)]
    internal static void Back()
    {
        kelto_log.kelto_write_log(nameof(SceneReactMessage.ARBack));
        ARCamera.Instance.Hide();
    }

    /// <summary>A body shared by several devices is asked for by this command; no service offers one.</summary>
    [HostCommand(SceneReactMessage.IntoArZorbel)]
    internal static void CreatCloudAR() => kelto_log.kelto_write_log(nameof(SceneReactMessage.IntoArZorbel));
}
