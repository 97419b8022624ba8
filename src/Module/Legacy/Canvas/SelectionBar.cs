/*
 * Compares the selection in ModelControll with the one kept from before, in each late tick, and
 * refreshes only after a change. A change updates the multi button, the hide and fade controls,
 * the bar, the name and the little map. With nothing selected, the name falls back to the words
 * the label had when this was created.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Names what is selected. In portrait the operations come and go with it.</summary>
public sealed class SelectionBar : Component
{
    /// <summary>
    /// No selection has this count, so the first tick refreshes even when nothing is selected.
    /// </summary>
    private int count = -1;
    private Model? last;
    private bool isMulti;
    private string nothing = "";

    private CanvasText? Words => (Object.Find("Selection/Name") ?? Object.Find("HideFade/Name"))?.Get<CanvasText>();

    protected override void Created() => nothing = Words?.Text ?? "";

    protected override void LateTick()
    {
        if (ModelControll.instance is not { } registry)
        {
            return;
        }

        List<Model> selection = registry.selection_scene_model_name;
        // The last part is compared too, since moving from one part to another leaves the count at
        // 1.
        if (selection.Count == count && selection.LastOrDefault() == last && registry.is_multi_Mode == isMulti)
        {
            return;
        }

        (count, last, isMulti) = (selection.Count, selection.LastOrDefault(), registry.is_multi_Mode);
        OlderCanvas.Mark(Object.Find("Tools/Multi")?.Get<CanvasButton>(), isMulti);
        Object.Find("HideFade")?.Get<HideFadeController>()?.FollowMode(registry);
        Object.Find("Selection")?.IsOn = count > 0 || isMulti;
        Words?.Text = NameOf(registry);
        CameraSynchronization.instance?.RefrashLittleMap();
    }

    /// <summary>The part that was tapped, and how many more shine; siblings are selected with it, but don't.</summary>
    private string NameOf(ModelControll registry)
    {
        Model? shown = registry.selection_scene_model_name.FindLast(part => part.isSeleted) ?? last;
        if (shown is null)
        {
            return nothing;
        }

        string key = registry.NameOf(shown);
        string name = SubmodelDefined.GetInstance().GetDefByName(key)?.sm_ch_name ?? key;
        // Three shining parts give 2 and thus "name +2"; one gives 0, none gives -1, and both
        // leave the name alone.
        int more = registry.selection_scene_model_name.Count(part => part.isSeleted) - 1;
        return more > 0 ? $"{name} +{more}" : name;
    }
}
