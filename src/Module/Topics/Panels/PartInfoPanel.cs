using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>A topic's panel that tells names and text of the part tapped last.</summary>
public abstract class PartInfoPanel : BasePanel
{
    private TopicInfoBlock info = null!;
    private SubmodelDefinition? _def;

    public bool IsTelling => _def is not null;

    /// <summary>Begins the warning about a part that has no row.</summary>
    protected abstract string MissingRow { get; }

    public override void BaseAwake()
    {
        base.BaseAwake();
        info = new TopicInfoBlock(Object, "button-back");
        info.FaYin.OnClick.Set(info.Speak);
        info.Back.OnClick.Set(OnBackClick);
        Object.Find("NavBack")?.Get<CanvasButton>()?.OnClick.Set(OnBackClick);
        info.Show(null);
    }

    public override void RefreshUI()
    {
        base.RefreshUI();
        info.Show(_def);
    }

    protected void TellAsIn(PartInfoPanel other)
    {
        _def = other._def;
        RefreshUI();
        info.OpenAsIn(other.info);
    }

    /// <summary>None when nothing is chosen any more.</summary>
    protected void OnModelClicked(string? name)
    {
        _def = string.IsNullOrEmpty(name) ? null : Describe(name);
        if (!string.IsNullOrEmpty(name) && _def is null)
        {
            kelto_log.LogWarning(MissingRow + name);
        }

        RefreshUI();
    }

    protected abstract SubmodelDefinition? Describe(string name);

    protected abstract void OnBackClick();
}
