/*
 * Lets the teacher tick classes and returns the ticked ones as JSON. Create opens the scene and
 * hands back its task; the function object carries the earlier choice to the panel and the panel's
 * result to the scene. The panel loads the classes from the server and keeps the ticks in the
 * nodes under _root until "back" or "click" finishes the page.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Chooses among the classes that the teacher leads.</summary>
public sealed class ClassPickerFguiScene(JsonArray origData) : PickScene<JsonArray>("ClassPicker")
{
    /// <summary>The classes chosen before.</summary>
    public JsonArray OrigData { get; } = origData;

    /// <summary>None when the teacher left without saving.</summary>
    public static Task<JsonArray?> Create(JsonArray origData) => new ClassPickerFguiScene(origData).Pick();

    protected override BaseSceneFunction MakePage() => new ClassPickerFguiFunction(this);
}

public sealed class ClassPickerFguiFunction(ClassPickerFguiScene scene) : PageFunction(scene, "PublishJob", "classPicker")
{
    public JsonArray OrigData => scene.OrigData;

    public void Finish(JsonArray? classes) => scene.Finish(classes);
}

[CustomGComponent("PublishJob", "classPicker")]
public sealed class ClassPickerFgui : GPanel<ClassPickerFguiFunction>
{
    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly UiComponent _navigation = null!;

    [BindingPath]
    private readonly GDataList _list = null!;

    private QuestionNode _root = new();
    private CardList card = null!;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _topAdapter.Height = TopAdapter.GetHeight();
        card = new CardList(_list, below: 48);
        _list.OnItemRenderer = (_, node, row) =>
        {
            row.Text = ((QuestionNode)node!).Name;
            ((UiButton)row).IsSelected = ((QuestionNode)node).Selected;
        };
        // The tick lives in the node, not in the row, so the list has to be updated for the row to
        // show it.
        _list.OnItemClick = (_, node, _) =>
        {
            ((QuestionNode)node!).Selected = !((QuestionNode)node).Selected;
            _list.Update(_root.Children);
        };
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        // Null stands for leaving without saving; "click" with nothing ticked gives an empty array
        // instead.
        _navigation.On("back", () => BindingFunction.Finish(null));
        // Each node still belongs to the server's answer, and a JsonNode can have only one parent,
        // so adding it without a clone would throw.
        _navigation.On("click", () => BindingFunction.Finish(
            [.. _root.Children.Where(static node => node.Selected).Select(static node => node.Data!.DeepClone())]));
        new ServerContent(this, (done, failed) => HttpTool.HttpGetWithHeaderToken(NewNetInterface.Tarvonic.classList, done, failed), Take).Load();
    }

    private bool Take(JsonNode answer)
    {
        // Matches by id, so a renamed class keeps its tick. A class chosen before that the answer
        // lacks gets no row and drops out of the result.
        HashSet<string> before = [.. BindingFunction.OrigData.Select(static known => known.TextOf("id"))];
        // Starting from a new root keeps a repeated load from doubling the rows.
        _root = new QuestionNode();
        foreach (JsonNode? known in answer.ListOf("createClass"))
        {
            _root.AddChild(known.TextOf("className"), known, before.Contains(known.TextOf("id")));
        }

        _list.Update(_root.Children);
        card.Fit();
        return _root.ChildCount > 0;
    }
}
