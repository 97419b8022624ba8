namespace Kelto.Module;

/// <summary>The chapters of textbooks, from the server or as they were loaded last.</summary>
public static class TextBookDefined
{
    /// <summary>None, and the user knows why, when a book was never loaded and can't be now.</summary>
    public static async Task<TextBookRoot?> GetChapterData(string appid)
    {
        string path = DataPathOf(appid);
        string address = $"{Api.BaseUrlJiePou}{NetInterface.GetBookChapter}{Uri.EscapeDataString(appid)}";
        JsonAnswer answer = await HttpHelper.HTTPJsonGet(address, HttpHelper.PatienceBeside(path));
        TextBookRoot? book = await Task.Run(() => OfflineCopy.Read(answer.IsAnswered ? answer.Text : null, path, Parse));
        if (book is null)
        {
            ExamDefined.Tell("请检查网络");
        }

        return book;
    }

    /// <summary>Each book has a file of its own.</summary>
    internal static string DataPathOf(string appid)
    {
        PublicData.instance.RefreshTextBookPath();
        string name = new([.. appid.Where(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-')]);
        return $"{PublicData.instance.TextBookPath}TextBookData_{name}.json";
    }

    /// <summary>None for an answer that refuses.</summary>
    private static TextBookRoot? Parse(string text) => ExamJson.Parse<TextBookRoot>(text) is { treeList: not null } book ? book : null;
}
