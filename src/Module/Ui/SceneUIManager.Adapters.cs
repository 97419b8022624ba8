using System.Numerics;
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Room for the device's bars. All of this does nothing in landscape.</summary>
public sealed partial class SceneUIManager
{
    /// <summary>Keeps a part of a page below the status bar.</summary>
    public void SetTopAdapter(UIGcomponentAgent agent, UiObject relationCom)
    {
        if (!IsHorizontal)
        {
            AddRoom(agent.TargetPanel, relationCom, "TopAdapter" + relationCom.Name);
        }
    }

    /// <summary>Keeps a component below the status bar.</summary>
    public void SetTopAdapter(UiComponent target)
    {
        if (!IsHorizontal)
        {
            AddRoom(target, target, null);
        }
    }

    public void SetTopAdapter(Place SubTrans)
    {
        if (!IsHorizontal)
        {
            SubTrans.Position -= Vector3.UnitY * UIManager.StatusBarHeight;
        }
    }

    /// <summary>Ends a component above the bottom bar.</summary>
    public void SetBottomAdapter(UiComponent target)
    {
        if (!IsHorizontal)
        {
            target.Height -= UIManager.BottomKeyBoardBarHeight;
        }
    }

    public void SetBottomAdapter(Place SubTrans)
    {
        if (!IsHorizontal)
        {
            SubTrans.Position += Vector3.UnitY * UIManager.BottomKeyBoardBarHeight;
        }
    }

    public void SetBtnRounded(
        UiGraph graph, float topLeftRadius, float topRightRadius, float bottomLeftRadius, float bottomRightRadius)
    {
        if (!IsHorizontal)
        {
            var corners = new Corners(topLeftRadius, topRightRadius, bottomLeftRadius, bottomRightRadius);
            graph.Look = graph.Look with { Shape = BoxShape.RoundedRectangle, Corners = corners };
        }
    }

    /// <summary>Inserts the room for the status bar as the first child of a page and ties something to its lower edge.</summary>
    internal static TopAdapter? AddRoom(UiComponent page, UiObject below, string? name)
    {
        UiPackage.Add("CommonPackage");
        if (UiPackage.Create("CommonPackage", "TopAdapter") is not TopAdapter room)
        {
            return null;
        }

        room.Name = name ?? room.Name;
        page.AddChildAt(room, 0);
        room.SetRelation(below);
        return room;
    }

    /// <summary>The veil behind a title begins at the window's edge, also when the page leaves room for the status bar.</summary>
    private static void CoverStatusBar(UiComponent page)
    {
        if (page.Y > 0 && page.GetChild("titleFade") is { } veil)
        {
            float room = page.Y / page.Scale.Y;
            veil.Y -= room;
            veil.Height += room;
        }
    }

    private static void AddStatusBarRoom(UIGcomponentAgent agent)
    {
        if (agent.Area is UIDisplayArea.Top or UIDisplayArea.Left or UIDisplayArea.Right)
        {
            agent.TopAdapter = AddRoom(agent.TargetPanel, agent.TargetPanel, null);
        }
    }
}
