/*
 * Opens pop-up windows and turns short calls into the description that PopWindowFgui reads. The
 * Show overloads wrap their arguments in a callback, Open puts it with a layout type into a new
 * scene and hands that to SceneManagement, and MakePage makes the PopWindowFunciton and lets the
 * callback fill it. The arguments are therefore written into the function when the page is made,
 * not by Show itself.
 */
using System.Text.Json.Nodes;
using Kelto.Module.PopWindow;

namespace Kelto.Module;

/// <summary>A pop-up window: a small scene over the current one, which stays as it is.</summary>
public sealed class PopWindowScene(PopType type, Action<PopWindowFunciton> getParam) : BaseFguiKeltoScene("PopWindowScene")
{
    protected override bool IsReadable => false;

    /// <summary>Opens a window that the callback describes. The back key closes it only when asked for.</summary>
    public static void Show(Action<PopWindowFunciton> getParam, bool isNeedHandlePhysicalKeyExit = false) =>
        Open(PopType.Ad, getParam, isNeedHandlePhysicalKeyExit);

    public static void ShowScene(Action<PopWindowFunciton> getParam, bool isNeedHandlePhysicalKeyExit = false) =>
        Show(getParam, isNeedHandlePhysicalKeyExit);

    /// <summary>Opens a window with a free layout.</summary>
    public static void ShowMix(Action<PopWindowFunciton> getParam, bool isNeedHandlePhysicalKeyExit = false) =>
        Open(PopType.Mix, getParam, isNeedHandlePhysicalKeyExit);

    /// <summary>
    /// Goes through the callback overload, which starts as Ad; the callback changes that to
    /// ImageText.
    /// </summary>
    public static void Show(string title, string iconUrl, Text[] content) => Show(function =>
    {
        function.PopType = PopType.ImageText;
        function.data = new JsonObject
        {
            ["closeBtn"] = false, ["title"] = title, ["iconUrl"] = iconUrl, ["content"] = Texts(content),
        };
    });

    /// <summary>
    /// Describe writes no iconUrl, so the picture row keeps the icon of its package item.
    /// </summary>
    public static void Show(bool closeBtn, string title, List<Text> content, string y, string n, Action? Y, Action? N) =>
        Show(PopType.ImageText, Describe(closeBtn, title, Texts(content), y, n), Y, N);

    /// <summary>Asks a question; without a cancel action only the confirm button shows.</summary>
    public static void Show(
        bool closeBtn, string title, Text content, string y, string n, Action? Y, Action? N, bool isNeedHandlePhysicalKeyExit = false) =>
        Show(PopType.TextBtn, Describe(closeBtn, title, content.ToJson(), y, n), Y, N, isNeedHandlePhysicalKeyExit);

    /// <summary>
    /// Leaves closeBtn out, and the layout then shows the cross.
    /// </summary>
    public static void Show_ad(string url, Action? confirm) =>
        Show(PopType.Ad, new JsonObject { ["icon"] = url }, confirm, null);

    public static void Show_ad(bool closeBtn, string url, Action? confirm) =>
        Show(PopType.Ad, new JsonObject { ["closeBtn"] = closeBtn, ["icon"] = url }, confirm, null);

    private static void Show(PopType type, JsonObject data, Action? confirm, Action? cancel, bool isNeedHandlePhysicalKeyExit = false) => Show(
        function =>
        {
            function.PopType = type;
            function.data = data;
            function.Confirm = confirm;
            function.Cancel = cancel;
        },
        isNeedHandlePhysicalKeyExit);

    /// <summary>
    /// The keys have to match those PopWindowFgui reads. The content must not belong to another
    /// JSON parent yet, since a node can have only one.
    /// </summary>
    private static JsonObject Describe(bool closeBtn, string title, JsonNode content, string y, string n) => new()
    {
        ["closeBtn"] = closeBtn, ["title"] = title, ["confirmText"] = y, ["cancelText"] = n, ["content"] = content,
    };

    private static JsonArray Texts(IEnumerable<Text> content) =>
        new([.. content.Select(text => (JsonNode)text.ToJson())]);

    protected override BaseSceneFunction MakePage()
    {
        // The type is set before the callback runs, so the callback can replace it.
        var function = new PopWindowFunciton(this) { PopType = type };
        getParam(function);
        return function;
    }

    private static void Open(PopType type, Action<PopWindowFunciton> getParam, bool isNeedHandlePhysicalKeyExit)
    {
        // The flag is set before the scene is opened, because the confirm button's claim on the
        // back key depends on it.
        var scene = new PopWindowScene(type, getParam) { IsNeedHandlePhysicalKeyExit = isNeedHandlePhysicalKeyExit };
        SceneManagement.Open(scene, AddScentType.Popup);
    }
}
