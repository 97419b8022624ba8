/*
 * Keeps the pooled meridian buttons and the list of their controllers in step: InitRMPic adds to
 * both and ClearRm empties both, so a controller's num stays its index in jlRightMenuList.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Holds the buttons of the meridians in the order in which they were made.</summary>
public sealed partial class PEWAUICtrl : Component
{
    public List<JLRightMenuUICtrl> jlRightMenuList { get; } = [];

    /// <summary>Carries the buttons.</summary>
    public SceneObject rightMenuParent => Object.Find("Group/Column/Meridians")!;

    private UiList Buttons => rightMenuParent.Shown<UiList>()!;

    /// <summary>
    /// Switches the parent of the button list, so whatever else stands under that parent goes with
    /// it.
    /// </summary>
    public void SetShown(bool isShown) => rightMenuParent.Parent!.IsOn = isShown;

    public void ClearRm()
    {
        Buttons.Empty();
        jlRightMenuList.Clear();
    }

    /// <summary>
    /// The parameter num becomes lineNum, while the controller's own num is the count before
    /// adding: the third button after ClearRm gets num 2, whatever was passed.
    /// </summary>
    public JLRightMenuUICtrl InitRMPic(int num, string JlNo, string jlName, string neibuxunxing, string yincangzhedang)
    {
        var button = (UiButton)Buttons.AddItemFromPool()!;
        button.Text = jlName;
        var made = new JLRightMenuUICtrl(button)
        {
            num = jlRightMenuList.Count,
            lineNum = num,
            lineName = JlNo,
            neibuxunxingData = neibuxunxing,
            yincangzhedang = yincangzhedang,
        };
        made.SetButtonColor(JLState.Black);
        jlRightMenuList.Add(made);
        return made;
    }

    public void ScrollToFirst() => Buttons.ScrollPane?.SetPosition(default, animated: false);
}
