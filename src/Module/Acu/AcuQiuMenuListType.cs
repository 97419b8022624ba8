namespace Kelto.Module;

/// <summary>Where the list of acupoints and meridians stands.</summary>
public enum AcuQiuMenuListType
{
    Default,
    Indent,
}
