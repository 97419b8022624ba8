/*
 * Routes online search calls to the ISearchInterface held in SearchSystem.Server. SearchSystem
 * passes the arguments on unchanged and adds no result of its own; answers reach the caller only
 * through the callbacks, since every method returns void. The acupuncture classes fill the same
 * role by throwing, so choosing one of them turns each search call into an exception.
 */
namespace Kelto.Module;

/// <summary>The online search of an edition's server.</summary>
public interface ISearchInterface
{
    void GetHotListData(Action<string> onSuccess, Action<string> onError);

    void CountUserClick(Dictionary<string, string> form, Action<string> onSuccess, Action<string> onError);

    /// <summary>
    /// Takes the type before fyParam; GetOnlineSearchResult has these two the other way round.
    /// </summary>
    void GetOnlineAssociativeWordList(string keyword, SearchType type, string fyParam, Action<List<string>> callback);

    void GetOnlineSearchResult(string keyword, string fyParam, SearchType type, Action<List<SearchResDefinition>> callback);
}

/// <summary>Asks the server that was chosen; there is none at first.</summary>
public sealed class SearchSystem : SingletonSystem<SearchSystem>
{
    /// <summary>
    /// While this is null, the calls below do nothing: neither onSuccess, onError nor callback
    /// runs, so a caller must not count on an answer.
    /// </summary>
    public ISearchInterface? Server { get; set; }

    public void GetHotListData(Action<string> onSuccess, Action<string> onError) => Server?.GetHotListData(onSuccess, onError);

    public void CountUserClick(Dictionary<string, string> form, Action<string> onSuccess, Action<string> onError) =>
        Server?.CountUserClick(form, onSuccess, onError);

    public void GetOnlineAssociativeWordList(string keyword, SearchType type, string fyParam, Action<List<string>> callback) =>
        Server?.GetOnlineAssociativeWordList(keyword, type, fyParam, callback);

    public void GetOnlineSearchResult(
        string keyword, string fyParam, SearchType type, Action<List<SearchResDefinition>> callback) =>
        Server?.GetOnlineSearchResult(keyword, fyParam, type, callback);
}

/// <summary>The acupuncture editions have no online search.</summary>
public class PewaInlandSearchImpl : ISearchInterface
{
    /// <summary>
    /// Throws straight to the caller; onError is not invoked.
    /// </summary>
    public void GetHotListData(Action<string> onSuccess, Action<string> onError) => throw new NotSupportedException();

    public void CountUserClick(Dictionary<string, string> form, Action<string> onSuccess, Action<string> onError) =>
        throw new NotSupportedException();

    public void GetOnlineAssociativeWordList(string keyword, SearchType type, string fyParam, Action<List<string>> callback) =>
        throw new NotSupportedException();

    public void GetOnlineSearchResult(
        string keyword, string fyParam, SearchType type, Action<List<SearchResDefinition>> callback) =>
        throw new NotSupportedException();
}

public sealed class PewaInternationSearchImpl : PewaInlandSearchImpl;
