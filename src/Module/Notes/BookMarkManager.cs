using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The bookmarks of the first edition, and every saved view whose content can't restore it by itself: the content opens
/// by its number and takes the view when it stands.
/// </summary>
public sealed class BookMarkManager
{
    private MarkerEntity? pending;

    /// <summary>The member's bookmarks may be others now: who shows them asks the server anew.</summary>
    public event Action? Outdated;

    public static BookMarkManager instance => World.Current.Single<BookMarkManager>();

    /// <summary>Content is on its way that will take a saved view.</summary>
    public bool IsLoadBookmark => pending is not null;

    public void InitBookmarks() => Outdated?.Invoke();

    /// <param name="json">The bookmark with the number of its content and the view that it saved.</param>
    public void LoadBookmark(string json)
    {
        JsonNode? record = Json.Read(json);
        string view = record.TextOf("mark_data");
        var mark = new MarkerEntity { nounNo = record.TextOf("appid"), markData = view.Length > 0 ? view : record.TextOf("mark") };
        if (mark.nounNo.Length == 0)
        {
            kelto_log.error_log("A bookmark names no content.");
        }
        else if (mark.markData.Length == 0)
        {
            EngineMessageManager.Instance.changeSubmodel(mark.nounNo, AddScentType.ReplaceCurrent, PPTRkeyMode.CopyPTT);
        }
        else
        {
            LoadMarker.Instance.Open(mark, LabelMode.ShowLabelMode, AddScentType.ReplaceCurrent);
        }
    }

    /// <summary>The next content that stands takes this view, if it hasn't done so by itself.</summary>
    public void Expect(MarkerEntity mark) => pending = mark;

    /// <summary>Gives the content that stands now the view that was saved of it.</summary>
    public IEnumerator startLoadBookMark(Action callback)
    {
        if (pending is { } mark)
        {
            pending = null;
            allMarkCompress? record = allMarkCompress.Read(mark.markData);
            if (OlderView.Current.IsOpen)
            {
                RestoreOlder(mark, record);
            }
            else if (SceneManagement.instance.getCurrentScene()?.modelViewList.FirstOrDefault() is { BookMark: null } view
                && view._kevrNoun?.nounNo == mark.nounNo)
            {
                Place(view, mark, record);
            }
        }

        callback();
        yield break;
    }

    private static void RestoreOlder(MarkerEntity mark, allMarkCompress? record)
    {
        if (record is not null && PublicData.instance.kevrNoun?.nounNo == mark.nounNo)
        {
            ShotManager.instance?.RevertShot(record);
        }
    }

    private static void Place(BaseModelView view, MarkerEntity mark, allMarkCompress? record)
    {
        if (record is not null)
        {
            view.ChangeCamera(record.touch_Params);
        }
        else
        {
            view.ChangeCamera(mark.KevrNoun?.camera_params, false);
        }
    }
}
