namespace Kelto.Module;

/// <summary>What a view of landmarks shows.</summary>
/// <param name="SplitType">"BZ" landmarks, "JG" structures, "XT" forms, "CLD" the heart.</param>
/// <param name="LoadModelName">Begins the names of parts that lie over a structure.</param>
public sealed record BzjgXtTypeData(string SplitType, string LoadModelName)
{
    /// <summary>None for other kinds of scenes.</summary>
    public static BzjgXtTypeData? Of(string? sceneType) => sceneType switch
    {
        "BONE_SIGN" or "ALL_BONE_SIGN" or "TEXTBOOK_ALL_BONE_SIGN" => new("BZ", "GXBZ"),
        "BONE_STRUCTRURE" or "ALL_BONE_STRUCTRURE" or "TEXTBOOK_ALL_BONE_STRUCTRURE" => new("JG", "GXJG"),
        "BONE_Form" or "ALL_BONE_Form" or "TEXTBOOK_ALL_BONE_Form" => new("XT", "GXXT"),
        "CLD" or "TEXTBOOK_CLD" => new("CLD", "CLD"),
        _ => null,
    };
}
