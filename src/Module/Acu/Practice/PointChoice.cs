using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The menu from which acupoints are chosen: meridians at the left, the points of one beside them, the chosen ones below. A
/// second touch takes a point back, in either list. Points are known by their question's id, so a fresh offer keeps the choice.
/// </summary>
internal sealed class PointChoice
{
    private UiComponent menu = null!;
    private readonly List<AcuQuestionsList> chosen = [];
    private List<AcuPoints> groups = [];
    private int groupIndex;

    /// <summary>In the order in which they were chosen.</summary>
    public IReadOnlyList<AcuQuestionsList> Chosen => chosen;

    /// <summary>Tells one choice from another.</summary>
    public string Ids => string.Join(',', chosen.Select(static question => question.id));

    public bool IsEmpty => groups.Count == 0;

    private UiList selectList => menu.GetChild<UiList>("selectList")!;

    private UiList selectList2 => menu.GetChild<UiList>("selectList2")!;

    private UiList addList => menu.GetChild<UiList>("addList")!;

    private List<AcuQuestionsList> Offered => groups.ElementAtOrDefault(groupIndex)?.questions ?? [];

    /// <summary>Shows itself in a menu, then in another one when the window has turned.</summary>
    public void StandIn(UiComponent place)
    {
        menu = place;
        selectList.ItemRenderer = RenderGroup;
        selectList.OnClickItem.Set(context => ShowGroup(selectList.GetChildIndex((UiObject)context.Data!)));
        selectList2.ItemRenderer = (index, row) =>
        {
            row.Text = Offered[index].title;
            ((UiComponent)row).SetControllerIndex("chosen", IsChosen(Offered[index]) ? 1 : 0);
        };
        selectList2.OnClickItem.Set(context => Choose(Offered[selectList2.GetChildIndex((UiObject)context.Data!)]));
        addList.ItemRenderer = (index, row) => row.Text = chosen[index].title;
        addList.OnClickItem.Set(context => Choose(chosen[addList.GetChildIndex((UiObject)context.Data!)]));
        ShowGroup(groupIndex);
    }

    /// <summary>Shows other points, in the same group as before.</summary>
    public void Offer(ChooseAcuPoint answer)
    {
        groups = answer.acuPoint.FindAll(group => group.questions is not null);
        ShowGroup(Math.Clamp(groupIndex, 0, Math.Max(0, groups.Count - 1)));
    }

    /// <summary>Chooses points by their questions' ids.</summary>
    public void Take(IEnumerable<int> ids)
    {
        chosen.AddRange(ids.Select(id => groups.SelectMany(static group => group.questions!).FirstOrDefault(question => question.id == id)).OfType<AcuQuestionsList>());
        Show();
    }

    /// <summary>Takes all points back and begins with the first group.</summary>
    public void Clear()
    {
        chosen.Clear();
        ShowGroup(0);
    }

    private void RenderGroup(int index, UiObject cell)
    {
        int count = groups[index].questions!.Count(IsChosen);
        var row = (UiComponent)cell;
        row.Text = groups[index].label;
        row.Write("count", $"{count}");
        row.SetControllerIndex("counts", count > 0 ? 1 : 0);
    }

    private void ShowGroup(int index)
    {
        groupIndex = index;
        Show();
        selectList.SelectedIndex = groups.Count > 0 ? index : -1;
        selectList2.ScrollPane?.ScrollTop();
    }

    private bool IsChosen(AcuQuestionsList question) => chosen.Exists(known => known.id == question.id);

    private void Choose(AcuQuestionsList question)
    {
        if (chosen.RemoveAll(known => known.id == question.id) == 0)
        {
            chosen.Add(question);
        }

        Show();
    }

    private void Show()
    {
        selectList.ItemCount = groups.Count;
        selectList2.ItemCount = Offered.Count;
        addList.ItemCount = chosen.Count;
        menu.GetChild<UiText>("selectNum")!.SetVar("num", $"{chosen.Count}").FlushVars();
    }
}
