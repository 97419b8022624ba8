namespace Kelto.Module;

/// <summary>Where a practice comes from.</summary>
public enum PracticeType
{
    System_Practice = 0,
    MY_Practice = 1,
}

/// <summary>How the paper on display is kept: this stays with it, whatever the home page shows meanwhile.</summary>
/// <param name="Type">A chapter or an own paper.</param>
/// <param name="IsUpdate">A saved own paper that was opened again.</param>
/// <param name="IsWrongOnly">Only what was wrong is asked again.</param>
public readonly record struct PaperKind(PracticeType Type, bool IsUpdate, bool IsWrongOnly);
