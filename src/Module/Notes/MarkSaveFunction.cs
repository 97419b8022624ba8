using System.Collections;

namespace Kelto.Module;

/// <summary>Sends a mark to the server once its picture is there and its words are whole.</summary>
public sealed class MarkSaveFunction(
    MarkSaveScene scene, MarkSaveWords words, MarkerEntity mark, string picture, Action? confirm, Action? close)
    : PageFunction(scene, "Notes", "Save")
{
    private const int LongestTitle = 10;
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
    public void Save(string title, string note, string labels, Action failed) =>
        Tick.StartRoutineInvoke(Send(title.Trim(), note.Trim(), labels.Trim(), failed));

    private static string FaultOf(string title, string note) =>
        title.Length == 0 ? "标题不能为空"
        : new System.Globalization.StringInfo(title).LengthInTextElements > LongestTitle ? "标题不能超过10个字"
        : note.Length == 0 ? "笔记不能为空"
        : "";

    private IEnumerator Send(string title, string note, string labels, Action failed)
    {
        string fault = FaultOf(title, note);
        if (fault.Length == 0 && mark.iconUrl.Length == 0)
        {
            yield return HttpHelper.UploadImg(picture, url => mark.iconUrl = url);
            fault = mark.iconUrl.Length == 0 ? "图片上传失败，请重试~~" : "";
        }

        foreach (MarkerImgEntity laid in mark.markerImgs.Where(laid => fault.Length == 0 && laid.url.Length == 0))
        {
            yield return HttpHelper.UploadImg(laid.localurl, url => laid.url = url);
            fault = laid.url.Length == 0 ? "图片上传失败，请重试~~" : "";
        }

        foreach (MarkerDrawEntity drawn in mark.markerDraws.Where(drawn => fault.Length == 0 && drawn.iconUrl.Length == 0))
        {
            yield return HttpHelper.UploadImg(drawn.loacalImgUrl, url => drawn.iconUrl = drawn.generateImgUrl = url);
            fault = drawn.iconUrl.Length == 0 ? "图片上传失败，请重试~~" : "";
        }

        if (fault.Length > 0)
        {
            Fail(fault, failed);
            yield break;
        }

        (mark.title, mark.note, mark.labels) = (title, note, labels);
        NoteDefined.Save(mark, Finish, error => Fail("保存失败：" + SessionEnd.Reason(error), failed));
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
