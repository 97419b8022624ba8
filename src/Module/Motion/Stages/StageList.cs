/*
 * Fills a list with one item per stage, each holding an inner list with the stage's own row and
 * the rows of its motions. Every row carries its GListItemData in DataB, and all rows stand in
 * StageGBtnlist, over which Choose keeps the mark. A touched stage flips its state, tells
 * onStageClick, and then the marks are set; a touched motion only goes to loadNewScene.
 * CreateStageList must run before Mark or Touch can find anything.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The stages of a movement with their motions, as rows of a list. At most one stage is chosen.</summary>
/// <param name="isHorizontal">Which form the rows have.</param>
/// <param name="onStageClick">Hears of a stage that was chosen, or is no longer.</param>
/// <param name="loadNewScene">Hears of a motion that was touched.</param>
internal sealed class StageList(bool isHorizontal, Action<GListItemData> onStageClick, Action<GListItemData> loadNewScene)
{
    private readonly List<UiButton> StageGBtnlist = [];

    public void CreateStageList(UiList list, List<KeltoAnimRelationDefinition> stages, float highest)
    {
        // The buttons go back to a pool and may be given out again for other rows, so the old
        // references are dropped with them.
        StageGBtnlist.Clear();
        list.RemoveChildrenToPool();
        foreach (KeltoAnimRelationDefinition stage in stages)
        {
            var item = (UiComponent)list.AddItemFromPool(isHorizontal ? "ui://owfz1c6lmy5qw4" : "ui://owfz1c6lvdxo8")!;
            bool isLast = stage == stages[^1];
            item.Show("line", !isLast);
            CreateOneStageItem((UiList)item.GetChild("list")!, stage);
            // CreateOneStageItem has fitted the inner list by now, so its height is final. With a
            // list of 120 and a line of 10 the item is 130 high, the last one, which has no line,
            // 120.
            item.Height = item.GetChild("list")!.Height + (isLast ? 0 : item.GetChild("line")!.Height);
        }

        list.ResizeToFit();
        // Fitted to its content but capped: with a limit of 600, content of 400 gives 400 and
        // content of 900 gives 600.
        list.Height = Math.Min(list.Height, highest);
    }

    /// <summary>The number of the stage that is chosen.</summary>
    public string? Chosen => StageGBtnlist.Select(static row => (GListItemData)row.DataB!).FirstOrDefault(static data => data.OnChoose)?.noun;

    /// <summary>None takes the mark away.</summary>
    public void Mark(string? stage) => Choose(StageGBtnlist.Find(row => ((GListItemData)row.DataB!).noun == stage));

    /// <summary>As if the user had touched the stage.</summary>
    public bool Touch(string stage)
    {
        UiButton? row = StageGBtnlist.Find(row => ((GListItemData)row.DataB!).noun == stage);
        if (row is not null)
        {
            OnStageClick(row, (GListItemData)row.DataB!);
        }

        return row is not null;
    }

    private void CreateOneStageItem(UiList list, KeltoAnimRelationDefinition stage)
    {
        // An item from the pool may still hold the rows of its last use.
        list.RemoveChildrenToPool();
        CreateNormalList(list, isHorizontal ? "ui://owfz1c6lmoelw7" : "ui://owfz1c6lks494", new GListItemData(stage, AnimGListItemType.stage), OnStageClick);
        foreach (KeltoAnimRelationDefinition motion in stage.Children)
        {
            CreateNormalList(list, isHorizontal ? "ui://owfz1c6lmy5qw6" : "ui://owfz1c6lks493", new GListItemData(motion, AnimGListItemType.node), LoadNewScene);
        }

        list.ResizeToFit();
    }

    private void CreateNormalList(UiList list, string url, GListItemData data, Action<UiButton, GListItemData> clickAction)
    {
        var button = (UiButton)list.AddItemFromPool(url)!;
        button.Text = data.ShowName;
        button.DataB = data;
        // A pooled button can bring along an old selection and an old handler; the one is cleared
        // and the other replaced by Set.
        button.IsSelected = false;
        button.OnClick.Set(context =>
        {
            if (context.ClickCount == 1)
            {
                clickAction(button, data);
            }
            else
            {
                // A further click of a double click must not act again. It has flipped the button
                // all the same, so the look is put back to what the data says.
                button.IsSelected = data.OnChoose;
            }
        });
        StageGBtnlist.Add(button);
    }

    private void OnStageClick(UiButton button, GListItemData data)
    {
        data.OnChoose = !data.OnChoose;
        // Copied before the callback, which can lead back into Mark through a message and change
        // OnChoose. The callback itself needs the new state, so the flip comes first.
        bool isChosen = data.OnChoose;
        onStageClick(data);
        Choose(isChosen ? button : null);
    }

    /// <summary>
    /// Sets data and look of every row together, which keeps at most one chosen and the two in
    /// step. Null matches no row and so clears them all.
    /// </summary>
    private void Choose(UiButton? button)
    {
        foreach (UiButton row in StageGBtnlist)
        {
            ((GListItemData)row.DataB!).OnChoose = row.IsSelected = row == button;
        }
    }

    private void LoadNewScene(UiButton button, GListItemData data)
    {
        // The touch selected the button, but a motion is opened and not chosen, so the selection
        // is taken back.
        button.IsSelected = false;
        Log.Info($"click ：{data.noun}  {data.ShowName}");
        loadNewScene(data);
    }
}
