/*
 * Shows the texts of structures in one of two modes: simple holds the text of the tapped one,
 * multi lists all rows of the view. UiInstance makes the panel and UiInstanceAfter fills it. A tap
 * on a row goes through Choose, which marks it and tells the model; a choice on the model arrives
 * in ReceiveMessage and, in multi mode, finds its row by colour key and takes the same path. Row
 * positions equal positions in BZJGXTList, and everything that chooses relies on that.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// What is told of structures on bones and skin: the text of the one that was tapped, or all of one bone to choose from.
/// List and model choose for each other.
/// </summary>
public class BZJGMenuFunction : BaseModelFunction
{
    private const string ChosenBefore = "chooseBZJGData";
    private const float TextMargin = 70;
    private const float LeastHeight = 200;

    private readonly BzjgXtModelView? currentModelView;
    /// <summary>
    /// Colour key left by the scene before, such as "10,20,30"; null if there was none.
    /// </summary>
    private readonly string? currentChooseRgb;
    private UIGcomponentAgent? CurrentGcomponent;
    private bool isHorizontal;

    public BZJGMenuFunction(BaseModelView modelView, FunctionID functionId, bool defaultEventActive)
        : base(modelView, functionId, defaultEventActive)
    {
        currentModelView = modelView as BzjgXtModelView;
        // The list is the view's own, not a copy. With another kind of view it stays empty and
        // nothing is chosen beforehand.
        if (currentModelView is not null)
        {
            BZJGXTList = currentModelView._bzjgxtList;
            currentChooseRgb = modelView.GetPreScenePara(ChosenBefore) as string;
        }
    }

    /// <summary>
    /// The numbers go to the panel's controller as its page, simple 0 and multi 1, so their order
    /// must fit the panel.
    /// </summary>
    public enum MessageMode
    {
        simple,
        multi,
    }

    /// <summary>Set by the scene before the panel is made.</summary>
    public MessageMode currentMessageMode { get; set; } = MessageMode.multi;

    public List<BZJGXT> BZJGXTList { get; } = [];

    /// <summary>
    /// Usable once UiInstance has made the panel; before that it fails on null.
    /// </summary>
    private UiComponent Page => CurrentGcomponent!.TargetPanel;

    private UiList BZJGXTUIList => (UiList)Page.GetChild("list")!;

    private bool IsSimple => currentMessageMode == MessageMode.simple;

    public override void UiInstance(bool isHorizontal)
    {
        this.isHorizontal = isHorizontal;
        CurrentGcomponent = UiManager.CreateGcomponentAgent(
            this, World.Current.Settings.GetInt("GuanHuai") == 1 ? "GH_firstPage" : "firstPage", isHorizontal ? "JGList_H" : "JGList", false,
            isHorizontal ? UIDisplayArea.Left : UIDisplayArea.Bottom, 30, isHorizontal ? AnchorPoint.Null : AnchorPoint.Low_Left);
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        Page.SetControllerIndex("MessageMode", (int)currentMessageMode);
        // Old rows have to go first, or the positions taken in AddRow would no longer match
        // BZJGXTList.
        BZJGXTUIList.RemoveChildrenToPool();
        Page.GetChild("close")!.OnClick.Set(Leave);
        if (!IsSimple)
        {
            BZJGXTList.ForEach(AddRow);
            UiDisplay(true);
            // The choice from the scene before counts for the first build. When the panel is
            // rebuilt while running, PrepareNewForm restores the current row instead.
            if (State != FunctionState.Run)
            {
                ChooseBZJGList(currentChooseRgb);
            }
        }
    }

    public override Action? PrepareNewForm()
    {
        (int chosen, string text) = (BZJGXTUIList.SelectedIndex, Page.GetChild("simpleText")!.Text ?? "");
        // Row and text were read from the old panel above; Page is evaluated anew in here and so
        // means the new one. Mark is used rather than Choose, so the model is not told again.
        return () =>
        {
            Page.GetChild("simpleText")!.Text = text;
            if (!IsSimple && chosen >= 0)
            {
                Mark(chosen);
                BZJGXTUIList.ScrollToView(chosen);
            }
        };
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    public void ShowSimpleMessage(string text)
    {
        Page.GetChild("simpleText")!.Text = text;
        UiDisplay(true);
    }

    /// <summary>Chooses the structure with this colour key, as a tap on its row does.</summary>
    public void ChooseBZJGList(string? rgb)
    {
        // Needs at least three parts and ignores further ones. They are compared as text, so "10,
        // 20,30" with its space does not match "10,20,30".
        if (rgb?.Split(',') is not [var r, var g, var b, ..])
        {
            return;
        }

        int at = BZJGXTList.FindIndex(row => (row.r, row.g, row.b) == (r, g, b));
        if (at >= 0)
        {
            Choose(at);
            BZJGXTUIList.ScrollToView(at);
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.BzJgSelect when para is KevrBzjg row:
                Take(row.sm_ch_name, row.description, $"{row.r},{row.g},{row.b}");
                break;
            case SceneMessageCMD.BzJgSelect when para is kevr_bzjg row:
                Take(row.sm_ch_name, row.description, $"{row.r},{row.g},{row.b}");
                break;
            // The list mode ignores both commands. An upright simple panel stays open on Reset and
            // closes on CancelSelect.
            case SceneMessageCMD.CancelSelect when IsSimple:
            case SceneMessageCMD.Reset when IsSimple && isHorizontal:
                UiDisplay(false);
                break;
        }
    }

    private void Take(string name, string description, string rgb)
    {
        if (IsSimple)
        {
            ShowSimpleMessage($"{name}:{description}");
        }
        else
        {
            ChooseBZJGList(rgb);
        }
    }

    private void AddRow(BZJGXT structure)
    {
        var row = (UiButton)BZJGXTUIList.AddItemFromPool()!;
        row.Name = structure.id;
        row.Data = structure;
        // Position of the row just added, 2 for the third; the click handler keeps it.
        int at = BZJGXTUIList.ChildCount - 1;
        row.OnClick.Set(() => Choose(at));
        if (isHorizontal)
        {
            UiObject picture = row.GetChild("ImageText")!;
            (picture.Icon, picture.Text) = (structure.img_url, structure.sm_ch_name);
            row.GetChild("text")!.Text = structure.description;
            return;
        }

        row.Icon = structure.img_url;
        row.Text = $"[size=44][b]{structure.sm_ch_name}[/b][/size]\n{structure.description}";
        // Measured after the text is set, since the title grows with it. A title of 100 gives 170
        // and is raised to 200; one of 180 gives 250.
        row.Height = MathF.Max(LeastHeight, row.GetChild("title")!.Height + TextMargin);
    }

    /// <summary>Marks the row alone and shows its structure on the model.</summary>
    private void Choose(int at)
    {
        Mark(at);
        SendMessageInModelView(FunctionID.ModelView_Anatomy, SceneMessageCMD.BzjgSelectByUi, BZJGXTList[at]);
    }

    private void Mark(int at)
    {
        BZJGXTUIList.SelectedIndex = at;
        // In the wide layout the picture button of each row carries its own selected look, so all
        // are set and the former one is cleared. Upright, the loop does not run.
        for (int i = 0; isHorizontal && i < BZJGXTUIList.ChildCount; i++)
        {
            ((UiButton)((UiComponent)BZJGXTUIList.GetChildAt(i)).GetChild("ImageText")!).IsSelected = i == at;
        }
    }

    private void Leave()
    {
        // Closing the list leaves the whole scene; closing the simple text hides the panel and
        // cancels the selection on the model.
        if (!IsSimple)
        {
            SceneManagement.instance.RemoveScene();
            return;
        }

        UiDisplay(false);
        SendMessageInModelView(ModelView.Id, SceneMessageCMD.CancelSelect, null);
    }
}
