namespace Kelto.Module;

/// <summary>A request for content, as long as it has to wait.</summary>
public sealed record AppLoadInfo(string appId, AddScentType type, PPTRkeyMode pptRkeyMode);
