namespace Kelto.Module;

/// <summary>What a scene tells its loading panel.</summary>
public sealed record LoadingMsgItem(bool IsShow, string TipContent, float Percent);
