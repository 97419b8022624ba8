/*
 * Lists groups in a folding list, each with a head and one row for each entry. The answer's "list"
 * becomes record groups; the folding list renders heads through ShowGroup and entries through the
 * inline renderer. Taps either fold a group or go on to GotoModelScene. The page keeps no open
 * state of its own but leaves that to the folding list.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Groups with their entries, folded at first. A group that is itself a model opens by its name and folds by its arrow.</summary>
[CustomGComponent("Chapter", "Chapter6V")]
public sealed class AcuMenuSceneFgui : GPanel<AcuMenuFunction>
{
    [BindingPath]
    private readonly TopBar _topBar = null!;

    [BindingPath]
    private readonly GDataList _groupList = null!;

    private FoldingList folding = null!;

    public override void DoTopAdapter(float height) => _topBar.DoTopAdapter(height);

    public void SetGroupListExtendAndContract(bool isExtend)
    {
        folding.SetAll(isExtend);
        kelto_log.kelto_write_log(isExtend ? "展开手风琴" : "收起手风琴");
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        folding = new FoldingList(_groupList, "ui://Chapter/AcuGroup", "ui://Chapter/AcuEntry", perRow: 1)
        {
            ShowHead = ShowGroup,
            ShowItems = (row, group, items) =>
            {
                // With perRow at 1 a row holds a single entry, so index 0 is all there is to show;
                // a larger perRow would need more than this.
                row.Text = items[0].TextOf("name");
                row.OnClick.Set(() => BindingFunction.GotoModelScene(group.Head, items[0]));
            },
        };
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _topBar.Title = BindingFunction.PageName;
        _topBar.OnBackClick.Set(BindingFunction.ExitScene);
        new ServerContent(this, BindingFunction.RequestModelLibData, answer =>
        {
            // Elements that are not objects are dropped, among the groups as well as among their
            // children, so the renderers get only objects.
            RecordGroup[] groups = [.. answer.ListOf("list").OfType<JsonObject>()
                .Select(group => new RecordGroup(group, [.. group.ListOf("children").OfType<JsonObject>()]))];
            folding.Update(groups, folding.IsOpen);
            return groups.Length > 0;
        }).Load();
    }

    private void ShowGroup(UiComponent row, RecordGroup group, bool isOpen)
    {
        bool isModel = group.Head.TextOf("type") == "view";
        row.Text = group.Head.TextOf("name");
        row.Icon = group.Head.TextOf("icon");
        row.GetChild("count")!.Text = group.Items.Count > 0 ? group.Items.Count.ToString() : "";
        row.SetControllerIndex("open", isOpen ? 1 : 0);
        // 0 is a plain group, 1 a model without entries, 2 a model with entries: type "view" with
        // 12 children gives 2, with none 1.
        row.SetControllerIndex("kind", !isModel ? 0 : group.Items.Count == 0 ? 1 : 2);
        row.GetChild("extend")!.OnClick.Set(context =>
        {
            // Otherwise the tap would also reach the row's handler, which opens a model or, for a
            // plain group, toggles again and undoes the fold.
            context.StopPropagation();
            folding.Toggle(group);
        });
        row.OnClick.Set(() =>
        {
            if (isModel)
            {
                // No group is passed, as a head of type "view" is opened by its own number.
                BindingFunction.GotoModelScene(null, group.Head);
            }
            else
            {
                folding.Toggle(group);
            }
        });
    }
}
