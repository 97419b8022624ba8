using Kelto.Engine;

namespace Kelto.Module;

public sealed class ToastManager
{
    public static ToastManager? GetInstance() => World.Current.Single<ToastManager>();

    /// <summary>Writes the text to the console; nothing is drawn.</summary>
    public void CreatToast(string str, float fadeTime)
    {
        if (!string.IsNullOrEmpty(str))
        {
            Log.Error(str);
        }
    }
}
