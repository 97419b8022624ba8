namespace Kelto.Module.Courseware;

/// <summary>How the names begin of pictures that stand for something else.</summary>
internal static class ConstPrefixPPTSave
{
    /// <summary>For a saved view of a model.</summary>
    public const string PREFIX_MARK = "KELTO_MARK_";

    /// <summary>For a content that opens.</summary>
    public const string PREFIX_IMAGE_GOTO = "KELTO_GOTO_";

    public const string PREFIX_VIDEO = "KELTO_VIDEO_";
}
