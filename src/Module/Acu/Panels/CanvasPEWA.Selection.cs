/*
 * Ties the meridian buttons to the choice kept in AcuMenuChoice. A click, or Touch for callers
 * that know a line by a number or body part, ends in Click, which taps the row and then repaints
 * the whole column from the statuses of that choice. Buttons and rows of the current group are
 * matched by id, so a button whose row isn't in that group does nothing when clicked.
 */
namespace Kelto.Module;

/// <summary>Choosing a meridian; the view decides, and the buttons show it.</summary>
public sealed partial class CanvasPEWA
{
    private AcuMenuChoice? choice;

    /// <summary>Chooses a line by its number or by the part of the body that it is.</summary>
    /// <returns>Whether a button stands for it.</returns>
    public bool Touch(string line)
    {
        if (Buttons.Find(button => RowOf(button) is { } row && (row.JlNo == line || row.Luomai == line || row.Jingbie == line || row.Pibu == line)) is not { } found)
        {
            return false;
        }

        // A line already chosen isn't tapped again; the method still returns true, since a button
        // was found.
        if (choice?.StatusOf(RowOf(found)!) != ACUStatus.Selelct)
        {
            Click(found);
        }

        return true;
    }

    private void Click(JLRightMenuUICtrl button)
    {
        if (acuModelView is not { } view || RowOf(button) is not { } row)
        {
            return;
        }

        if (view.Scene.tempNoun is { } noun)
        {
            ALiLogDefined.Instance.SendALiLog(noun.sceneType, $"{noun.nounName}-右侧菜单-{button.Caption}", noun.nounNo, Text(button.lineNum));
        }

        kelto_log.kelto_write_log("点击了右侧圆圈按钮");
        choice?.Tap(row);
        RefreshRMMenuStatus();
    }

    private KeltoAcuJlBuweiDefinition? RowOf(JLRightMenuUICtrl button) =>
        acuModelView?.LineManager.currentAcuGroup.Find(row => row.JlId == button.lineNum + 1);

    private void RefreshRMMenuStatus()
    {
        foreach (JLRightMenuUICtrl button in Buttons)
        {
            // Without a row or one of these statuses the button keeps its present colour.
            button.SetButtonColor((RowOf(button) is { } row ? choice?.StatusOf(row) : null) switch
            {
                ACUStatus.Selelct => JLState.Blue,
                ACUStatus.Show => JLState.HalfBlue,
                ACUStatus.Hide => JLState.Black,
                _ => button.currentState,
            });
        }
    }
}
