namespace Kelto.Module;

/// <summary>The host opens a mark by its number.</summary>
internal static class MarkCommands
{
    /// <summary>A mark is changed where it is read: its note and the save button have what is needed.</summary>
    [HostCommand(SceneReactMessage.MarkerData, SceneReactMessage.MarkerEdit)]
    internal static void Open(string data)
    {
        if (Json.Read(data).TextOf("mkNo") is { Length: > 0 } number)
        {
            LoadMarker.Instance.ShowNewMarker(number);
        }
    }
}
