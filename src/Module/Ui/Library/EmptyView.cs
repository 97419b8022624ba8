/*
 * Creates library views, lists, buttons and groups on request and adds them to itself as children.
 * Views and lists go through Stack, which puts them into one shared column, whereas buttons are
 * only added and wait for the caller to place them, for example with SetAlign.
 * ConstructFromResource looks up the background and the bars, which may be missing, and reads the
 * bar heights.
 */
using Kelto.Ui;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A page that a function fills in code: views and lists stack up in it.</summary>
public class EmptyView : UiComponent
{
    private const float Gap = 16;
    private const string Placeholder = "ui://CommonPackage/picture";

    /// <summary>The colours that a button's parts take unless it brings its own.</summary>
    private static readonly (string Child, int Colour)[] buttonColours =
    [
        ("title", 1), ("icon", 1), ("selectTitle", 15), ("selectIcon", 15), ("fill", 9), ("selectFill", 86),
        ("frame", 3), ("selectFrame", 6),
    ];

    private readonly LibAssetsUrl libAsset = new();
    private readonly List<UiGroup> _groups = [];
    private UiObject? BG;
    private UiController? bgCtrl;
    private UiObject? TopBar;
    private UiObject? BottomBar;
    private UiGroup? defaultVGroup;

    /// <summary>
    /// Zero until ConstructFromResource has run; it keeps its value when the bar is hidden.
    /// </summary>
    public float TopBarHeight { get; private set; }

    public float BottomBarHeight { get; private set; }

    public bool BgActive
    {
        // Without the controller this is false, and setting it does nothing.
        get => bgCtrl?.SelectedIndex == 1;
        set
        {
            if (bgCtrl is not null)
            {
                bgCtrl.SelectedIndex = value ? 1 : 0;
            }
        }
    }

    /// <summary>
    /// Switches the background on first, as a colour alone would not show it; without a BG child no
    /// colour is set.
    /// </summary>
    public void SetBgColor(int colorIndex)
    {
        BgActive = true;
        ComLibUtil.SetColor(BG, colorIndex, false);
    }

    /// <summary>Adds a view of the library below those that are there.</summary>
    public T? CreateViewToEmptyPage<T>()
        where T : UiComponent, new()
    {
        // The package and the class must be registered before Create, or the toolkit would not
        // know to build a T. A class whose name has no library address ends in an
        // ArgumentException from RegisterView, not in null.
        UiPackage.Add("ComLib");
        libAsset.RegisterView<T>();
        if (UiPackage.Create(LibAssetsUrl.GetFieldValue(typeof(T).Name)) is not { } view)
        {
            kelto_log.error_log($"组件--- {typeof(T).Name} 未加载");
            return null;
        }

        Stack(view);
        // Null when the resource was built as another class, although the view is on the page by
        // then.
        return view as T;
    }

    public UiList CreateGList()
    {
        var list = new UiList { ColumnGap = Gap, LineGap = Gap };
        ComLibUtil.SetWidthFully(list);
        Stack(list);
        return list;
    }

    /// <summary>
    /// Gives null when the address yields no button. The caption set here is only a filler for the
    /// caller to replace.
    /// </summary>
    public UiButton? CreateGButton(string url, bool useDefaultColor)
    {
        UiPackage.Add("ComLib");
        if (UiPackage.Create(url) is not UiButton button)
        {
            kelto_log.error_log("未找到按钮资源");
            return null;
        }

        AddChild(button);
        button.Text = "按钮";
        // With useDefaultColor the tags from the template stay; otherwise each part that exists
        // gets its own, such as "T1:15" for selectTitle. The refresh comes after the loop so that
        // it sees the new tags.
        foreach ((string child, int colour) in useDefaultColor ? [] : buttonColours)
        {
            if (button.GetChild(child) is { } part)
            {
                part.Data = $"T1:{colour}";
            }
        }

        ComLibUtil.RefreshColor(button);
        return button;
    }

    /// <summary>A button without a template, for trying things out.</summary>
    public UiButton CreateCustomGButton()
    {
        var button = new UiButton();
        button.SetSize(100, 50);
        button.AddChild(new UiText { Name = "title" });
        button.Text = "自动创建";
        button.Icon = Placeholder;
        AddChild(button);
        return button;
    }

    /// <summary>
    /// Shares out the free space: on a page 1000 wide, a component of 200 in the middle with an
    /// offset of 10 lands at 0.5 * 800 + 10 = 410. Both sizes must be final, since the position
    /// doesn't follow later changes.
    /// </summary>
    public void SetAlign(UiObject com, Alignment x, Alignment y, int offset_x, int offset_y) => com.SetPosition(
        (Fraction(x) * (Width - com.Width)) + offset_x, (Fraction(y) * (Height - com.Height)) + offset_y);

    /// <summary>Location 0 puts the first component on top of the second.</summary>
    public void SetRelation(UiComponent com1, int location, UiComponent com2)
    {
        // With com2 at 300 and com1 80 high, com1 moves to 220, so its lower edge touches com2;
        // its X stays.
        if (location == 0)
        {
            com1.Y = com2.Y - com1.Height;
        }
    }

    public UiGroup CreateGroup(string name, List<UiComponent> elems, UiDirection? layoutType, int gap)
    {
        var group = new UiGroup { Name = name };
        _groups.Add(group);
        // Only assigns the elements to the group; adding them to the page is up to the caller.
        elems.ForEach(element => element.Group = group);
        AddChild(group);
        // Without a direction the elements stay where they are and gap is not used.
        if (layoutType is { } direction)
        {
            group.Arrange(direction).Gap = gap;
        }

        return group;
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        BG = GetChild("BG");
        bgCtrl = GetController("bgCtrl");
        TopBar = GetChild("TopBar");
        BottomBar = GetChild("BottomBar");
        TopBarHeight = TopAdapter.GetHeight();
        BottomBarHeight = UIManager.BottomKeyBoardBarHeight;
        if (UIManager.IsHorizontal)
        {
            Hide(TopBar);
            Hide(BottomBar);
        }
    }

    private static float Fraction(Alignment align) => align switch
    {
        Alignment.Middle => 0.5f,
        Alignment.End => 1,
        _ => 0,
    };

    private static void Hide(UiObject? bar)
    {
        if (bar is not null)
        {
            bar.IsVisible = false;
        }
    }

    private void Stack(UiObject view)
    {
        AddChild(view);
        // The column is made with the first view and reused, so later views line up below the
        // earlier ones.
        if (defaultVGroup is null)
        {
            defaultVGroup = new UiGroup();
            AddChild(defaultVGroup);
            defaultVGroup.Arrange(UiDirection.Column);
        }

        view.Group = defaultVGroup;
    }
}
