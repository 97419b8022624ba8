/*
 * Keeps the app's id and secret and passes sign-in and sharing on to Platform. A sign-in runs in a
 * fixed order: RegisterOAuthResp stores the waiting task, OAuth sends a request marked with a
 * random state, and UnregisterOAuthResp clears both, whatever the outcome. The answer may come on
 * another thread, and it completes the task only if its state is still the expected one.
 */
using System.Security.Cryptography;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Signs in and shares through the social network's program.</summary>
public sealed class WxSdk
{
    public enum EShareSceneType
    {
        WXSceneSession = 0,
        WXSceneTimeline = 1,
        WXSceneFavorite = 2,
        WXSceneSpecifiedContact = 3,
        WXSceneStatus = 4,
    }

    private OnOAuthListener? listener;
    /// <summary>
    /// The state of the latest request; empty while no answer is awaited, so that late answers
    /// don't match.
    /// </summary>
    private string expectedState = "";

    public static WxSdk Inst => World.Current.Single<WxSdk>();

    public static string AppId { get => Inst.appId; set => Inst.appId = value; }

    public static string Secret { get => Inst.secret; set => Inst.secret = value; }

    /// <summary>The platform behind it; tests put their own in its place.</summary>
    public IWxApi Platform { get; set; } = new SampleWxApi();

    private string appId = "";
    private string secret = "";

    public void Init(string appid, string secret)
    {
        Log.Info("WxApi Init");
        (appId, this.secret) = (appid, secret);
    }

    /// <summary>The task gets the code of the next authorisation; an earlier task is cancelled.</summary>
    public void RegisterOAuthResp(TaskCompletionSource<string> task)
    {
        Log.Info("WxApi RegisterOAuthResp");
        listener?.onDispose();
        listener = new OnOAuthListener(task);
    }

    public void OAuth()
    {
        Log.Info("WxApi OAuth");
        // 32 hex digits hold 128 random bits. The local copy stays with this request, while the
        // field moves on with the next one.
        string state = expectedState = RandomNumberGenerator.GetHexString(32, lowercase: true);
        // Captured now, so a late answer can't reach a listener that was registered after this
        // request.
        OnOAuthListener? asked = listener;
        Guarded("WxSdk OAuth Error: 微信授权失败 : ", () => Platform.SendAuth("snsapi_userinfo", state, answer =>
        {
            // An answer to another request, perhaps of someone else, must not sign anybody in.
            if (answer.state == state && expectedState == state)
            {
                asked?.onResp(answer);
            }
            else
            {
                // Cancels the task instead of leaving its login to wait for ever; it does nothing
                // if the listener has already given up its task.
                asked?.onDispose();
            }
        }));
    }

    /// <summary>
    /// Cancels the task only if no answer has come, because a listener lets go of its task at first
    /// use. SocialProfile can therefore call this after success too.
    /// </summary>
    public void UnregisterOAuthResp()
    {
        Log.Info("WxApi UnregisterOAuthResp");
        listener?.onDispose();
        listener = null;
        expectedState = "";
    }

    public void ShareText(string text, int scene)
    {
        Log.Info("WxSdk Share Text");
        Guarded("WxSdk Share Error: ", () => Platform.SendText(text, text, scene));
    }

    public void ShareImage(byte[] imageData, int scene)
    {
        Log.Info("WxSdk Share Image");
        Guarded("WxSdk Share Error: ", () => Platform.SendImage(imageData, scene));
    }

    /// <summary>
    /// A failure of the platform is logged here and doesn't reach the caller, unlike in ShareText
    /// and ShareImage. The thumbnail must not be null, as its length is read before the try.
    /// </summary>
    public void ShareWeb(string webpageUrl, string title, string description, byte[] thumbData, int scene)
    {
        Log.Info($"Share Share Web \n缩略图大小： {thumbData.Length} \n网页链接： {TokenInAddress.Blank(webpageUrl)} \n");
        try
        {
            Platform.SendWeb(webpageUrl, title, description, thumbData, scene);
        }
        catch (Exception failure)
        {
            Log.Error($"ShareWeb Exception : {failure}");
        }
    }

    /// <summary>
    /// Rethrows with the step's name in front and keeps the cause as the inner exception. It covers
    /// the call alone, not an answer that arrives later.
    /// </summary>
    private static void Guarded(string message, Action call)
    {
        try
        {
            call();
        }
        catch (Exception failure)
        {
            throw new InvalidOperationException(message + failure.Message, failure);
        }
    }
}
