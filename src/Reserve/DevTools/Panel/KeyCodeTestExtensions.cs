using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Further things to try from a panel of buttons.</summary>
public static class KeyCodeTestExtensions
{
    /// <summary>Any member with bookmarks of an older edition.</summary>
    private const string Member = "1";

    public static void TestConvertMark(this KeyCodeTestOpera tests) => MarkConvertController.Instance.GetUserBookMarksAndConvert(Member);

    /// <summary>The joints of the ultrasound, in the window's form.</summary>
    public static void TestShowJGCS(this KeyCodeTestOpera tests)
    {
        Kelto.Engine.Screen screen = World.Current.Screen;
        UIManager.InitScreenOrientation(screen.Width > screen.Height);
        UIManager.ShowModule(JGCSControler.Instance.JGCSPanel);
        ProductLoadingManager.SetProgressPanelState(UIManager.IsHorizontal, false, 1, LOAD_STATE.NULL, false, "");
    }
}
