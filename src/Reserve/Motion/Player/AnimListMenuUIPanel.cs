using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A row of motions on a page that a scene holds.</summary>
public sealed class AnimListMenuUIPanel : Component
{
    private UiList _list = null!;

    public string AnimLeftListPkg { get; set; } = "AnimLeftMenu";

    /// <summary>The page; it has the row as "list".</summary>
    public required UiComponent _mainView { get; init; }

    public void RenderListItem(int index, UiObject obj)
    {
        obj.Pivot = new Vector2(0.5f);
        obj.Icon = $"ui://LoopList/n{index + 1}";
    }

    public void DoSpecialEffect() => PictureRow.GrowMiddle(_list, _mainView);

    public void OnKeyDown(Key key)
    {
        if (key == Key.Escape)
        {
            World.RequestQuit();
        }
    }

    protected override void Started()
    {
        _list = (UiList)_mainView.GetChild("list")!;
        UiPackage.Add(AnimLeftListPkg);
        _list.AddChild(UiPackage.Create(AnimLeftListPkg, "FirstNodeItem")!);
    }
}
