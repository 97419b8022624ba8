namespace Kelto.Module;

/// <summary>Picks a date and a time.</summary>
public static class TimePickerScene
{
    /// <summary>Empty when the pick was cancelled.</summary>
    public static Task<string> BuildAsync(DateTime start) => Task.FromResult("");
}
