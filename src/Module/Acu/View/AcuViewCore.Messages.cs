/*
 * Answers messages in two stages: Takes looks at them before the view and can end their handling,
 * and ReceiveMessage acts after the view. Choices go to LineManager, GDManager or BJDManager, and
 * the right menu is then refreshed from the new state. Undo and redo pass through Replay, which
 * accepts only recorded clicks on points, measures and landmarks.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What panels, lists and taps ask of the view.</summary>
public partial class AcuViewCore
{
    private const string PointRecord = "ACUPointClick";
    private const string Shorts = "PF_PEWA_ZheDang";

    /// <summary>Before the view's own handling.</summary>
    /// <returns>True when nothing is left for the view.</returns>
    public bool Takes(SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.CancelSelect:
                // With anatomy off the message ends here; with it on, the view cancels its own
                // selection.
                return !AnatomyFlag;
            case SceneMessageCMD.UnDo when para is EventRecord step:
                record = step;
                Replay(step, Undo);
                // The view still gets an undo after the replay, whereas a redo that was replayed
                // ends here.
                return false;
            case SceneMessageCMD.ReDo when para is EventRecord step:
                record = step;
                // The record's type tells which message the redo repeats. Replay has turned other
                // types away before this runs, so the last arm is reached only for
                // "ACUPointClick".
                return Replay(step, back => Redo(back, step.type switch
                {
                    GDFCManager.GDFCClickString => SceneMessageCMD.GDFCSelect,
                    JLBJDManager.JLBJClickString => SceneMessageCMD.AcuBJDSelect,
                    _ => SceneMessageCMD.AcuQiuSelect,
                }));
            default:
                return false;
        }
    }

    /// <summary>After the view's own handling.</summary>
    public virtual void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.SearchACU when para is string name:
                // A blank search is dropped. Otherwise the view sends itself a point choice with
                // the search menu as source, which leads to the search cases in ChoosePoint.
                if (!StringUtils.isNull(name.Trim()))
                {
                    View.SendMessageInModelView(FunctionID.AcuSearchMenu, View.Id, SceneMessageCMD.AcuQiuSelect, name);
                }

                break;
            case SceneMessageCMD.AcuQiuSelect when para is string name:
                ChoosePoint(source, name);
                break;
            case SceneMessageCMD.AcuLineSelect:
                UpdateACURightMenu();
                break;
            case SceneMessageCMD.AcuPaiSelect when para is SceneObject plate:
                LineManager.ACUPaiClick(plate);
                UpdateACURightMenu();
                break;
            case SceneMessageCMD.GDFCSelect when para is SceneObject mark:
                // The manager is null until measures have been asked for, and a click before that
                // only refreshes the menu.
                GDManager?.GDClick(mark.Name);
                UpdateACURightMenu();
                break;
            case SceneMessageCMD.AcuBJDSelect when para is SceneObject mark:
                BJDManager?.JLBZClick(mark.Name);
                UpdateACURightMenu();
                break;
            case SceneMessageCMD.SetAcu3DRightMenuState:
                SwitchMode(para);
                break;
            case SceneMessageCMD.ShowPouMian or SceneMessageCMD.ClosePouMian:
                ShowSection(cmd == SceneMessageCMD.ShowPouMian);
                break;
            case SceneMessageCMD.HideModelsInView:
                // A payload that is not a list of names counts as an empty list.
                LineManager.UpdateYinCangModelsByHideModelsInView(para as List<string> ?? []);
                break;
            case SceneMessageCMD.DisplayModelsInViewWithOutChange:
                LineManager.UpdateYinCangModelsByDisplayModels(para as List<string> ?? []);
                break;
            case SceneMessageCMD.SetOrganActive when para is bool isShown:
                // Stored first, because ShowOrgans reads it.
                IsShowOrgan = isShown;
                LineManager.SetOrganListTrans(LineManager.NeiBuXunxingDisplaying);
                ShowOrgans();
                break;
        }
    }

    /// <summary>The shorts make way for the genital parts.</summary>
    internal void KeepShortsOff()
    {
        // Only hides; bringing the shorts back is left to ShowOrgans.
        if (IsShowOrgan)
        {
            View.SetModelsVisible([Shorts], false);
        }
    }

    /// <summary>Points are chosen in lists, by the search and on the body; others only tell of a choice.</summary>
    protected virtual void ChoosePoint(FunctionID source, string name)
    {
        switch (source)
        {
            case FunctionID.AcuQiuRightMenu:
                LineManager.SetACUPointStatus(name, ACUStatus.Selelct, ACULineManager.NoLine, true, AcuLineOutlineState.None);
                break;
            // This guarded case must stand before the general search case, which would otherwise
            // take it. It returns at once because ShowNeedleIn refreshes the menu itself.
            case FunctionID.AcuSearchMenu when SceneType == CutAnatomy:
                ShowNeedleIn(name);
                return;
            case FunctionID.AcuSearchMenu or FunctionID.ModelClick:
                LineManager.ACUPointClick(name, source == FunctionID.AcuSearchMenu);
                break;
            default:
                return;
        }

        UpdateACURightMenu();
    }

    private void ShowOrgans()
    {
        View.SetModelsVisible(OrganList, IsShowOrgan);
        // The shorts appear only when both the organs and YinCangZheDangDisplaying are off; either
        // one keeps them hidden.
        View.SetModelsVisible([Shorts], !IsShowOrgan && !LineManager.YinCangZheDangDisplaying);
    }

    private void ShowNeedleIn(string name)
    {
        // The order matters: the old selection goes first, then only bones and muscles are shown,
        // and then the right menu is told what is displayed now. MoveFromToZhen comes last because
        // it acts on currentSelectInfo after the click on the point; without one it is skipped.
        Tell(FunctionID.All, SceneMessageCMD.CancelSelect, null);
        AcuFirstInitModelState();
        Tell(FunctionID.RightMenu, SceneMessageCMD.RefreshRightMenuByModelNames, View.GetDisplayModelList());
        LineManager.ACUPointClick(name, true);
        UpdateACURightMenu();
        LineManager.currentSelectInfo?.MoveFromToZhen();
    }

    /// <summary>
    /// Returns false without calling the action when the step is of another type or carries other
    /// data, so the caller can leave it to the view.
    /// </summary>
    private bool Replay(EventRecord step, Action<KeltoSelectClickBackEvent> replay)
    {
        if (step.type is not (PointRecord or GDFCManager.GDFCClickString or JLBJDManager.JLBJClickString)
            || step.data is not KeltoSelectClickBackEvent back)
        {
            return false;
        }

        replay(back);
        UpdateACURightMenu();
        return true;
    }

    /// <summary>The wish comes as an object or as its text.</summary>
    private void SwitchMode(object? wish)
    {
        // A state that does not parse as a boolean leaves the mode as it is; "true" leads to
        // anatomy and "false" to the points.
        if (!bool.TryParse((wish as JsonNode ?? Json.Read(wish as string)).TextOf("state"), out bool isAnatomy))
        {
            return;
        }

        if (isAnatomy)
        {
            ChangeToAnatomyState();
        }
        else
        {
            ChangeToACUState();
        }
    }

    /// <summary>The model makes room for a section.</summary>
    private void ShowSection(bool isShown)
    {
        if (View.ModelOperatorHandle?.newSceneObject.Place is not { } node)
        {
            return;
        }

        // The test for zero protects the saved scale when a section is shown twice. With scale 2,
        // the first call saves 2 and sets 0, the second is skipped, and closing restores 2;
        // without the test it would restore 0.
        if (isShown && node.LocalScale != Vector3.Zero)
        {
            (poumianTempScale, node.LocalScale) = (node.LocalScale, Vector3.Zero);
        }
        else if (!isShown)
        {
            node.LocalScale = poumianTempScale;
        }
    }
}
