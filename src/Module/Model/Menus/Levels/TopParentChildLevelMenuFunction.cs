using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The path of groups above the selected part, from the outermost to the part itself. A touch on a group
/// selects all of it.
/// </summary>
public sealed class TopParentChildLevelMenuFunction(BaseModelView view, FunctionID fid, bool active)
    : BaseModelFunction(view, fid, active)
{
    private const string PackageName = "TopParentChildLevelMenu";
    private const string RowButton = "ui://cwa33lx4q7uwd";
    private const string ColumnButton = "ui://cwa33lx4u3rqc";
    private const float RoomForUndo = 240;

    /// <summary>For the information panel at the left of a wide window, and as much at the right, as the path stands in the middle.</summary>
    private const float RoomForPanel = 1264;

    /// <summary>Of the first, a middle and the last button.</summary>
    private static readonly string[] BackIconURL = ["ui://cwa33lx4gh9i8", "ui://cwa33lx4gh9i9", "ui://cwa33lx4gh9i7"];

    /// <summary>Of the first one in view where others stand before it.</summary>
    private const string MoreIcon = "ui://cwa33lx4gh9ia";

    private readonly List<UiButton> LevelButtonList = [];
    private UIGcomponentAgent? CurrentGcomponent;
    private UiList? glist;
    private List<ResModelParentDefinition> path = [];
    private string SubModelName = "";
    private float widest;

    public override void UiInstance(bool isHorizontal)
    {
        CurrentGcomponent = UiManager.CreateGcomponentAgent(
            this, PackageName, isHorizontal ? "TopParentChildLevelMenu_H" : "TopParentChildLevelMenu_V",
            false, UIDisplayArea.Top, 10, isHorizontal ? AnchorPoint.Null : AnchorPoint.Top);
        glist = (UiList)CurrentGcomponent.TargetPanel.GetChild("n1")!;
        UiComponent page = CurrentGcomponent.TargetPanel;
        widest = (page.Width / page.Scale.X) - (isHorizontal ? RoomForPanel : RoomForUndo);
        CurrentGcomponent.ChangeColor();
        MultiLanguageSystem.Instance.AddUpdateListener(BuildButtons);
    }

    public override void UiDispose() => MultiLanguageSystem.Instance.RemoveUpdateListener(BuildButtons);

    public override Action? PrepareNewForm()
    {
        int chosen = LevelButtonList.FindIndex(static button => button.IsSelected);
        return () =>
        {
            BuildButtons();
            Mark(path.ElementAtOrDefault(chosen));
        };
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.CancelSelect or SceneMessageCMD.Reset:
                path = [];
                BuildButtons();
                UiDisplay(false);
                break;
            case SceneMessageCMD.TopParentMenuUpdate when para is string name:
                ShowPathOf(name);
                UiDisplay(true);
                break;
            case SceneMessageCMD.RecoveryParentModelsMenu when para is ModelsSelectBackEvent before:
                Recover(before);
                break;
        }
    }

    /// <summary>The part's groups, the outermost first; a group that comes again ends the chain.</summary>
    internal static List<ResModelParentDefinition> FindPath(string name)
    {
        SubmodelDefinition? part = SubmodelDefined.GetInstance().GetDefByName(name);
        if (part is null || string.IsNullOrEmpty(part.layer_parent_name))
        {
            kelto_log.error_log("Parent child data not found！！");
            return [];
        }

        List<ResModelParentDefinition> chain = [AsEntry(part)];
        var passed = new HashSet<string>();
        string above = part.layer_parent_name;
        while (passed.Add(above)
            && ResModelParentDefined.GetInstance().GetDefinitionByName(above) is { } group
            && !string.IsNullOrWhiteSpace(group.name))
        {
            chain.Insert(0, group);
            above = group.parent_name;
        }

        return chain;
    }

    private static ResModelParentDefinition AsEntry(SubmodelDefinition part) => new()
    {
        name = part.sm_name,
        ch_name = part.sm_ch_name,
        en_name = part.sm_en_name,
        description = part.sm_description,
        load_model_list = part.sm_name,
    };

    private void ShowPathOf(string? name)
    {
        path = string.IsNullOrWhiteSpace(name) ? [] : FindPath(ModelView.GetModelNameNoPrefix(name));
        SubModelName = name ?? "";
        BuildButtons();
    }

    private void BuildButtons()
    {
        LevelButtonList.Clear();
        glist!.RemoveChildrenToPool();
        for (int i = 0; i < path.Count; i++)
        {
            ResModelParentDefinition entry = path[i];
            var button = (UiButton)glist.AddItemFromPool(UiManager.IsHorizontal ? RowButton : ColumnButton)!;
            button.WidthRule = UiSizing.Fit;
            button.Data = "GP:Normal-Select";
            button.Text = MultiLanguageSystem.Instance.Choose(entry.ch_name, EnglishName.AsTitle(entry.en_name));
            button.Icon = BackIconURL[i == 0 ? 0 : i == path.Count - 1 ? 2 : 1];
            button.DataB = entry.name;
            button.OnClick.Set(() => Choose(entry));
            LevelButtonList.Add(button);
        }

        Mark(path.LastOrDefault());
        Fit();
        CurrentGcomponent!.ChangeColor();
    }

    /// <summary>The strip is as wide as its steps; of a longer path the last whole ones are in view, and it scrolls to the others.</summary>
    private void Fit()
    {
        float middle = glist!.X + (glist.Width / 2);
        glist.IsVisible = path.Count > 0;
        glist.ResizeToFit();
        float whole = glist.Width;
        if (whole > widest)
        {
            UiButton first = LevelButtonList.Find(step => whole - step.X <= widest) ?? LevelButtonList[^1];
            first.Icon = MoreIcon;
            if (whole - first.X > widest)
            {
                first.WidthRule = UiSizing.Fixed; // a name that is too long even alone gives way
                first.Width -= whole - first.X - widest;
            }

            glist.Width = Math.Min(whole - first.X, widest);
        }

        if (UiManager.IsHorizontal)
        {
            glist.X = middle - (glist.Width / 2);
        }

        glist.ScrollPane?.ScrollRight();
    }

    private void Mark(ResModelParentDefinition? chosen)
    {
        for (int i = 0; i < LevelButtonList.Count; i++)
        {
            bool isChosen = path[i] == chosen;
            LevelButtonList[i].IsSelected = isChosen;
            CurrentGcomponent!.SetButtonColor(LevelButtonList[i], isChosen ? ButtonSate.Select : ButtonSate.Normal);
        }
    }

    private void Choose(ResModelParentDefinition entry)
    {
        EngineMessageManager.SendMessageToRn(BuryKey.num_engine_fuziji);
        Mark(entry);
        if (entry != path[^1])
        {
            SendMessageInModelView(FunctionID.ModelMessage, SceneMessageCMD.ParentMenuSelect, entry);
        }

        List<string> parts = [.. entry.load_model_list.Split(',')];
        SendMessageInModelView(
            ModelView.Id, SceneMessageCMD.ParentMenuSelect, new ModelsSelectBackEvent(entry.ch_name, SubModelName, parts));
    }

    private void Recover(ModelsSelectBackEvent before)
    {
        ShowPathOf(before.CurrentModelName);
        ResModelParentDefinition? entry = path.Find(known => known.ch_name == before.ParentModelName);
        Mark(entry);
        SendMessageInModelView(FunctionID.ModelMessage, SceneMessageCMD.ParentMenuSelect, entry);
        UiDisplay(true);
    }
}
