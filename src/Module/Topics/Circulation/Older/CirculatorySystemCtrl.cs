/*
 * Drives the circulation topic on the instance that LoadTemplate finds. Entering plays the model
 * view from its start, and each switch of the panel calls OnSwitchData, which shows or hides the
 * parts of the matching ConditionsDefined row and then the arrows of the same id.
 */
using System.Globalization;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The circulation in the older view.</summary>
public sealed class CirculatorySystemCtrl : OlderTopicCtrl
{
    public static CirculatorySystemCtrl Instance => World.Current.Single<CirculatorySystemCtrl>();

    public override void Enter()
    {
        CirculatorySystemModelView.Play(LoadTemplate.instance.FindTemplateInstance, fromStart: true);
        base.Enter();
    }

    public override string GetPanelName() => UIManager.IsHorizontal ? "CirculatorySystemPanelH" : "CirculatorySystemPanelV";

    /// <summary>The blood that rests in the heart takes the place of the moving one.</summary>
    public void OnSwitchData(int type, bool isOpen)
    {
        // Choice ids are text in the table, so the number is written culture-free to compare
        // equal.
        string id = type.ToString(CultureInfo.InvariantCulture);
        if (ModelControll.instance is not { } registry
            || ConditionsDefined.GetInstance().list.Find(row => row.choiceid == id) is not { } choice)
        {
            return;
        }

        foreach (string name in choice.modellist)
        {
            if (registry.currentModelData.GetValueOrDefault(name).Alive() is { } part)
            {
                registry.SetModelVisible(part, isOpen);
            }
            else
            {
                // A missing or vanished part is only logged, so the rest of the choice still
                // switches.
                kelto_log.error_log(name + "->未加载");
            }
        }

        CirculatorySystemModelView.ShowArrows(LoadTemplate.instance.FindTemplateInstance, id, isOpen);
        if (type == CirculatorySystemEnum.XYXH3)
        {
            registry.ApplyOnModels(CirculatorySystemEnum.HeartBlood, part => registry.SetSingleModelVisible(part, !isOpen));
        }
    }
}
