namespace Kelto.Module;

/// <summary>The choices of a bar, and the one that is made at first.</summary>
public sealed record MenuChooseData(List<string> MenuList, int defualtChooseIndex);
