using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The same over an older view: it hears of taps itself, and the way home asks first.</summary>
public abstract class OlderPartInfoPanel : PartInfoPanel
{
    public override void BaseOnEnable()
    {
        base.BaseOnEnable();
        ModelClickController.OnSingleClickEvent += Tap;
        SystemManager.OnGameBack += OnBackClick;
    }

    public override void BaseOnDisable()
    {
        base.BaseOnDisable();
        ModelClickController.OnSingleClickEvent -= Tap;
        SystemManager.OnGameBack -= OnBackClick;
    }

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        if (data is PartInfoPanel before)
        {
            TellAsIn(before); // in the form that the window had
        }
        else
        {
            OnModelClicked(null);
        }
    }

    protected override void OnBackClick() => CommonLeftControler.Instance.OnHomeClicked(null, true);

    private void Tap(SceneObject? picked) => OnModelClicked(picked?.Name);
}
