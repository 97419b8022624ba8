using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

// The rehabilitation edition has a page of the same name.
namespace Kelto.Module.GuanHuai;

/// <summary>The tab "首页": four subjects, and what is opened often.</summary>
[CustomGComponent("HomePage(GuanHuai)", "home_page")]
public sealed class HomePageFgui : CustomGComponent, IContentData
{
    private const string Kept = "menuData";

    private static readonly string[] _menuFilter = ["系统解剖", "局部解剖", "运动解剖", "针灸经络"];

    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly UiObject _btnSearch = null!;

    [BindingPath]
    private readonly UiComponent _btnSwitch = null!;

    [BindingPath]
    private readonly UiList _layout = null!;

    private JsonArray? _menuData;

    /// <summary>Asks for the subjects until they have come; the list below them follows what was opened since.</summary>
    public void InitData(JsonNode data)
    {
        Show(_menuData);
        if (_menuData is null)
        {
            Ask();
        }
    }

    /// <summary>The known subjects of an answer, in its order; none when it has no menu.</summary>
    internal static JsonArray? MenuIn(string answer)
    {
        IEnumerable<JsonNode?>? entries = Json.Read(answer).In("homemenu") switch
        {
            JsonObject named => named.Select(entry => entry.Value),
            JsonArray list => list,
            _ => null,
        };
        return entries is null
            ? null
            : [.. entries.Where(entry => _menuFilter.Contains(entry.TextOf("fy_name"))).Select(entry => entry!.DeepClone())];
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _topAdapter.Height = TopAdapter.GetHeight();
        _btnSearch.OnClick.Add(Launcher.Search);
        _btnSwitch.On("n7", () => PopWindowTest.ShowSwitchConfirm(Launcher.Exit));
        PullStrip.Above(_layout.ScrollPane, Ask);
        Show(Json.Read(World.Current.Settings.GetText(Kept)) as JsonArray);
    }

    private void Ask() => HttpTool.HttpGetWithHeaderToken(
        HttpUtility.AppendParams(
            NewNetInterface.Tarvonic.HomeData, ("business", NetInterface.business), ("appVersion", "650")),
        Take,
        null);

    private void Take(string answer)
    {
        if (!IsDisposed && MenuIn(answer) is { } menu)
        {
            _menuData = menu;
            World.Current.Settings.Set(Kept, menu.ToJsonString());
            Show(menu);
        }
    }

    /// <summary>Without a menu only the other blocks are filled anew.</summary>
    private void Show(JsonArray? menu)
    {
        foreach (IContentData block in _layout.Children.OfType<IContentData>())
        {
            if (menu is not null || block is not layout_menu)
            {
                block.InitData(menu ?? []);
            }
        }
    }
}
