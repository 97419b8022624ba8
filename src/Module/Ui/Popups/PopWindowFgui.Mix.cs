/*
 * Builds a free layout by walking a tree of View elements from the root down. CreateMix hangs the
 * root on the window, LoadView makes a component for a view and passes each child to LoadContent,
 * which picks the builder by the child's type. Container has to be set before a builder runs, and
 * a parent is sized before its children, because their sizes and positions are reckoned from its
 * own.
 */
using Kelto.Engine;
using Kelto.Module.PopWindow;
using Kelto.Ui;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Free layouts: walks the tree of elements and builds each where its style says.</summary>
public sealed partial class PopWindowFgui
{
    private const string textContentUrl = "ui://ar3igylzxnd3dv";
    private const string buttonViewUrl = "ui://ar3igylzxnd3dw";
    private const string inputViewUrl = "ui://ar3igylzxnd3du";
    private const string closeBtnUrl = "ui://ar3igylzxnd3dt";
    private const string vListViewUrl = "ui://ar3igylzfhu7dy";

    private static T Make<T>(string url, string name, UiComponent container)
        where T : UiComponent
    {
        var made = (T)UiPackage.Create(url)!;
        made.DisplayName = name;
        container.AddChild(made);
        return made;
    }

    /// <summary>Icons of the design come without a colour.</summary>
    private static UiLoader MakeLoader(string url) => new()
    {
        Fit = UiFit.Cover,
        Url = url,
        Colour = url.StartsWith("ui://Icons/", StringComparison.Ordinal) && Palette.Current.TryFind("main-deep", out Colour colour)
            ? colour : Colour.White,
    };

    private void CreateMix(View? view)
    {
        tiponeCtrl.SelectedIndex = 2;
        if (view is not null)
        {
            view.Container = this;
            LoadView(view);
        }
    }

    private void LoadContent(View subView, UiComponent container)
    {
        subView.Container = container;
        // Compares the exact runtime type name, so a class derived from one of these doesn't fall
        // into its base's case. A name without a case builds nothing.
        switch (subView.GetType().Name)
        {
            case "View":
                LoadView(subView);
                break;
            case "Text":
                LoadText((Text)subView);
                break;
            case "Image":
                LoadImage((Image)subView);
                break;
            case "Button":
                LoadButton((Button)subView);
                break;
            case "ButtonView":
                LoadButtonView((ButtonView)subView, false);
                break;
            case "InputView":
                LoadInputView((InputView)subView);
                break;
            case "CloseBtn":
                LoadClose((CloseBtn)subView);
                break;
            case "ScrowView":
                LoadScrowView((ScrowView)subView);
                break;
            case "ButtonGroupView":
                LoadButtonGroupView((ButtonGroupView)subView);
                break;
        }
    }

    private void LoadView(View view)
    {
        var component = new UiComponent { DisplayName = "View" };
        view.Container!.AddChild(component);
        // Sized before anything is put inside: the grounds copy this size, and the children
        // measure their margins and centring against it.
        ApplyStyle(view.Container, component, view.viewStyle);
        if (!string.IsNullOrEmpty(view.viewBg))
        {
            UiLoader ground = MakeLoader(view.viewBg);
            Cover(component, ground);
        }

        // The drawn ground is added after the picture and so lies over it; both come before the
        // children.
        if (view.bgStyle is { } look)
        {
            var ground = new UiGraph();
            Cover(component, ground);
            DrawBgRect(ground, look.Color, look.Corners);
        }

        if (view.views is null)
        {
            return;
        }

        foreach (View child in view.views)
        {
            LoadContent(child, component);
        }

        // Runs once the children have their widths, and replaces the X that their own styles gave
        // to all but the first.
        if (view.viewStyle.subLayout == Layout.SingleRow)
        {
            LineUp(component, view.viewStyle.columnGrap);
        }
    }

    private void LoadText(Text text)
    {
        UiComponent component = Make<UiComponent>(textContentUrl, "Text", text.Container!);
        component.Text = text.text;
        var title = (UiText)component.GetChild("title")!;
        title.Align = text.Style?.align ?? title.Align;
        // Without a width or a flex the text sets its own width. The component first gets the room
        // right of the left margin, then shrinks to the measured title, rounded up so that it is
        // never narrower than its words. In a container 907 wide with marginLeft 63 it starts at
        // 844; a title of 400.2 ends at 401.
        if (text.Style is { width: 0, xflex: 0, flex: 0 } own)
        {
            component.Width = text.Container!.Width - own.marginLeft;
            component.Width = MathF.Ceiling(title.TextWidth);
        }

        ApplyStyle(text.Container!, component, text.Style);
    }

    private void LoadImage(Image image)
    {
        UiLoader? picture = string.IsNullOrEmpty(image.icon) ? null : MakeLoader(image.icon);
        picture?.Corners = Round(image.Style.Corners);
        UiObject made = picture ?? (UiObject)new UiGraph();
        image.Container!.AddChild(made);
        ApplyStyle(image.Container, made, image.Style);
        // The cast gives null for a loader, and DrawBgRect then returns: the colour is drawn only
        // for an image without an icon. It follows ApplyStyle because the rectangle takes the
        // graph's size.
        DrawBgRect(made as UiGraph, image.Style.Color, image.Style.Corners);
    }

    private void LoadButton(Button button)
    {
        var component = new UiButton { DisplayName = "Button", IsOpaque = true };
        button.Container!.AddChild(component);
        ApplyStyle(button.Container, component, button.Style);
        component.OnClick.Set(() => button.onClick?.Invoke());
        foreach (View child in button.views ?? [])
        {
            LoadContent(child, component);
        }
    }

    private void LoadButtonView(ButtonView view, bool ignoreStyle)
    {
        UiButton button = Make<UiButton>(buttonViewUrl, "ButtonView", view.Container!);
        if (!ignoreStyle)
        {
            ApplyStyle(view.Container!, button, view.Style);
        }

        if (button.GetChild("bg") is UiGraph ground)
        {
            DrawBgRect(ground, view.Style.bgColor, view.Style.Corners);
            ground.Look = ground.Look with { Fill = Palette.Current.OnLight(ground.Look.Fill) }; // it may carry white words
            ground.Alpha = view.Style.bgAlpha;
        }

        ShowTitle(button, view);
        button.OnClick.Add(() => view.onClick?.Invoke());
        // Hands the built button back to the view, so that code holding only the view can reach
        // it.
        view.button = button;
    }

    private static void ShowTitle(UiButton button, ButtonView view)
    {
        var title = button.GetChild("title") as UiText;
        // A single line is cut to the style's width before textFormat is applied to the result.
        // This branch returns early, so the style's align is used only for the other titles.
        if (title is not null && view.titleStyle is { single: true } single)
        {
            title.IsSingleLine = true;
            button.Text = single.textFormat(GComponentUtil.getGTextFiled_Ellipsis(title, view.Style.width, view.text));
            return;
        }

        button.Text = view.text;
        if (title is not null && view.titleStyle is { } style)
        {
            title.Align = style.align;
        }
    }

    private void LoadInputView(InputView view)
    {
        UiComponent component = Make<UiComponent>(inputViewUrl, "InputView", view.Container!);
        var input = (UiInput)component.GetChild("input")!;
        ApplyStyle(view.Container!, component, view.Style);
        DrawBgRect(component.GetChild("bg") as UiGraph, view.Style.bgColor, view.Style.Corners);
        // The style can turn single line on but not off: false keeps what the package item has.
        input.IsSingleLine = view.Style.isSingle || input.IsSingleLine;
        // Filled before the change handler is attached, so this first text doesn't reach
        // onChanged.
        input.Text = view.text;
        input.Prompt = view.preText;
        input.OnFocusIn.Add(() => view.onFocusIn?.Invoke());
        input.OnChanged.Add(() =>
        {
            // The view takes the new text first, because onChanged callbacks read it from there,
            // as the check in ShowAddressWindow does.
            view.text = input.Text ?? "";
            view.onChanged?.Invoke();
        });
    }

    private void LoadClose(CloseBtn closeBtn)
    {
        UiComponent button = Make<UiComponent>(closeBtnUrl, "CloseBtn", closeBtn.Container!);
        ApplyStyle(closeBtn.Container!, button, closeBtn.style);
        button.OnClick.Add(OnClickBack);
        button.TakesBackKey = true;
    }

    private void LoadButtonGroupView(ButtonGroupView group)
    {
        UiComponent row = Make<UiComponent>(ButtonGroupUrl, "ButtonGroupView", group.Container!);
        UiObject confirm = row.GetChild("confirm")!;
        UiObject cancel = row.GetChild("cancel")!;
        confirm.Text = group.confirmText;
        cancel.Text = group.cancelText;
        row.SetControllerIndex("btn", group.Cancel is null ? 0 : 1);
        confirm.OnClick.Set(() => Confirm(group));
        // Adding delegates joins them: the window's own Cancel runs first, then the group's, and a
        // null one is left out. If both are null, Leave only closes.
        cancel.OnClick.Set(() => BindingFunction.Leave(BindingFunction.Cancel + group.Cancel));
        ApplyStyle(group.Container!, row, group.viewStyle);
    }

    private void Confirm(ButtonGroupView group)
    {
        // Read at each press. When true, the window closes, then its own Confirm and the group's
        // run. When false, the window stays open and the group's Confirm runs alone, so it can
        // tell the user what is wrong.
        if (group.confirmCheck)
        {
            BindingFunction.Leave(BindingFunction.Confirm + group.Confirm);
        }
        else if (!BindingFunction.IsClosing)
        {
            group.Confirm?.Invoke();
        }
    }

    private void LoadScrowView(ScrowView scroll)
    {
        UiComponent component = Make<UiComponent>(vListViewUrl, "ScrollPane", scroll.Container!);
        ApplyStyle(scroll.Container!, component, scroll.style);
        var rows = (UiList)component.GetChild("list")!;
        rows.LineGap = scroll.style.LineGrap;
        // Each view in the scroll area becomes one row of the list. Of its style only width,
        // height, subLayout and columnGrap are used.
        foreach (View row in scroll.views ?? [])
        {
            var container = new UiComponent();
            container.SetSize(row.viewStyle.width, row.viewStyle.height);
            rows.AddChild(container);
            // Exact type again: children of other types, also ones derived from ButtonView, are
            // skipped.
            foreach (ButtonView button in (row.views ?? []).Where(view => view.GetType() == typeof(ButtonView)).Cast<ButtonView>())
            {
                button.Container = container;
                LoadButtonView(button, false);
            }

            if (row.viewStyle.subLayout == Layout.SingleRow)
            {
                LineUp(container, row.viewStyle.columnGrap);
            }
        }
    }
}
