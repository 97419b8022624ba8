namespace Kelto.Module;

/// <summary>A date of the Chinese calendar. The year is the civil one in which most of it lies.</summary>
public sealed record DateLunar(int Year, int Month, int Day, bool LunarLeap);
