/*
 * Fills a help card from its controller and hands the button's click back to it. The controller
 * stores its text and, where there is one, its picture before it shows the module, because
 * RefreshUI reads them when Init runs. HidePanel then closes the card and runs the action that was
 * to follow.
 */
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Shows what its controller holds: a text, a button and on one form a picture.</summary>
public abstract class UserTipCard : BasePanel
{
    protected abstract UserTipController Tip { get; }

    public override void Init(object? obj, bool isResume)
    {
        base.Init(obj, isResume);
        // A resumed card keeps what the first Init wrote.
        if (!isResume)
        {
            RefreshUI();
        }
    }

    public override void RefreshUI()
    {
        Object.Find("Total/TipImage/TipText")!.Get<CanvasText>()!.Text = Tip.Tipstr;
        Object.Find("Total/Confire")!.Get<CanvasButton>()!.OnClick.Set(Tip.HidePanel);
    }
}

public sealed class UserTipPanel : UserTipCard
{
    private const int FrontOrder = 3;

    protected override UserTipController Tip => UserTipPanelController.Instance;

    public override void RefreshUI()
    {
        base.RefreshUI();
        depth = FrontOrder;
        Object.Find("Total/TipImage/img")!.Get<CanvasImage>()!.Picture = UserTipPanelController.Instance.TipPic;
    }
}

public sealed class UserTipTextPanel : UserTipCard
{
    protected override UserTipController Tip => UserTipTextPanelController.Instance;
}
