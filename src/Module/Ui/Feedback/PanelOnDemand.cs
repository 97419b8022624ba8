using System.Collections;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>A panel over everything that is made when it is first needed and kept.</summary>
internal sealed class PanelOnDemand(string name)
{
    private SceneObject? panel;
    private Action<SceneObject>? waiting;

    /// <summary>Calls with the panel, now or once it is there; of several calls meanwhile the last one counts.</summary>
    public void Use(Action<SceneObject> call)
    {
        if (panel.Alive() is { } ready)
        {
            ready.Get<CanvasFit>()!.ReferenceSize = UIManager.DesignSize;
            PanelGround.Suit(ready);
            call(ready);
            return;
        }

        bool isLoading = waiting is not null;
        waiting = call;
        if (!isLoading)
        {
            Tick.StartRoutineInvoke(Load());
        }
    }

    public void Hide() => Show(false);

    public void Show(bool isShown) => panel.Alive()?.IsOn = isShown;

    private IEnumerator Load()
    {
        AssetLoad load = Catalogue.Current.Create(name, UIManager.UIParent);
        yield return load;
        panel = load.Instance;
        Action<SceneObject> call = waiting!;
        waiting = null;
        if (panel is null)
        {
            kelto_log.error_log($"{name}: {load.Error}");
        }
        else
        {
            Use(call);
        }
    }
}
