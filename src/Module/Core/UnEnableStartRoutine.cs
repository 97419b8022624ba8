using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Fetches pictures for parts of panels that may be switched off meanwhile.</summary>
public sealed class UnEnableStartRoutine : Component
{
    public static UnEnableStartRoutine? Instance => ScenePlaced.Find<UnEnableStartRoutine>();

    public void StartRoutine_Customize(string url, Action<Texture> callback) =>
        IconManager.inst.LoadIcon(url, callback, static _ => { });
}
