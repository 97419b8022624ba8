namespace Kelto.Module;

/// <summary>The host opens a mark by its number.</summary>
internal static class MarkCommands
{
    [HostCommand(SceneReactMessage.MarkerData)]
    internal static void Show(string data) => Open(data, LoadMarker.Instance.ShowNewMarker);

    [HostCommand(SceneReactMessage.MarkerEdit)]
    internal static void Edit(string data) => Open(data, LoadMarker.Instance.MarkerEditMode);

    [HostCommand(SceneReactMessage.ShowBookmark)]
    internal static void ShowOld(string data) => BookMarkManager.instance.LoadBookmark(data);

    [HostCommand(SceneReactMessage.TarvonikOldMarkConvert)]
    internal static void ConvertOld(string data) => MarkConvertController.Instance.GetUserBookMarksAndConvert(data);

    private static void Open(string data, Action<string> open)
    {
        if (Json.Read(data).TextOf("mkNo") is { Length: > 0 } number)
        {
            open(number);
        }
    }
}
