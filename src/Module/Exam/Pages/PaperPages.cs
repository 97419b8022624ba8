/*
 * Chooses the scene for a paper from its first question alone. An ACU question goes to
 * AcuExamScene, one without a view to the text page, and others to OnModel, which checks the view
 * first. A caller must expect null from SceneFor.
 */
namespace Kelto.Module;

/// <summary>Which page asks the questions of a paper. Its first question decides.</summary>
internal static class PaperPages
{
    private static readonly HashSet<string> viewsWithQuestions =
        ["MODELS", "DetailSystem", "ALL_BONE_Form", "ALL_BONE_SIGN", "ALL_BONE_STRUCTRURE"];

    /// <summary>None, and the log tells why, when no page can ask them.</summary>
    public static BaseKeltoScene? SceneFor(PaperList paper, MenuData bank, ExamOptionMode mode)
    {
        // The pattern fails for a missing list as well as for an empty one.
        if (paper.questionLists is not [var first, ..])
        {
            const string Empty = "当前章节没有题目";
            kelto_log.error_log(Empty);
            ExamDefined.Tell(Empty);
            return null;
        }

        string view = first.app_id ?? "";
        // Tested before the view, so an ACU question gets its scene even without an app_id.
        if (first.questionType == QuestionType.ACU)
        {
            return new AcuExamScene(view, mode);
        }

        return StringUtils.isNull(view) ? new ExamOptionScene(view, "2DExam", bank, mode) : OnModel(view, mode);
    }

    private static ModelExamScene? OnModel(string view, ExamOptionMode mode)
    {
        if (SceneManagement.instance.GetNounDBData(view) is not { } noun)
        {
            kelto_log.error_log("当前3d题目的视图不存在：" + view);
            return null;
        }

        // The sceneType must match an entry exactly, capitals included; a missing one is refused
        // too.
        if (!viewsWithQuestions.Contains(noun.sceneType ?? ""))
        {
            kelto_log.error_log("当前场景id还不支持3d题目：" + view);
            return null;
        }

        return new ModelExamScene(view, PPTRkeyMode.CopyPTT, mode);
    }
}
