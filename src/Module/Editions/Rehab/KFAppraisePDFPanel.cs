using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The bar over a report. It has the document loaded once it stands.</summary>
public sealed class KFAppraisePDFPanel : BasePanel
{
    public override void BaseAwake()
    {
        base.BaseAwake();
        Object.Find("back")?.Get<CanvasButton>()?.OnClick.Add(SceneManagement.instance.RemoveScene);
    }

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        if (data is (string url, WebContent document) && !isResume)
        {
            Guard.Follow(this, document.LoadUrl(url));
        }
    }
}
