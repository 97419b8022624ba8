using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Where the side menus of the care mode stand: a column at the right.</summary>
internal static class CareMenuPage
{
    public const string Package = "GH_RightMenu";

    /// <summary>In a wide window the tools stand at the right edge and the column beside them. Those of acupoints are broader, below a title row.</summary>
    private const float ToolsWidth = 176;
    private const float BroadToolsWidth = 192;
    private const float TitleHeight = 166;

    public static UIGcomponentAgent Create(BaseModelFunction menu, string component, bool isHorizontal)
    {
        UIGcomponentAgent agent = menu.UiManager.CreateGcomponentAgent(
            menu, Package, component, menu.EventActive, UIDisplayArea.Null, 20, isHorizontal ? AnchorPoint.Null : AnchorPoint.UP_Right);
        if (isHorizontal)
        {
            bool hasTitleRow = menu.GetScene() is AcuSceneGH;
            agent.TargetPanel.SetPosition(hasTitleRow ? -BroadToolsWidth : -ToolsWidth, hasTitleRow ? 0 : -TitleHeight);
        }

        return agent;
    }

    /// <summary>The switch to another menu, below the column.</summary>
    public static UiObject ShowSwitch(UiComponent page)
    {
        UiObject button = page.GetChild("SwitchBtn")!;
        button.IsVisible = true;
        return button;
    }
}
