using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The exercises: the tree of all question banks, the book of wrong answers, and the paper being worked, which is a
/// part of one of the two. What pages write into it is saved with them.
/// </summary>
public sealed partial class ExamDefined
{
    private const string NoNetwork = "请检查网络";
    private const string Tree = "normalExamData";
    private const string Book = "errorExamData";

    /// <summary>Changes with each visit, so that late answers of the one before are dropped.</summary>
    private int visit;

    /// <summary>Where the loaded exercises belong: another member may have signed in before they are saved.</summary>
    private string? folder;

    public ExamDefined() => World.Current.Quit += SaveExamData;

    public ExamRoot? Examroot { get; private set; }

    /// <summary>None while nothing was answered wrongly.</summary>
    public ExamRoot? ErrorExamRoot { get; private set; }

    public PaperList? CurrentPaperList { get; internal set; }

    public static string normalExamDataPath => PathOf(Tree);

    public static string errorExamDataPath => PathOf(Book);

    public static ExamDefined GetInstance() => World.Current.Single<ExamDefined>();

    /// <summary>Loads tree and book; the callback gets the tree when there is one.</summary>
    public Task Init(Action<ExamRoot>? callback) => GetChapterData(callback);

    /// <summary>Reads the book anew, as it was saved last.</summary>
    public async Task ReadErrorExamData() => TakeBook(await ExamFiles.Read(errorExamDataPath));

    /// <summary>Writes down tree and book as they are now.</summary>
    public void SaveExamData()
    {
        if (Examroot is not null)
        {
            ExamFiles.Write(OwnPathOf(Tree), Examroot.Copy());
        }

        if (Examroot is not null || ErrorExamRoot is not null)
        {
            ExamFiles.Write(OwnPathOf(Book), ErrorExamRoot?.Copy()); // also while a slow server still holds the tree back
        }
    }

    /// <summary>Forgets all that is loaded.</summary>
    public void Exit()
    {
        visit++;
        (Examroot, ErrorExamRoot, CurrentPaperList, review) = (null, null, null, null);
    }

    /// <summary>Says to the user what became of a request.</summary>
    internal static void Tell(string text) =>
        EngineMessageManager.SendMessageToRn(SceneInnerMessage.AnswerUploadStatus, Kelto_DirFiles.ToSixteen(text) ?? "");

    internal static bool IsBook(string path) => Path.GetFileName(path).StartsWith(Book, StringComparison.Ordinal);

    private string OwnPathOf(string name) => folder is null ? PathOf(name) : folder + NameOf(name);

    private static string PathOf(string name)
    {
        PublicData.instance.RefreshExamPath();
        return PublicData.instance.ExamPath + NameOf(name);
    }

    private static string NameOf(string name) =>
        $"{name}{(MultiLanguageSystem.Instance.CurrentLanguage == Language.Language_CN ? "" : "_en")}.json";

    private async Task GetChapterData(Action<ExamRoot>? callback)
    {
        int asked = ++visit;
        string path = normalExamDataPath;
        folder = PublicData.instance.ExamPath;
        OwnParts.TakeRest();
        Task<ExamFile> savedTree = ExamFiles.Read(path);
        JsonAnswer answer = await HttpHelper.HTTPJsonGet(Api.BaseUrlJiePou + NetInterface.GetChapter, HttpHelper.PatienceBeside(path));
        ExamRoot? fresh = answer.IsAnswered ? await ExamJson.Read<ExamRoot>(answer.Text) : null;
        ExamFile saved = await savedTree;
        ExamFile book = await ExamFiles.Read(OwnPathOf(Book)); // now, as it may have been worked meanwhile
        if (asked != visit)
        {
            return;
        }

        if ((TakeFresh(fresh, saved) ?? saved.Root) is not { } tree)
        {
            TellUnreadable(path, saved, answer.Text);
            return;
        }

        if (fresh == tree && saved.Text is null)
        {
            ExamFiles.Write(path, answer.Text);
        }

        Examroot = tree;
        TakeBook(book);
        callback?.Invoke(tree);
    }

    /// <summary>The server's tree with the progress of this device; none when it has sent no banks.</summary>
    private static ExamRoot? TakeFresh(ExamRoot? fresh, ExamFile saved)
    {
        if (fresh?.bigList is null)
        {
            return null;
        }

        foreach (BigList bank in fresh.bigList.Where(bank => !QuestionBank.IsAcupuncture(bank.app_id)))
        {
            bank.majorList ??= fresh.majorList;
        }

        fresh.TakeProgress(saved.Root);
        return fresh;
    }

    private static void TellUnreadable(string path, ExamFile saved, string answer)
    {
        if (saved.Failure is { } failure)
        {
            kelto_log.error_log($"文件读取异常,请检查:{failure}");
            kelto_log.kelto_write_log($"path----{path}----content---{saved.Text}----exception:---{answer}");
        }

        Tell(NoNetwork);
    }

    private void TakeBook(ExamFile book)
    {
        if (book.Text is null || book.Failure is not null)
        {
            kelto_log.kelto_write_log("当前没有错题库");
            return;
        }

        ErrorExamRoot = book.Root;
        kelto_log.kelto_write_log(() => $"ReadErrorExamData---path----{errorExamDataPath}----content---{book.Text}");
    }
}
