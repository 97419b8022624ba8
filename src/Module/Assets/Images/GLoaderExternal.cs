using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Loads the pictures of packaged pages that come from outside the packages.</summary>
public sealed class GLoaderExternal : UiLoader
{
    protected override void LoadExternal()
    {
        string wanted = Url;
        IconManager.inst.LoadIcon(wanted, picture => Finish(picture, wanted), error =>
        {
            Log.Info($"load {wanted} failed: {error}");
            Fail(wanted);
        });
    }

    protected override void FreeExternal(Texture loaded) => IconManager.inst.Release(loaded);
}
