using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Saves the bookmarks that a member made in an older edition as marks of this one.</summary>
public sealed class MarkConvertController
{
    public static MarkConvertController Instance => World.Current.Single<MarkConvertController>();

    /// <summary>The host hears of each one, and of the end.</summary>
    public void GetUserBookMarksAndConvert(string memberId) => Guard.Follow(this, ConvertAll(memberId));

    /// <summary>The view as this edition keeps it. Without a pose it stands as content usually does.</summary>
    internal static MarkerEntity MarkOf(BookMarkEntity old)
    {
        Mark3D view = old.Mark3D ?? new Mark3D();
        var record = new allMarkCompress
        {
            touch_Params = allMarkCompress.Read($$"""{"touch_Params":{{view.camera_Params}},"mdatas":[]}""")?.touch_Params
                ?? new touch_params { axis_pos = new vector3 { z = -4.5f }, axis_scale = new vector3 { x = 1, y = 1, z = 1 } },
            mdatas = [.. view.mms.Select(part => new modelState
            {
                N = part.name, T = string.Join(',', Bit(part.isActive), Bit(part.isselect), 0, Bit(part.isTrans)), Loc = part.pos,
            })],
            is_multi_Mode = view.is_multi_Mode,
            isSpliteMode = view.isSpliteMode,
        };
        return new MarkerEntity
        {
            title = old.Bookmark?.name ?? "", nounNo = old.Bookmark?.appid ?? "", markData = JsonSerializer.Serialize(record),
        };
    }

    private static int Bit(bool isSet) => isSet ? 1 : 0;

    private static async Task ConvertAll(string memberId)
    {
        List<BookMarkEntity> marks = new ResRelationDaoImpl().Convert3DToCorvalis(await Download(memberId)) ?? [];
        int failures = 0;
        for (int i = 0; i < marks.Count; i++)
        {
            failures += await Save(MarkOf(marks[i])) ? 0 : 1;
            EngineMessageManager.SendMessageToRn(FrameWorkMessage.markConvertProgress, ((i + 1f) / marks.Count).ToString("0.00"));
        }

        if (failures > 0)
        {
            HttpTool.ToastMsg($"{failures}个书签没有转换，请稍后再试");
        }

        EngineMessageManager.SendMessageToRn("TarvonikOldMarkConvertDone");
    }

    /// <summary>None unless this build knows the server of the older editions.</summary>
    private static async Task<List<BookMarkEntity>> Download(string memberId)
    {
        ServerAddresses servers = ServerAddresses.Current;
        if (servers.Bookmarks.Length == 0)
        {
            return [];
        }

        string? answer = await HttpHelper.HTTPJsonGetNotToken(
            $"{servers.Bookmarks}?mb_id={Uri.EscapeDataString(memberId)}&token={Uri.EscapeDataString(servers.BookmarksToken)}");
        return Json.Read(answer) is null ? [] : [.. (JsonHelper.FromJson<bookmark>(answer!) ?? []).Select(Read)];
    }

    private static BookMarkEntity Read(bookmark old) => new()
    {
        Bookmark = old,
        Mark3D = Json.Read(old.mark.Replace('\\', '"')) is { } view ? JsonHelper.Read<Mark3D>(view.ToJsonString()) : null,
    };

    private static Task<bool> Save(MarkerEntity mark)
    {
        var end = new TaskCompletionSource<bool>();
        NoteDefined.Save(mark, () => end.SetResult(true), _ => end.SetResult(false));
        return end.Task;
    }
}
