namespace Kelto.Module;

/// <summary>A message held back until its receiver runs.</summary>
public sealed record CacheMessageData(FunctionID source, SceneMessageCMD cmd, object? para);
