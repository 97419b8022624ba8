using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Narrows the library of actions: by one muscle, and by kinds whose options open below them.</summary>
[CustomGComponent("CustomPlan", "ActionFilter")]
public sealed class ActionFilter : CustomGComponent
{
    private const string All = "全部";

    [BindingPath]
    private readonly FilterMuscleView muscleView = null!;

    [BindingPath]
    private readonly UiObject cancelMuscle = null!;

    [BindingPath]
    private readonly UiList typeList = null!;

    [BindingPath]
    private readonly UiList options = null!;

    private JsonArray typeListData = [];
    private int typeSelectIndex = -1;
    private Dictionary<string, string> filter = [];

    public Action<Dictionary<string, string>>? OnFilterAction { get; set; }

    public Action? OnCancelMuscleAction { get; set; }

    public Dictionary<string, string> filterData
    {
        set
        {
            filter = value;
            ShowTypes();
        }
    }

    public JsonNode? muscle
    {
        set
        {
            muscleView.selectMuscle = value;
            cancelMuscle.IsVisible = value is not null;
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        muscleView.OnClick.Set(() => BaseHevoFguiScene.Goto("CustomPlan", nameof(ChooseMuscle), AddScentType.Overlay));
        cancelMuscle.OnClick.Set(() => OnCancelMuscleAction?.Invoke());
        typeList.ItemRenderer = (index, row) => ShowType(index, (UiButton)row);
        options.ItemRenderer = (index, row) => ShowOption(Options[index], (UiButton)row);
        ShowTypes();
    }

    /// <summary>Asks for the kinds unless they are there: an earlier answer may have failed.</summary>
    public void LoadTypes()
    {
        if (typeListData.Count > 0)
        {
            return;
        }

        CustomPlanMgr.PostAnimationType(types =>
        {
            if (!IsDisposed && types is JsonArray found)
            {
                typeListData = found;
                ShowTypes();
            }
        }, error => kelto_log.kelto_write_log("the kinds of actions: " + error)); // the list beside it tells the user
    }

    private JsonArray Options => typeSelectIndex < 0 ? [] : typeListData[typeSelectIndex].ListOf("children");

    private void ShowTypes()
    {
        typeList.ItemCount = typeListData.Count;
        options.ItemCount = Options.Count;
        options.ResizeToFit();
        options.IsVisible = Options.Count > 0;
    }

    private void ShowType(int index, UiButton row)
    {
        string value = filter.GetValueOrDefault(typeListData[index].TextOf("fyParam"), All);
        row.Text = value == All ? typeListData[index].TextOf("fyValue") : value;
        row.IsSelected = value != All || index == typeSelectIndex;
        row.SetControllerIndex("open", index == typeSelectIndex ? 1 : 0);
        row.TakesBackKey = index == typeSelectIndex;
        row.OnClick.Set(() =>
        {
            typeSelectIndex = typeSelectIndex == index ? -1 : index;
            ShowTypes();
        });
    }

    private void ShowOption(JsonNode? option, UiButton row)
    {
        (string key, string value) = (option.TextOf("fyParam"), option.TextOf("fyValue"));
        row.Text = value;
        row.IsSelected = filter.GetValueOrDefault(key, All) == value;
        row.OnClick.Set(() =>
        {
            filter[key] = value;
            ShowTypes();
            OnFilterAction?.Invoke(filter);
        });
    }
}

/// <summary>The muscle that the actions must train.</summary>
[CustomGComponent("CustomPlan", "FilterMuscleView")]
public sealed class FilterMuscleView : CustomGButton
{
    [BindingPath]
    private readonly UiObject text = null!;

    [BindingPath]
    private readonly UiObject next = null!;

    public JsonNode? selectMuscle
    {
        set
        {
            text.Text = value is null ? "暂未选择" : value.TextOf("ChName");
            next.IsVisible = value is null; // the button that clears the choice stands there
        }
    }
}
