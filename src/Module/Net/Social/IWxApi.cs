using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What the social network's own program offers on a device.</summary>
public interface IWxApi
{
    /// <summary>Asks the user; the answer comes later, on any thread, with the state of its request.</summary>
    void SendAuth(string scope, string state, Action<WxAuthAnswer> answered);

    bool SendText(string text, string description, int scene);

    bool SendImage(byte[] imageData, int scene);

    bool SendWeb(string url, string title, string description, byte[] thumbData, int scene);
}

public sealed record WxAuthAnswer(string code, string state);

/// <summary>
/// Stands in on a computer, where that program doesn't exist: it signs in the test person of the sample
/// server, and shares nothing but addresses.
/// </summary>
internal sealed class SampleWxApi : IWxApi
{
    public void SendAuth(string scope, string state, Action<WxAuthAnswer> answered) =>
        Task.Run(() => answered(new WxAuthAnswer("sample-code", state)));

    public bool SendText(string text, string description, int scene) => Refuse();

    public bool SendImage(byte[] imageData, int scene) => Refuse();

    /// <summary>The user gets the address, to pass it on by hand.</summary>
    public bool SendWeb(string url, string title, string description, byte[] thumbData, int scene)
    {
        Clipboard.Text = url;
        HttpTool.ToastMsg("已复制链接", 1.5f);
        return true;
    }

    private static bool Refuse()
    {
        Log.Info("Sharing needs the social network's program, which this computer doesn't have.");
        return false;
    }
}
