using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>From words to results.</summary>
public sealed partial class SearchSceneFunction
{
    /// <summary>Who types one of these may look for the large print.</summary>
    private static readonly string[] careWords = ["关爱", "关怀", "亲情", "长辈"];

    /// <summary>Content that is searched alone: its own parts.</summary>
    private static kevr_noun? OnlyNoun =>
        PublicData.instance.kevrNoun is { sceneType: "LCJP_MODELS" or "KEVR_MODELS" } noun ? noun : null;

    /// <summary>What was typed, and what is known by it.</summary>
    public async Task Search()
    {
        string key = searchKey;
        if (key.Length == 0)
        {
            updateSubView(SubViewType.DefaultView);
            return;
        }

        BannerController(false);
        if (World.Current.Settings.GetInt("GuanHuai") != 1 && careWords.Any(key.Contains))
        {
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.SearchGuanHuaiTip, "");
        }

        List<SearchResDefinition> found = Find(SearchKeywordDefined.GetInstance().WordsFor(key, currentSearchType), key);
        Tick.StartRoutineInvoke(SearchKeywordDefined.GetInstance().AsyncSearchResult(key, found.Count > 0 ? 1 : 0));
        if (found.Count > 0)
        {
            Show(found);
            SearchHistoryDefined.GetInstance().InsertHistory(key, currentSearchType);
            return;
        }

        SearchWords online = await SearchKeywordDefined.GetInstance().HttpGetKeyList(key, currentSearchType.ToString());
        if (IsStill(key))
        {
            BannerController(online.Words.Count > 0);
            Words.SearchKeyByBtn(online.Words, key);
            updateSubView(online.Words.Count > 0 ? SubViewType.AssociationView : SubViewType.Empty);
        }
    }

    private async Task<SearchWords> FindWords(string key) => OnlyNoun is { } noun
        ? new SearchWords(SearchResDefined.GetInstance(false).GetAssociativeWordListByNounNo(noun.nounNo, key, currentSearchType, true), -1)
        : await SearchKeywordDefined.GetInstance().GetAssociativeWordList(key, currentSearchType);

    /// <summary>A word of the history or of the popular ones.</summary>
    private void SearchAgain(string keyword)
    {
        kelto_log.kelto_write_log("点击了历史搜索或者热门搜索" + keyword);
        Write(keyword);
        List<SearchResDefinition> found = Find([.. SearchKeywordDefined.GetInstance().LocalWords(keyword, currentSearchType), keyword], keyword);
        if (found.Count > 0)
        {
            BannerController(false);
            Show(found);
        }
        else
        {
            Guard.Follow(this, Search());
        }
    }

    /// <summary>The field shows a known name in the language; it is sought as the content has it.</summary>
    private void Write(string word)
    {
        Field.Text = UiPackage.Say(PackageName, word);
        searchKey = word;
    }

    private void ShowWord(string word)
    {
        string typed = searchKey;
        Write(word);
        BannerController(false);
        Show(Find([word], word, typed));
        SearchHistoryDefined.GetInstance().InsertHistory(word, currentSearchType);
        SearchOpening.Count(new SearchResDefinition { ResName = word });
    }

    /// <summary>Results of the words, and the parts of the calling view that have the name.</summary>
    /// <param name="typed">What may tell a side, if not the name does.</param>
    private List<SearchResDefinition> Find(List<string> words, string key, string? typed = null)
    {
        SearchResDefined results = SearchResDefined.GetInstance(false);
        if (OnlyNoun is { } noun)
        {
            return results.GetSearchResultListByNounNo(noun.nounNo, key, currentSearchType, true);
        }

        List<SearchResDefinition> found = results.GetSearchResultList([.. words.Distinct()], currentSearchType);
        found.ForEach(result => result.ResNo = SearchKeywordDefined.OnSide(result.ResNo, typed ?? key));
        return currentModelView.Length == 0 || found.Exists(result => result.AppId == currentModelView)
            ? found
            : [.. found, .. results.GetSearchResultListByNounNo(currentModelView, key, currentSearchType, false)];
    }

    private void Show(List<SearchResDefinition> found)
    {
        if (found.Count == 0)
        {
            updateSubView(SubViewType.Empty);
            return;
        }

        updateSubView(SubViewType.ResultView); // first: a hidden view doesn't know its size
        Results.RequestData(found, currentSearchType, currentModelView);
    }
}
