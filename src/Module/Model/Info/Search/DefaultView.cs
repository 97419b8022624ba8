using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>One model that is often searched for.</summary>
public sealed class PreSearchItem(JsonNode? item)
{
    public string resIcon { get; } = item.PlainOf("resIcon");

    public string resName { get; } = item.PlainOf("resName");

    public SearchResDefinition Result { get; } = new()
    {
        AppId = item.PlainOf("appId"), AppName = item.PlainOf("appName"), ResName = item.PlainOf("resName"),
        ResNo = item.PlainOf("resNo"), ResIcon = item.PlainOf("resIcon"), ResType = item.PlainOf("resType"),
        SearchType = item.PlainOf("searchType"),
    };
}

/// <summary>The search page before anything is typed: earlier words, popular words and models.</summary>
[CustomGComponent("SearchPackage(GuanHuai)", "DefaultView")]
[CustomGComponent("SearchPackage", "DefaultView")]
public sealed class DefaultView : UiComponent
{
    private const int Leading = 3;

    private SearchType currentSearchType;

    /// <summary>A word was tapped.</summary>
    public Action<string>? PreSearch { get; set; }

    public void InstanceData(SearchType type)
    {
        currentSearchType = type;
        ShowHistory();
        Part("hotView").IsVisible = Part("hotModelView").IsVisible = false;
        if (type == SearchType.All)
        {
            HttpTool.HttpGetWithoutToken(NetInterface.SearchHotList, ShowHot, kelto_log.error_log, SearchTab.Headers);
        }
    }

    private void ShowHistory()
    {
        SearchHistoryDefined saved = SearchHistoryDefined.GetInstance();
        UiComponent history = Part("historyView");
        FillWords(history, saved.GetHistoryList(currentSearchType), 99, word => PreSearch?.Invoke(word));
        history.GetChild("delBtn")!.OnClick.Set(() =>
        {
            saved.RemoveAllHistory(currentSearchType);
            ShowHistory();
        });
    }

    private void ShowHot(string text)
    {
        if (IsDisposed || Json.Read(text) is not { } answer)
        {
            return;
        }

        FillWords(Part("hotView"), [.. (answer["hotkeyword"] as JsonArray ?? []).Select(Json.Text)], 100, word =>
        {
            PreSearch?.Invoke(word);
            SearchHistoryDefined.GetInstance().InsertHistory(word, currentSearchType);
        });
        PreSearchItem[] models = [.. (answer["hotshitu"] as JsonArray ?? []).Select(item => new PreSearchItem(item))];
        UiComponent view = Part("hotModelView");
        view.IsVisible = models.Length > 0;
        view.GetChild("title")!.Text = MultiLanguageSystem.Instance.GetTxtContent(161);
        ((UiList)view.GetChild("contentList")!).Fill(models, (card, model) =>
        {
            card.Text = model.resName;
            card.Icon = model.resIcon;
            card.OnClick.Set(() => SearchOpening.OpenPopular(model.Result));
        });
    }

    private void FillWords(UiComponent view, List<string> words, int title, Action<string> tapped)
    {
        view.IsVisible = words.Count > 0;
        view.GetChild("title")!.Text = MultiLanguageSystem.Instance.GetTxtContent(title);
        int number = 0;
        ((UiList)view.GetChild("contentList")!).Fill(words, (row, word) =>
        {
            row.Text = word;
            if ((row as UiComponent)?.GetChild("number") is { } place)
            {
                place.Text = $"{++number}";
                ((UiComponent)row).GetController("top")!.SelectedIndex = number <= Leading ? 1 : 0;
            }

            row.OnClick.Set(() => tapped(word));
        });
    }

    private UiComponent Part(string name) => (UiComponent)GetChild(name)!;
}
