using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Tells the host when a search field on a panel is touched, so that it can offer its own input.</summary>
public sealed class ShowTapTip : Component
{
    /// <summary>The field that is watched; without another one the object's own.</summary>
    public CanvasInput? this_input { get; set; }

    public void GetOnSelectInputField()
    {
        kelto_log.error_log("键盘聚焦");
        EngineMessageManager.SendMessageToRn(SceneInnerMessage.OpenEngineSearchInput, "");
    }

    protected override void Created()
    {
        this_input ??= Object.Get<CanvasInput>();
        (this_input?.Object ?? Object).GetOrAdd<CanvasTrigger>().On(TriggerKind.Released).Add(_ => GetOnSelectInputField());
    }
}
