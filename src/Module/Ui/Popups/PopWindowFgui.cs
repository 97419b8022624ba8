/*
 * Builds the inside of a pop-up window from the PopWindowFunciton bound to it.
 * ConstructFromResource finds the list and wires the upper close button; WaitBindingDataB then
 * picks a layout by PopType and builds it. The fixed layouts fill either the single picture or the
 * list, which serves as the card and takes its rows in the order they are created. RefreshList
 * later fits the card's height to those rows. The answers of the fixed layouts end in the
 * function's Leave, which closes the window before it runs an action.
 */
using System.Collections;
using System.Numerics;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Builds a pop-up window from its function's description.</summary>
[CustomGComponent("TipWindow", "Tipwxxx")]
public sealed partial class PopWindowFgui : GPanel<PopWindowFunciton>
{
    private const string titleUrl = "ui://ar3igylz112qdi";
    private const string tipLoaderUrl = "ui://ar3igylz112qdl";
    private const string customContentUrl = "ui://ar3igylz112qdm";
    private const string ButtonGroupUrl = "ui://ar3igylz112qdk";

    /// <summary>Between a full card and the window's edge.</summary>
    private const float Margin = 96;

    /// <summary>How far a window comes up while it appears.</summary>
    private const float Rise = 16;

    /// <summary>
    /// Page 0 shows the list as a card, 1 the single picture, 2 a free layout.
    /// </summary>
    [BindingPath("tiptype")]
    private readonly UiController tiponeCtrl = null!;

    /// <summary>
    /// Page 1 shows the cross, page 0 leaves it out; CreateButtonGroup reads the page back.
    /// </summary>
    [BindingPath("topClose")]
    private readonly UiController topCloseCtrl = null!;

    [BindingPath]
    private readonly UiObject close = null!;

    [BindingPath]
    private readonly UiObject topClose = null!;

    [BindingPath]
    private readonly UiLoader icon = null!;

    private UiList list = null!;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        list = (UiList)GetChild("list")!;
        topClose.OnClick.Add(OnClickBack);
        topClose.TieTo(list, UiTie.RightRight);
        topClose.TieTo(list, UiTie.TopTop);
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        // Without data the layouts read from an empty object, and each text comes out empty.
        JsonObject data = BindingFunction.data ?? [];
        switch (BindingFunction.PopType)
        {
            case PopType.Ad:
                CreateUI_ad(data);
                break;
            case PopType.TextBtn:
                CreateUI_TextBtn(data);
                Tick.StartRoutineInvoke(RefreshList());
                break;
            case PopType.ImageText:
                CreateUI_ImageText(data);
                Tick.StartRoutineInvoke(RefreshList());
                break;
            case PopType.Mix:
                CreateMix(BindingFunction.view);
                break;
        }

        Arrive(new Vector2(0, Rise));
    }

    /// <summary>
    /// A JSON string gives its text, null gives an empty string, and anything else its JSON source.
    /// So a content object comes out as text that NewContent can parse, and a content string that
    /// holds JSON works the same way.
    /// </summary>
    private static string TextOf(JsonNode? node) =>
        node is JsonValue value && value.TryGetValue(out string? text) ? text : node?.ToJsonString() ?? "";

    private void OnClickBack() => BindingFunction.GotoBack();

    private void OnConfirm() => BindingFunction.Leave(BindingFunction.Confirm);

    private void OnCancel() => BindingFunction.Leave(BindingFunction.Cancel);

    private void CreateUI_ad(JsonObject data)
    {
        tiponeCtrl.SelectedIndex = 1;
        ShowClose(data, usually: true);
        close.OnClick.Add(OnClickBack);
        icon.Url = TextOf(data["icon"]);
        icon.OnClick.Add(OnConfirm);
    }

    private void CreateUI_TextBtn(JsonObject data)
    {
        tiponeCtrl.SelectedIndex = 0;
        // Has to come before CreateButtonGroup, which reads the page set here to decide about the
        // back key.
        ShowClose(data, usually: false);
        CreateUrl(titleUrl).Text = TextOf(data["title"]);
        NewContent(TextOf(data["content"]));
        CreateButtonGroup(data);
    }

    private void CreateUI_ImageText(JsonObject data)
    {
        tiponeCtrl.SelectedIndex = 0;
        ShowClose(data, usually: true);
        CreateUrl(titleUrl).Text = TextOf(data["title"]);
        UiComponent picture = CreateUrl(tipLoaderUrl);
        // An empty address leaves the icon the package item has.
        if (TextOf(data["iconUrl"]) is { Length: > 0 } address)
        {
            picture.Icon = address;
        }

        foreach (JsonNode? text in data["content"] as JsonArray ?? [])
        {
            NewContent(TextOf(text));
        }
    }

    /// <summary>
    /// The usual value applies when the description has no closeBtn, as with Show_ad without that
    /// argument.
    /// </summary>
    private void ShowClose(JsonObject data, bool usually) =>
        topCloseCtrl.SelectedIndex = data.GetValueEx("closeBtn", usually) ? 1 : 0;

    /// <summary>Puts the close button into the card's upper right corner.</summary>
    private void PlaceClose() =>
        topClose.SetPosition(list.X + list.Width - topClose.Width, list.Y);

    /// <summary>A row with a text and free room above and below.</summary>
    private void NewContent(string textData)
    {
        // Parsing an empty string would throw, so it becomes an empty object: the row then has no
        // text and margins of 0.
        JsonNode? text = JsonNode.Parse(textData.Length > 0 ? textData : "{}");
        // May start before the row exists, because the routine waits for the end of the frame
        // before it touches the list.
        Tick.StartRoutineInvoke(RefreshList());
        UiComponent row = CreateUrl(customContentUrl);
        row.Text = TextOf(text?["text"]);
        SetHeight(row, "top", text?["Style"].GetValueEx("marginTop", 0) ?? 0);
        SetHeight(row, "bottom", text?["Style"].GetValueEx("marginBottom", 0) ?? 0);
    }

    private static void SetHeight(UiComponent row, string child, int height)
    {
        if (row.GetChild(child) is { } room)
        {
            room.Height = height;
        }
    }

    private void CreateButtonGroup(JsonObject data)
    {
        UiComponent row = CreateUrl(ButtonGroupUrl);
        UiObject confirm = row.GetChild("confirm")!;
        UiObject cancel = row.GetChild("cancel")!;
        confirm.Text = TextOf(data["confirmText"]);
        cancel.Text = TextOf(data["cancelText"]);
        row.SetControllerIndex("btn", BindingFunction.Cancel is null ? 0 : 1);
        confirm.OnClick.Add(OnConfirm);
        confirm.TakesBackKey = topCloseCtrl.SelectedIndex == 0 // a question without a cross has the answer that loses nothing here
            && !BindingFunction.Scene.IsNeedHandlePhysicalKeyExit; // else the key gives no answer
        cancel.OnClick.Add(OnCancel);
    }

    private UiComponent CreateUrl(string url)
    {
        var row = (UiComponent)UiPackage.Create(url)!;
        list.AddChild(row);
        return row;
    }

    /// <summary>Once the new rows are laid out, the card becomes as high as they need.</summary>
    private IEnumerator RefreshList()
    {
        yield return Wait.EndOfFrame;
        // The window may have been closed during the wait.
        if (!list.IsDisposed)
        {
            // The order counts: the fitted height is limited to the window, and only then is the
            // cross placed by the card's final bounds.
            list.ResizeToFit();
            KeepInWindow();
            PlaceClose();
        }
    }

    /// <summary>A very long text scrolls.</summary>
    private void KeepInWindow()
    {
        // Takes the margin of 96 off twice: in a window 1080 high the card gets at most 888, and
        // one of 1000 is cut to that and scrolls.
        float most = Height - (2 * Margin);
        if (list.Height > most)
        {
            list.MakeScrolling(vertical: true, horizontal: false);
            list.Height = most;
        }
    }
}
