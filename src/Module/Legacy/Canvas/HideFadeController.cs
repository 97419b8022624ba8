/*
 * Binds the panel's buttons to operations on the selected parts and keeps the list shown during
 * multi-selection. A press sets the marks, runs the operation through `UIFunction` or
 * `ModelControll`, then stores the marks in `btnStage`, from which `RevertBtnStage` can restore
 * them once. The marks themselves live in the buttons and are read back from there. `ShowMulti`
 * switches the mode: it sets `isMulti`, exchanges the visible parts of the panel and empties the
 * list on leaving. While the mode is on, notices from `EngineMessageManager` add and remove
 * entries through `Follow`.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The desktop's tools for what is selected. A pressed one stays marked until it or another one is pressed.</summary>
public sealed class HideFadeController : Component
{
    /// <summary>
    /// The first children of the panel, which `SetMultiChoosePanel` leaves as they are.
    /// </summary>
    private const int FixedParts = 2;

    /// <summary>
    /// The order matters: `ResetOtherColor` takes the first four and so leaves `sole` marked.
    /// </summary>
    private static readonly string[] operations = ["hide", "hideOther", "fade", "fadeOther", "sole"];

    private readonly Dictionary<string, bool> btnStage = [];
    private readonly List<SceneObject> listContent = [];
    private readonly EngineMessageManager bridge = EngineMessageManager.Instance;
    /// <summary>
    /// The parts and whether each was on when multi-selection opened; read again on closing.
    /// </summary>
    private (SceneObject Part, bool IsOn)[] TempPanelStateArray = [];

    public static HideFadeController? Instance => ScenePlaced.FindQuietly<HideFadeController>();

    public bool isMulti { get; private set; }

    private static UIFunction Canvas => ScenePlaced.Of<UIFunction>();

    private static IEnumerable<string> AllTools => operations.Append("multiChoose");

    private SceneObject MultiListContent => Object.Find(nameof(MultiListContent))!;

    /// <summary>Marks a tool and takes the mark off the others, or off itself. Multi-selection keeps its own.</summary>
    public void CleanOtherColor(string tool)
    {
        // With `hide` marked, pressing `fade` clears all operations and marks `fade`; pressing
        // `fade` again only takes its own mark off.
        bool isOn = !IsMarked(tool);
        if (isOn)
        {
            // `operations` doesn't contain `multiChoose`, which is how that mark survives.
            Mark(operations, false);
        }

        Mark([tool], isOn);
    }

    public void ResetColor() => Mark(AllTools, false);

    public void ResetOtherColor() => Mark(operations[..4], false);

    public void RecordBtnStage()
    {
        btnStage.Clear();
        foreach (string tool in AllTools)
        {
            btnStage[tool] = IsMarked(tool);
        }
    }

    /// <summary>Takes the marks back that were kept last, once.</summary>
    public void RevertBtnStage()
    {
        if (btnStage.Count == 0)
        {
            kelto_log.error_log("error revert btn stage");
            return;
        }

        foreach ((string tool, bool isMarked) in btnStage)
        {
            Mark([tool], isMarked);
        }

        // A second call without a new record in between ends in the error above.
        btnStage.Clear();
    }

    public void OpenOrCloseMultiChoose(bool selectState)
    {
        // Comes first so that `isMulti` already has its new value if the canvas call raises
        // notices: `Follow` then lists them on opening and ignores them on closing.
        ShowMulti(selectState);
        Canvas.OpenMultiChoose(selectState);
    }

    /// <summary>Shows one part of the panel alone, or all that were shown before.</summary>
    public void SetMultiChoosePanel(bool selectState, SceneObject filterObj)
    {
        if (selectState)
        {
            // Has to be taken before the loop changes anything. Each opening needs its closing,
            // since a second opening would store the reduced panel as the state to return to.
            TempPanelStateArray = [.. Object.Children.Skip(FixedParts).Select(part => (part, part.IsOn))];
            foreach ((SceneObject part, _) in TempPanelStateArray)
            {
                part.IsOn = part == filterObj;
            }

            return;
        }

        // Hides the list even if nothing was stored; otherwise the loop below decides its final
        // state.
        filterObj.IsOn = false;
        foreach ((SceneObject part, bool wasOn) in TempPanelStateArray)
        {
            part.IsOn = wasOn;
        }
    }

    public void DestroyMultiList()
    {
        // Entries that are already gone are skipped.
        listContent.ForEach(entry => entry.Alive()?.Destroy());
        listContent.Clear();
    }

    public void Close()
    {
        ResetColor();
        if (isMulti)
        {
            // Goes through the canvas as well, so the mode ends there and not only in this panel.
            OpenOrCloseMultiChoose(false);
        }

        ModelControll.instance?.ResetHideOther();
    }

    /// <summary>A part joins the list of multi-selection or leaves it; its entry lets the part go.</summary>
    public void addOrRemoveModel(string type, JsonObject data)
    {
        string name = data.TextOf("ModelName");
        if (type != nameof(SceneInnerMessage.addMutiChooseElements))
        {
            // On removal the name may hold several, separated by commas: `a,b` takes out two
            // entries. When adding, it is used whole.
            Array.ForEach(name.Split(','), removeElements);
            return;
        }

        // Keeps one entry for each name, although the same part can be announced both by a single
        // notice and by a whole selection.
        if (isMultiContaintElement(name))
        {
            return;
        }

        SceneObject entry = MultiListContent.Find("modelItem")!.Copy(MultiListContent);
        // The part's name replaces `modelItem`; it identifies the entry later and keeps the search
        // for the template from finding a copy.
        entry.Name = name;
        entry.IsOn = true;
        CanvasButton button = entry.Find("Button")!.Get<CanvasButton>()!;
        // The label arrives as hexadecimal text and is decoded for display.
        button.Text = StringUtils.HexStringToString(data.TextOf("Chinese"));
        button.OnClick.Set(() =>
        {
            ModelControll.instance?.ChooseModelByName(name);
            // Does nothing if a notice raised by the call above has already removed the entry.
            removeElements(name);
        });
        listContent.Add(entry);
    }

    public bool isMultiContaintElement(string name) => listContent.Exists(entry => entry.Name == name);

    public void removeElements(string name)
    {
        // An unknown name is ignored, so callers needn't check first.
        if (listContent.Find(entry => entry.Name == name) is { } entry)
        {
            listContent.Remove(entry);
            entry.Destroy();
        }
    }

    /// <summary>What the marked tools did has been taken back.</summary>
    internal void ToggledBack() => Mark(operations, false);

    /// <summary>A command may have begun or ended multi-selection.</summary>
    internal void FollowMode(ModelControll registry)
    {
        // The registry has already changed its mode, so only this panel follows;
        // `Canvas.OpenMultiChoose` is not called again.
        if (registry.is_multi_Mode != isMulti)
        {
            Mark(["multiChoose"], !isMulti);
            ShowMulti(!isMulti);
            List(PartNotice.OfSelection(registry.selection_scene_model_name.Where(part => part.isSeleted).Select(registry.NameOf)));
        }
    }

    protected override void Created()
    {
        InitBtnClick();
        // Paired with `Destroyed`; without the removal there, the manager would go on calling a
        // destroyed panel.
        bridge.Notified += Follow;
    }

    protected override void Destroyed() => bridge.Notified -= Follow;

    protected override void Started() => ModelControll.instance?.ResetHideOther();

    private void InitBtnClick()
    {
        Bind("hide", Canvas.hide);
        Bind("hideOther", Canvas.hideOther);
        Bind("fade", Canvas.fade);
        Bind("fadeOther", Canvas.fadeOther);
        Bind("sole", () => ModelControll.instance?.ISO());
        Button("multiChoose").OnClick.Set(() => // what the others have hidden or faded stays so, and so do their marks
        {
            // The mark is flipped first, because the next line reads the new mode from it.
            Mark(["multiChoose"], !IsMarked("multiChoose"));
            OpenOrCloseMultiChoose(IsMarked("multiChoose"));
            RecordBtnStage();
        });
    }

    private void Bind(string tool, Action operate) => Button(tool).OnClick.Set(() =>
    {
        CleanOtherColor(tool);
        operate();
        // Recorded after the operation, so that marks changed while it ran are in the record too.
        RecordBtnStage();
    });

    /// <summary>What is told to the program around also keeps the list.</summary>
    private void Follow(EngineMessage notice)
    {
        // Outside multi-selection these notices are ignored, as they are when they carry no data.
        if (notice.name is nameof(SceneInnerMessage.addMutiChooseElements) or nameof(SceneInnerMessage.removeMutiChooseElements)
            && isMulti && notice.data is { } data)
        {
            addOrRemoveModel(notice.name, data);
        }
        else if (notice.name == nameof(SceneInnerMessage.choosemodels) && isMulti)
        {
            List(notice.data);
        }
    }

    /// <summary>Parts that were selected before the mode began.</summary>
    private void List(JsonObject? selection)
    {
        // A missing selection or `infos` gives an empty loop, and elements that aren't objects are
        // passed over.
        foreach (JsonObject part in (selection?["infos"] as JsonArray ?? []).OfType<JsonObject>())
        {
            addOrRemoveModel(nameof(SceneInnerMessage.addMutiChooseElements), part);
        }
    }

    private void ShowMulti(bool isOn)
    {
        // The single place where the mode is set, for presses, `Close` and `FollowMode` alike.
        isMulti = isOn;
        SetMultiChoosePanel(isOn, MultiListContent);
        Button("multiChoose").Text = isOn ? "取消多选" : "多选模式";
        if (!isOn)
        {
            DestroyMultiList();
        }
    }

    /// <summary>
    /// The button has to exist in the layout under the tool's name; a missing one throws.
    /// </summary>
    private CanvasButton Button(string tool) => Object.Find(tool)!.Get<CanvasButton>()!;

    /// <summary>
    /// False also when the part shows something other than a `UiButton`.
    /// </summary>
    private bool IsMarked(string tool) => Button(tool).Object.Get<CanvasPart>()!.Shown is UiButton { IsSelected: true };

    private void Mark(IEnumerable<string> tools, bool isMarked)
    {
        foreach (string tool in tools)
        {
            OlderCanvas.Mark(Button(tool), isMarked);
        }
    }
}
