/*
 * Members travel as their names in text, so renaming one changes what listeners receive; the
 * funnel also compares ExitGuanHuai by name to end care mode.
 */
namespace Kelto.Module;

/// <summary>Notices of the framework to the program around it.</summary>
public enum FrameWorkMessage
{
    engineStart,
    benchmark,
    engineReady,
    loadProgress,
    markConvertProgress,
    downloadProgress,
    DownloadCanceled,
    Loading,
    CloseLoading,
    BackHome,
    ShowProgress,
    ShowHelp,
    AnimExit,
    ExitGuanHuai,
    ExitGuanHuaiLogin,
    SyncToken,
    HelpCenter,
    YiJianLogin,
    WeChatLogin,
    VersionInfo,
    OpenWebView,
    CallPhone,
    OpenProductManager,
}
