/*
 * Lets the user pick one of three planes of a tooth and hands the matching row to
 * OralPoumianController, which shows the model and moves the camera. BaseAwake must fill the
 * button map before Init runs, because Init opens the first plane through it. The content arrives
 * in Init and is dropped in BaseOnDisable, and the selected look of a button doubles as the record
 * of which plane is shown.
 */
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The planes in which a tooth of an older view is cut. The coronal one opens first.</summary>
public sealed class OralPoumianPanel : BasePanel
{
    /// <summary>
    /// The Plane texts are compared with model_type of the rows, so they must equal the stored text
    /// exactly.
    /// </summary>
    private static readonly (string Button, string Plane)[] planes =
        [("guanZhuangMian", "冠状面"), ("shiZhuangMian", "矢状面"), ("hengDuanMian", "横断面")];

    private readonly Dictionary<string, PanelSwitch> OperaBtns = [];
    private OralPouMianContent? poumianList;

    public override void BaseAwake()
    {
        base.BaseAwake();
        foreach ((string button, string plane) in planes)
        {
            OperaBtns[plane] = new PanelSwitch(Object.Find("Parent/" + button)!);
            OperaBtns[plane].Button.OnClick.Set(() => Show(plane));
        }
    }

    public override void BaseOnDisable()
    {
        base.BaseOnDisable();
        poumianList = null;
        OralPoumianController.Leave();
    }

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        if (data is object?[] and [OralPouMianContent content])
        {
            poumianList = content;
            // Has to come before Show, which skips a plane whose button still has the selected
            // look from an earlier opening.
            ChooseBtn("");
            Show(planes[0].Plane);
        }
    }

    private void Show(string plane)
    {
        // A plane without a row is skipped too; the former section, button and message then stay.
        if (!OperaBtns[plane].HasSelectedLook && poumianList?.oralList?.Find(row => row.model_type == plane) is { } section)
        {
            OralPoumianController.Instance.ShowOralPoumianModel(section);
            ChooseBtn(plane);
            Object.Find("message")!.Get<CanvasText>()!.Text =
                SubmodelDefined.GetInstance().GetDefByName(section.model_name)?.sm_ch_name ?? "";
        }
    }

    private void ChooseBtn(string chosen)
    {
        foreach ((string plane, PanelSwitch button) in OperaBtns)
        {
            button.HasSelectedLook = plane == chosen;
        }
    }
}
