using Kelto.Ui.Toolkit;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

/// <summary>Goes through all tabs of a home, and of the pages that its tiles open.</summary>
public sealed class HomeListTests : IDisposable
{
    /// <summary>Tabs with what the user has made, which may be nothing.</summary>
    private const string Own = "我的";

    private readonly HashSet<string> opened = [];
    private readonly HashSet<string> empty = [];
    private RunningServer? server;

    private static BaseKeltoScene Scene => SceneManagement.instance.getCurrentScene()!;

    private static IEnumerable<UiObject> Shown => Parts(Scene.UiManager.UIPageRoot!).Where(part => part.IsShown);

    /// <summary>Pages that swipe lie beside the window until their tab is chosen.</summary>
    private static UiList[] Lists =>
    [
        .. Shown.OfType<UiList>().Where(list =>
            list.Height > 0 && list.Parent is not BannerView && list.ToRoot(list.Size / 2).X is var middle && middle > 0 && middle < UiRoot.Current.Width),
    ];

    [Theory]
    [InlineData(EditionIds.Tarv)]
    [InlineData(EditionIds.Molk)]
    [InlineData(EditionIds.Drov)]
    [InlineData(EditionIds.Hevo)]
    public void NoListThatAHomeOffersIsEmpty(string edition)
    {
        server = new RunningServer(withPages: true, edition: edition);
        Do(() => LoginSystem.Instance.LoginByVerificationCode("13900000001", "123456", EditionHome.Open));
        server.Until(() => !UserSystem.Instance.IsTourists, "the member");
        do
        {
            Do(EditionHome.Open);
            server.Until(() => EditionHome.IsOn(Scene) && Scene.isRuning(), "the home");
            server.Settle();
        }
        while (!Walk("", [], isHome: true));
        Assert.True(opened.Count > 5, string.Join(", ", opened));
        Assert.True(empty.Count == 0, string.Join('\n', empty));
    }

    public void Dispose() => server?.Dispose();

    /// <param name="way">The names of what was tapped.</param>
    /// <param name="above">Tabs whose turn it is.</param>
    /// <param name="isHome">Only its tiles are opened.</param>
    /// <returns>False when a content has taken the home's place; the next walk goes on with the next tile.</returns>
    private bool Walk(string way, UiList[] above, bool isHome)
    {
        empty.UnionWith(Lists.Where(list => list.ItemCount == 0).Select(list => $"{way}: {list.Name}"));
        empty.UnionWith(Shown.Where(part => part is { Name: "count", Text: "0" }).Select(count => $"{way}: {count.Parent!.Text}")); // of a group that folds
        if (Lists.Where(IsTabs).Except(above).MinBy(Depth) is { } tabs)
        {
            return tabs.Children.Where(tab => !NameOf(tab).StartsWith(Own)).ToArray().All(tab =>
            {
                Do(() => tab.BubbleEvent("click"));
                return Walk($"{way} {NameOf(tab)}", [.. above, tabs], isHome);
            });
        }

        UiObject[] tiles = isHome ? [.. Lists.Where(list => !IsTabs(list)).SelectMany(list => list.Children)] : [];
        return tiles.All(tile => !opened.Add(NameOf(tile)) || Open(way, tile));
    }

    private bool Open(string way, UiObject tile)
    {
        BaseKeltoScene home = Scene;
        Do(() => tile.BubbleEvent("click"));
        if (Scene != home && Scene.modelViewList.Count == 0)
        {
            Walk($"{way} › {NameOf(tile)}", [], isHome: false);
            Leave(server!);
        }

        return Scene == home;
    }

    private void Do(Action action)
    {
        server!.World.Posts.Add(action);
        server.Settle();
    }

    private static bool IsTabs(UiList list) => list.Children.OfType<UiButton>().Any(tab => tab.IsSelected);

    private static int Depth(UiObject thing) => thing.Parent is { } above ? Depth(above) + 1 : 0;

    private static string NameOf(UiObject tile) =>
        (tile is UiComponent whole ? Parts(whole).Prepend(tile) : [tile]).Select(part => part.Text).FirstOrDefault(text => !string.IsNullOrEmpty(text)) ?? "";
}
