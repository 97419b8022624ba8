namespace Kelto.Module;

/// <summary>How far the member has come in a paper.</summary>
public sealed class QuestionsInfo
{
    /// <summary>So many questions are answered.</summary>
    public int surplusProgress { get; set; }

    /// <summary>So many questions the paper has.</summary>
    public int paperlenght { get; set; }

    /// <summary>The member has moved through the paper or answered something.</summary>
    public bool isprogress { get; set; }

    public int paper_id { get; set; }

    public string? paper_name { get; set; }

    /// <summary>The question last shown, from 0.</summary>
    public int page { get; set; }

    public string? chapter_name { get; set; }

    public string? app_id { get; set; }

    public string? bigListName { get; set; }

    internal QuestionsInfo Copy() => (QuestionsInfo)MemberwiseClone();
}
