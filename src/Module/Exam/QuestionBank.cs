/*
 * Ties each question bank's number to the exam scene it opens. Open turns the number into a title
 * and passes both on in a MenuData, while IsAcupuncture tells the three acupoint banks from the
 * others.
 */
namespace Kelto.Module;

/// <summary>The numbers under which the question banks open; their pages know the same.</summary>
internal static class QuestionBank
{
    public const string Meridians = "EXAMACU001";
    public const string ExtraMeridians = "EXAMACU002";
    public const string ExtraPoints = "EXAMACU003";
    public const string Anatomy = "EXAM3D001";
    public const string Texts = "EXAM2D001";

    /// <summary>Papers of these have no majors.</summary>
    public static bool IsAcupuncture(string? number) => number is Meridians or ExtraMeridians or ExtraPoints;

    /// <summary>
    /// A new bank needs its number here and a case in the switch below; without the case it would
    /// get the title of the last arm.
    /// </summary>
    [ScreenFor(Meridians, ExtraMeridians, ExtraPoints, Anatomy, Texts)]
    internal static ExamScene Open(string number)
    {
        // Among the registered numbers only Anatomy reaches the last arm.
        string name = number switch
        {
            Meridians => "十二经脉定位练习",
            ExtraMeridians => "奇经八脉定位练习",
            ExtraPoints => "经外奇穴定位练习",
            Texts => "文字题",
            _ => "3D题",
        };
        // The banks share one scene and differ only in this entry, with the title serving as both
        // model and type name.
        return new ExamScene("Exam", "exam2d", new MenuData { app_id = number, model_name = name, type_name = name });
    }
}
