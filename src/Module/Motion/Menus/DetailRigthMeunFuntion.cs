/*
 * Fills the tree of MotionTreeMenu for one stage of a motion: teaching, working muscles, systems
 * and, if there are groups for them, dyes. The lists come from the AnimationModelView and are
 * empty for a view of another type. A muscle group fills the pop-out list, where a tap sends the
 * muscle's name to the other functions; a dye row colours the models of its group. Teaching is
 * added first because the base class takes the first folder for it.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The tools beside a motion of a stage: pens, the muscles at work, systems and dyes.</summary>
public class DetailRigthMeunFuntion(BaseModelView view, FunctionID fid, bool active) : MotionTreeMenu(view, fid, active)
{
    /// <summary>Longer lists of muscles scroll.</summary>
    private const float Highest = 700;

    /// <summary>
    /// The group whose dye is on the body, or null; the dye rows compare themselves with it to show
    /// their frame.
    /// </summary>
    private KeltoAnimDyeMenuDefinition? dyed;

    protected override List<KeltoRightMenuDefinition> RightMenuDefinitions => Motion?.GetRightMenuDataList() ?? [];

    private AnimationModelView? Motion => ModelView as AnimationModelView;

    private List<KeltoAnimDyeMenuDefinition> AnimDyeMenuDefinitions => Motion?.GetDyeMenuDataList() ?? [];

    protected override void AddFolders()
    {
        AddTeaching();
        UiTreeNode working = AddFolder(new MotionMenuRow("工作肌", "ui://ma7e3e1slje46d") { OpenName = "关闭列表", OpenIcon = "ui://ma7e3e1slje46e" });
        AnimDyeMenuDefinitions.ForEach(group => AddRow(working, new MotionMenuRow(group.DyeName, group.IconUrl, () => ShowMuscles(group))));
        AddSystems(isOpen: false);
        if (AnimDyeMenuDefinitions.Count > 0)
        {
            UiTreeNode dyes = AddFolder(new MotionMenuRow("染色", "ui://ma7e3e1slje46f"));
            AnimDyeMenuDefinitions.ForEach(group => AddRow(dyes, new MotionMenuRow(group.DyeName, group.IconUrl, () => Dye(group)) { IsOn = () => dyed == group }));
        }
    }

    /// <summary>One group at a time; the same one again goes back to its own colours.</summary>
    private void Dye(KeltoAnimDyeMenuDefinition group)
    {
        // The old dye goes before the new one is put on; in the other order, models that belong to
        // both groups would lose the new colour.
        if (dyed is not null)
        {
            Body.SetModelsDye(dyed.ModelNameList, "");
        }

        dyed = group == dyed ? null : group;
        if (dyed is not null)
        {
            Body.SetModelsDye(dyed.ModelNameList, dyed.DyeModelMatSuffix);
        }
    }

    private void ShowMuscles(KeltoAnimDyeMenuDefinition group)
    {
        var list = (UiList)((UiComponent)Page.GetChild("n50")!).GetChild("n51")!;
        list.RemoveChildrenToPool();
        foreach ((string name, SubmodelDefinition muscle) in AnimationModelView.GetModelDicByModelList(group) ?? [])
        {
            UiObject row = list.AddItemFromPool("ui://ma7e3e1sudq42i")!;
            row.Text = muscle.sm_ch_name;
            row.OnClick.Set(() =>
            {
                SendMessageInModelView(FunctionID.All_Exclude_Myself, SceneMessageCMD.ModelClick, name);
                CloseAll();
            });
        }

        // Fitted to its rows first and capped afterwards: 900 becomes 700, while 300 stays. The
        // parent then leaves the list's top offset free above and below it.
        list.ResizeToFit();
        list.Height = Math.Min(list.Height, Highest);
        list.Parent!.Height = list.Height + (2 * list.Y);
        TogglePopOut();
        RightMenu.ChangeColor();
    }
}
