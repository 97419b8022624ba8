using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Names what is selected. In portrait the operations come and go with it.</summary>
public sealed class SelectionBar : Component
{
    private const string Nothing = "未选结构";

    private int count = -1;
    private Model? last;
    private bool isMulti;

    protected override void LateTick()
    {
        if (ModelControll.instance is not { } registry)
        {
            return;
        }

        List<Model> selection = registry.selection_scene_model_name;
        if (selection.Count == count && selection.LastOrDefault() == last && registry.is_multi_Mode == isMulti)
        {
            return;
        }

        (count, last, isMulti) = (selection.Count, selection.LastOrDefault(), registry.is_multi_Mode);
        OlderCanvas.Mark(Object.Find("Tools/Multi")?.Get<CanvasButton>(), isMulti);
        Object.Find("Selection")?.IsOn = count > 0 || isMulti;
        if ((Object.Find("Selection/Name") ?? Object.Find("HideFade/Name"))?.Get<CanvasText>() is { } text)
        {
            text.Text = NameOf(registry);
        }
    }

    /// <summary>The part that was tapped: its siblings are selected with it, but don't shine.</summary>
    private string NameOf(ModelControll registry)
    {
        int lit = registry.selection_scene_model_name.Count(part => part.isSeleted);
        if (isMulti)
        {
            return $"已选{lit}个结构";
        }

        Model? shown = registry.selection_scene_model_name.Find(part => part.isSeleted) ?? last;
        return shown is null ? Nothing : SubmodelDefined.GetInstance().GetDefByName(registry.NameOf(shown))?.sm_ch_name ?? registry.NameOf(shown);
    }
}
