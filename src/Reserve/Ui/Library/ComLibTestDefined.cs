/*
 * Supplies two fixed menus and a tree of exam chapters read from a JSON file in the package. For
 * the tree, GetPewaChapterData parses the file, GetPewaChapterTreeData picks one bank and walks
 * its chapters, and Chapter adds a leaf for each paper with its question count. Nothing is cached,
 * so each call reads the file again.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The sample data of the component library, the chapters of the acupuncture exercises among them.</summary>
public sealed class ComLibTestDefined
{
    /// <summary>The question bank whose chapters are shown.</summary>
    private const string FirstAcupunctureBank = QuestionBank.Meridians;

    public static string normalExamDataPath => ExamDefined.normalExamDataPath;

    public static string ExamACUDataPath =>
        World.Current.Folders.InPackage(Path.Combine("Exam", "Exam_ch", "ExamAcuData_ch.json"));

    public static ComLibTestDefined GetInstance() => World.Current.Single<ComLibTestDefined>();

    public MenuListViewData GetMenuListViewData() => Menu("系统训练", "我的训练");

    public MenuListViewData GetData2() => Menu("皮下组织", "耳上肌", "颞筋膜浅层", "颞肌", "耳颞神经的分支");

    /// <summary>The exam document; none when its file is missing or broken.</summary>
    public JsonNode? GetPewaChapterData()
    {
        // Broken JSON and file errors, a missing file or folder among them, are logged and end in
        // null; other exceptions reach the caller.
        try
        {
            return JsonNode.Parse(File.ReadAllText(ExamACUDataPath));
        }
        catch (JsonException)
        {
            kelto_log.error_log("error readErrorData :" + ExamACUDataPath);
        }
        catch (IOException)
        {
            kelto_log.error_log("error AddACUExam : " + ExamACUDataPath);
        }

        return null;
    }

    /// <summary>Bank, chapters and papers as records of a folding list; none without papers.</summary>
    public TreeListViewData? GetPewaChapterTreeData()
    {
        // A missing file, a bigList that is not an array and an unknown bank all come out as null
        // here.
        JsonNode? bank = (GetPewaChapterData()?["bigList"] as JsonArray)?
            .FirstOrDefault(known => known.GetValueEx("app_id", "") == FirstAcupunctureBank);
        if (bank is null)
        {
            return null;
        }

        var root = new TreeListViewData
        {
            Title = bank.GetValueEx("name", ""), Data = new[] { "root" }, IsExpend = true,
        };
        // A chapterList that is missing or not an array counts as empty, which leaves the root
        // without children.
        foreach (JsonNode? chapter in bank["chapterList"] as JsonArray ?? [])
        {
            // Chapters without papers are left out, so no branch of the tree is empty.
            if (chapter?["paperList"] is JsonArray { Count: > 0 } papers)
            {
                root.AddChild(Chapter(bank, chapter.GetValueEx("chapter_name", ""), papers));
            }
        }

        return root.Childs.Count > 0 ? root : null;
    }

    /// <summary>
    /// Each name serves as both the normal and the selected caption.
    /// </summary>
    private static MenuListViewData Menu(params string[] names) =>
        new() { Menus = [.. names.Select(name => new MenuListItemData { Name = name, SelectName = name })] };

    private static TreeListViewData Chapter(JsonNode bank, string name, JsonArray papers)
    {
        var chapter = new TreeListViewData { Title = name, Data = new[] { name, "" }, IsExpend = true };
        foreach (JsonNode? paper in papers)
        {
            string title = paper.GetValueEx("name", "");
            string count = new string('\t', 7) + $"共 {CountQuestions(paper)} 题";
            // Written with the invariant culture because the id goes into Data as text and must
            // not vary with the machine's settings.
            string id = paper.GetValueEx("paper_id", 0).ToString(CultureInfo.InvariantCulture);
            // Data is read by position, so keep the order: title, count, chapter, bank id, paper
            // id, bank name. A chapter's own Data has two entries and the root's one, so the
            // length differs by level.
            chapter.AddChild(new TreeListViewData
            {
                Title = title,
                SecondTitle = count,
                Data = new[] { title, count, name, bank.GetValueEx("app_id", ""), id, bank.GetValueEx("name", "") },
            });
        }

        return chapter;
    }

    /// <summary>
    /// The questionsInfos object, when present, decides the count; otherwise the ids are counted
    /// without empty entries, so "12,15,,18" gives 3. The key "paperlenght" has to match the file's
    /// spelling.
    /// </summary>
    private static int CountQuestions(JsonNode? paper) => paper?["questionsInfos"] is JsonObject progress
        ? progress.GetValueEx("paperlenght", 0)
        : paper.GetValueEx("question_ids", "").Split(',', StringSplitOptions.RemoveEmptyEntries).Length;
}
