using System.Diagnostics.CodeAnalysis;

namespace Kelto.Module;

/// <summary>What every step of filing a wrong question asks first.</summary>
internal static class WrongBook
{
    /// <summary>False, with a line, when paper or question is missing.</summary>
    public static bool Check([NotNullWhen(true)] PaperList? paper, [NotNullWhen(true)] QuestionUserList? question, string noPaper = "localpaperList不存在")
    {
        if (paper is null)
        {
            kelto_log.error_log(noPaper);
        }
        else if (question is null)
        {
            kelto_log.error_log("para不存在");
        }

        return paper is not null && question is not null;
    }
}
