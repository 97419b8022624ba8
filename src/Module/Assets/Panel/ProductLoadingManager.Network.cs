/*
 * Watches the network during downloads by timing a HEAD request to the content server. SendPing
 * stores the running measurement in the shared State, and CheckNetWorkState turns its outcome into
 * a tip for the current panel. NetworkTip uses up each finished measurement and schedules the next
 * one.
 */
using System.Diagnostics;
using System.Net.NetworkInformation;
using Kelto.Engine;

namespace Kelto.Module;

public sealed partial class ProductLoadingManager
{
    private static readonly TimeSpan slowAnswer = TimeSpan.FromMilliseconds(500);

    /// <summary>Warns of a missing or slow network while files come in.</summary>
    public static void CheckNetWorkState()
    {
        // Asked for in every load state, since the call also keeps the measurements going.
        string tip = NetworkTip();
        if (State.CurrentLoadState == LOAD_STATE.DOWNLOADING)
        {
            State.CurrentLoadPanelItem.Alive()?.SetUserTipTxt(tip);
        }
    }

    /// <summary>Measures how long the content server takes for an answer.</summary>
    public static void SendPing() => State.Ping = Measure(new WebRequest("HEAD", ServerAddresses.Current.Content));

    private static async Task<TimeSpan> Measure(WebRequest request)
    {
        request.TimeoutSeconds = 5;
        long start = Stopwatch.GetTimestamp();
        using (request)
        {
            await request.SendAsync().ConfigureAwait(false);
        }

        return Stopwatch.GetElapsedTime(start);
    }

    private static string NetworkTip()
    {
        Kept state = State;
        if (!NetworkInterface.GetIsNetworkAvailable())
        {
            state.IsOffline = true;
            return "网络开小差~请重新连接网络~";
        }

        // Checked first, so that reading Result below can't block.
        bool isMeasured = state.Ping is { IsCompletedSuccessfully: true };
        if (!state.IsOffline && !isMeasured)
        {
            return "";
        }

        // An answer after 700 ms gives the warning; one after exactly 500 ms doesn't.
        bool isSlow = isMeasured && state.Ping!.Result > slowAnswer;
        state.IsOffline = false;
        state.Ping = null;
        Tick.AddTimeoutInvoke(SendPing, 1);
        return isSlow ? "网络延迟严重~请切换网络~" : "";
    }
}
