/*
 * Moves one meridian button between three states: Black is hidden, HalfBlue shown and Blue chosen.
 * Each step calls its counterpart in PEWACtrl, ShowJL with CancelJL and ShowSelectJL with
 * CancelSelectJL, so that the controller's counts stay even. The chosen button is kept in the
 * controller's oldSelectJm, and while chosen it also listens for the command to hide or show its
 * covering parts.
 */
namespace Kelto.Module;

/// <summary>The button in the older view, where it drives the controller itself.</summary>
public sealed partial class JLRightMenuUICtrl
{
    /// <summary>Shows and chooses the meridian; a second click hides it.</summary>
    public void ClickControllBtn()
    {
        if (PEWACtrl.instance is not { } controller)
        {
            return;
        }

        if (currentState == JLState.Blue)
        {
            SetBlack();
            return;
        }

        // The order matters: ShowSelectJL first releases the button still held in oldSelectJm,
        // which also takes away the covers tool. Only then may this one enter itself and offer the
        // tool.
        Show();
        controller.ShowSelectJL(num, lineNum);
        SetButtonColor(JLState.Blue);
        controller.oldSelectJm = this;
        FollowCovers(controller, isOffered: yincangzhedang.Length > 0);
    }

    /// <summary>Shows the meridian without choosing it.</summary>
    public void Show()
    {
        // Only a Black button calls ShowJL, so repeated calls don't count the meridian twice.
        if (currentState == JLState.Black)
        {
            PEWACtrl.instance?.ShowJL(num, lineNum);
            SetButtonColor(JLState.HalfBlue);
        }
    }

    /// <summary>Another one is chosen; this one stays shown.</summary>
    public void ChangeHalfBlue(bool isCtrlZheDangYinCang)
    {
        if (PEWACtrl.instance is not { } controller || currentState != JLState.Blue)
        {
            return;
        }

        controller.oldSelectJm = null;
        SetButtonColor(JLState.HalfBlue);
        controller.CancelSelectJL(num, lineNum);
        if (isCtrlZheDangYinCang)
        {
            FollowCovers(controller, isOffered: false);
        }
    }

    public void SetHalfBlue()
    {
        // Ends in HalfBlue from any state: Show lifts a Black button, ChangeHalfBlue lowers a Blue
        // one.
        Show();
        ChangeHalfBlue(true);
    }

    public void SetBlack()
    {
        // A Blue button has to pass through HalfBlue, so that its choice is undone before CancelJL
        // hides the meridian.
        ChangeHalfBlue(true);
        if (currentState == JLState.HalfBlue)
        {
            SetButtonColor(JLState.Black);
            PEWACtrl.instance?.CancelJL(num, lineNum);
        }
    }

    private void FollowCovers(PEWACtrl controller, bool isOffered)
    {
        // Removing first keeps one subscription at most, however often this runs; removing a
        // handler that isn't there does nothing.
        controller.HideZheDangYinCangActions -= HideZheDangYinCang;
        controller.ShowZheDangYinCangActions -= ShowZheDangYinCang;
        if (isOffered)
        {
            controller.HideZheDangYinCangActions += HideZheDangYinCang;
            controller.ShowZheDangYinCangActions += ShowZheDangYinCang;
        }

        controller.ShowTool("ZheDangYinCang", isOffered);
        controller.SetZheDangYinCangBtnState(false);
    }

    private void HideZheDangYinCang() => SetCovers(false);

    private void ShowZheDangYinCang() => SetCovers(true);

    private void SetCovers(bool isShown)
    {
        foreach (string part in yincangzhedang.Split(','))
        {
            // Despite its name, Hidemodel shows the part when given true.
            ModelControll.instance?.Hidemodel(part, isShown);
        }
    }
}
