using System.Collections;

namespace Kelto.Module;

/// <summary>Sends a mark to the server once its picture is there and its words are whole.</summary>
public sealed class MarkSaveFunction(
    MarkSaveScene scene, MarkSaveWords words, MarkerEntity mark, string picture, Action? confirm, Action? close)
    : PageFunction(scene, "Notes", "Save")
{
    private const int LongestTitle = 10;
    private const string NoPicture = "图片上传失败，请重试~~";
    private bool isSaved;

    public MarkSaveWords Words => words;

    public MarkerEntity Mark => mark;

    /// <summary>The file of the view's picture; empty when the disk had no room for it.</summary>
    public string Picture => picture;

    public override void UiDispose()
    {
        base.UiDispose();
        scene.Left();
        if (!isSaved)
        {
            close?.Invoke();
        }
    }

    /// <summary>After a failure the page stays with all that was typed.</summary>
    public void Save(string title, string note, string labels, Action failed)
    {
        (title, note, labels) = (title.Trim(), note.Trim(), labels.Trim());
        if (FaultOf(title, note) is { Length: > 0 } fault)
        {
            Fail(fault, failed);
            return;
        }

        (mark.title, mark.note, mark.labels) = (title, note, labels);
        FormWait.Send(
            "mark", (saved, refused) => Tick.StartRoutineInvoke(Send(saved, refused)), _ => Finish(),
            error => Fail(error == NoPicture ? error : "保存失败：" + SessionEnd.Reason(error), failed));
    }

    private static string FaultOf(string title, string note) =>
        title.Length == 0 ? "标题不能为空"
        : new System.Globalization.StringInfo(title).LengthInTextElements > LongestTitle ? "标题不能超过10个字"
        : note.Length == 0 ? "笔记不能为空"
        : "";

    /// <summary>The server gives each picture its address first; those that have one already aren't sent again.</summary>
    private IEnumerator Send(Action<string> saved, Action<string> refused)
    {
        if (mark.iconUrl.Length == 0)
        {
            yield return HttpHelper.UploadImg(picture, url => mark.iconUrl = url);
        }

        foreach (MarkerImgEntity laid in mark.markerImgs.Where(laid => mark.iconUrl.Length > 0 && laid.url.Length == 0))
        {
            yield return HttpHelper.UploadImg(laid.localurl, url => laid.url = url);
        }

        foreach (MarkerDrawEntity drawn in mark.markerDraws.Where(drawn => mark.iconUrl.Length > 0 && drawn.iconUrl.Length == 0))
        {
            yield return HttpHelper.UploadImg(drawn.loacalImgUrl, url => drawn.iconUrl = drawn.generateImgUrl = url);
        }

        if (mark.iconUrl.Length == 0 || mark.markerImgs.Exists(static laid => laid.url.Length == 0)
            || mark.markerDraws.Exists(static drawn => drawn.iconUrl.Length == 0))
        {
            refused(NoPicture);
        }
        else
        {
            NoteDefined.Post(mark, saved, refused);
        }
    }

    private static void Fail(string reason, Action failed)
    {
        HttpTool.ToastMsg(reason);
        failed();
    }

    private void Finish()
    {
        isSaved = true;
        HttpTool.ToastMsg("保存成功");
        PortraitPage.Leave(this);
        confirm?.Invoke();
    }
}
