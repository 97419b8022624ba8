/*
 * Turns selection messages into the detail panel of one part. A selection is reduced to its first
 * name and looked up; a cancelled or unknown selection resets the panel, and other messages go to
 * the base class.
 */
namespace Kelto.Module;

/// <summary>Tells about a tapped vessel or part of the heart.</summary>
public sealed class CirculatoryModelMessageFunction(BaseModelView view, FunctionID fid, bool active)
    : BaseModelMessageUIFunction(view, fid, active)
{
    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (cmd is SceneMessageCMD.SimpleSelectModelRMUpdate or SceneMessageCMD.SingleSelectModelRMUpdate)
        {
            OnModelClicked(para is null ? null : SelectedParts.NamesOf(para).FirstOrDefault());
        }
        else if (cmd == SceneMessageCMD.CancelSelect)
        {
            ResetAction?.Invoke();
        }
        else
        {
            base.ReceiveMessage(source, cmd, para);
        }
    }

    private void OnModelClicked(string? name)
    {
        // The circulatory table has precedence; the general table of parts is asked only when that
        // one has no entry.
        SubmodelDefinition? part = string.IsNullOrEmpty(name) ? null
            : CirculatorySystemV2Defined.GetInstance().Describe(name) ?? SubmodelDefined.GetInstance().GetDefByName(name);
        if (part is null)
        {
            // An empty selection is normal and resets silently; only a name found in neither table
            // is logged.
            if (!string.IsNullOrEmpty(name))
            {
                kelto_log.LogWarning(name + "YM_未配置");
            }

            ResetAction?.Invoke();
            return;
        }

        ModelDetailData detail = CreateParentMenuInfo(part.sm_ch_name, part.sm_en_name, part.sm_description);
        detail.operaMenuMode = OperaMenuModeChange.Null;
        Show(detail);
    }
}
