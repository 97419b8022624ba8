using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>A body region of the ultrasound module.</summary>
public sealed class JGCSDefinition
{
    public string nounNo { get; set; } = "";

    public string nounName { get; set; } = "";

    public string sceneType { get; set; } = "";

    /// <summary>These content items keep their icon in the column of the camera's distance.</summary>
    [Column("cameraDistance")]
    public string iconUrl { get; set; } = "";

    /// <summary>Marks content that was taken back.</summary>
    public string is_delete { get; set; } = "";
}

public sealed class JGCSDefined : ListDefined<JGCSDefinition>
{
    protected override string ParsedName => "JGCS";

    internal override IReadOnlyCollection<string> ReadTables => ["kevr_noun"];

    public static JGCSDefined GetInstance() => Loaded<JGCSDefined>();

    protected override bool IsKept(JGCSDefinition row) => row.sceneType == "JGCS" && IsLive(row.is_delete);

    protected override void Load() => Init("kevr_noun");
}
