namespace Kelto.Module;

/// <summary>A question of any kind with what the member answered.</summary>
public sealed class QuestionUserList
{
    public int parent_id { get; set; }

    /// <summary>The view in which the question is asked; none for a text question.</summary>
    public string? app_id { get; set; }

    public QuestionType questionType { get; set; }

    public string? img { get; set; }

    /// <summary>The letters of the right options, or the name of the part to pick.</summary>
    public string? correct { get; set; }

    public string? level { get; set; }

    public string? question_type { get; set; }

    public string? title { get; set; }

    public string? type { get; set; }

    public string? option_d { get; set; }

    public string? option_e { get; set; }

    public string? option_b { get; set; }

    public string? option_c { get; set; }

    public string? zhendepth { get; set; }

    public string? zhenspec { get; set; }

    public string? zhentrick { get; set; }

    /// <summary>Parts that are hidden while the question is asked.</summary>
    public string? hide_models { get; set; }

    public string? question_range { get; set; }

    public string? questionAnalysis { get; set; }

    public int id { get; set; }

    public int chapter_id { get; set; }

    public string? option_a { get; set; }

    public string? add_time { get; set; }

    /// <summary>Its place in the paper, from 0.</summary>
    public int page { get; set; }

    /// <summary>None while the question is unanswered.</summary>
    public UserSelectInfo? userSelectInfo { get; set; }

    /// <summary>Without a type the number of right letters decides.</summary>
    internal bool IsSingleChoice => string.IsNullOrEmpty(type) ? (correct?.Length ?? 0) <= 1 : type == "单选";

    internal QuestionUserList Copy()
    {
        var copy = (QuestionUserList)MemberwiseClone();
        copy.userSelectInfo = userSelectInfo?.Copy();
        return copy;
    }
}
