using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Holds the labels of a model, the bar that edits them, the bar that reads a saved mark, and the editor of their texts.</summary>
public sealed class LabelPanel : BasePanel
{
    private SceneObject _markLabelManager = null!;
    private SceneObject template = null!;
    private BaseLabelFunction? _labelFunction;

    public MarkLabelEditUi _markLabelEditUi { get; private set; } = null!;

    public MarkLabelShowUi _markLabelShowUi { get; private set; } = null!;

    public ContentEditUi _contentEditUi { get; private set; } = null!;

    /// <summary>It has begun, and nobody writes in the editor.</summary>
    public bool IsAtRest => _labelFunction is not null && !_contentEditUi.Object.IsOn;

    public override void BaseAwake()
    {
        base.BaseAwake();
        _markLabelManager = Object.Find("MarkLabelManager")!;
        template = Object.Find("LabelItem")!;
        _markLabelEditUi = Object.Find("MarkLabelEditUi")!.GetOrAdd<MarkLabelEditUi>();
        _markLabelShowUi = Object.Find("MarkLabelShowUi")!.GetOrAdd<MarkLabelShowUi>();
        _contentEditUi = Object.Find("ContentEditUI")!.GetOrAdd<ContentEditUi>();
    }

    /// <summary>Enters the function's mode, once.</summary>
    public void Begin(BaseLabelFunction function)
    {
        if (_labelFunction is not null)
        {
            return;
        }

        GoOn(function);
        if (function.CurrentLabelMode == LabelMode.EditLabelMode)
        {
            function.IntoEditLabelMode();
        }
        else
        {
            function.IntoShowLabel();
        }
    }

    /// <summary>Shows the bar of the function's mode, which it has entered with a panel of the other form.</summary>
    public void GoOn(BaseLabelFunction function)
    {
        _labelFunction = function;
        function.UiManager.IgnoreHideUiList.Add(Object.Name); // labels belong to the model
        Object.Find("Title")!.Get<CanvasText>()!.Text = function.ModelView.GetNounName() ?? "";
        ShowTitle(function.IsAnswering);
        if (function.CurrentLabelMode == LabelMode.ShowLabelMode)
        {
            _markLabelShowUi.Begin(function);
        }
        else
        {
            _markLabelEditUi.Begin(function);
        }
    }

    /// <summary>From reading a mark to changing it.</summary>
    public void BeginEdit()
    {
        _markLabelShowUi.Object.IsOn = false;
        _markLabelEditUi.Begin(_labelFunction!);
        _labelFunction!.IntoEditLabelModeByShow();
    }

    public void Edit(MarkLabelItem label) => _contentEditUi.Begin(label);

    /// <summary>A new label without texts; it appears once it is tied to its point.</summary>
    public MarkLabelItem MakeLabel() => template.Copy(_markLabelManager).Add<MarkLabelItem>();

    /// <summary>A picture of the model shows the labels, but no bars.</summary>
    public void ShowBars(bool isShown)
    {
        ShowTitle(isShown);
        _markLabelEditUi.Object.IsOn = isShown && _labelFunction?.CurrentLabelMode != LabelMode.ShowLabelMode;
    }

    /// <summary>With the veil that lets it be read over the model. A view without a name, as on a slide, has neither.</summary>
    private void ShowTitle(bool isShown)
    {
        SceneObject title = Object.Find("Title")!;
        title.IsOn = Object.Find("titleFade")!.IsOn = isShown && title.Get<CanvasText>()!.Text.Length > 0;
    }
}
