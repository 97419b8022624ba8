using System.Collections;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Saves what a model view shows as a mark of the member, with a picture, a title and a note.</summary>
public sealed class MarkSaveDialog
{
    private const string PictureName = "mark";

    public static MarkSaveDialog Instance => World.Current.Single<MarkSaveDialog>();

    /// <summary>Asks for the words of a new mark, or for those of the mark that the view was opened from.</summary>
    public void ShowFor(BaseModelView view)
    {
        MarkerEntity? shown = view.BookMark;
        var mark = new MarkerEntity
        {
            mkNo = shown?.mkNo ?? "", title = shown?.title ?? "", note = shown?.note ?? "", labels = shown?.labels ?? "",
            markerImgs = shown?.markerImgs ?? [], markerDraws = shown?.markerDraws ?? [],
        };
        MultiLanguageSystem texts = MultiLanguageSystem.Instance;
        UiObject[] pages = view.Scene.UiManager.UIPageRoot is { } root ? [root] : [];
        ShowMarkSaveDialog(
            texts.GetTxtContent(64), texts.GetTxtContent(49), texts.GetTxtContent(46), texts.GetTxtContent(47),
            texts.GetTxtContent(shown is null ? 62 : 39), texts.GetTxtContent(48), Confirm, null, pages, mark, view);

        void Confirm()
        {
            if (shown is not null)
            {
                (shown.title, shown.note, shown.labels) = (mark.title, mark.note, mark.labels);
            }

            view.Scene.SendMessageInScene(FunctionID.All, FunctionID.All, SceneMessageCMD.SaveBookMark, null, false);
        }
    }

    /// <summary>
    /// Takes the picture without the given pages, then shows the dialog. The confirm action runs once the server has
    /// the mark, the close action when the dialog is left without that.
    /// </summary>
    public void ShowMarkSaveDialog(
        string title, string tipTitle, string tipNote, string classifyTip, string tip, string button,
        Action? confirm, Action? close, IReadOnlyList<UiObject> hidden, MarkerEntity mark, BaseModelView view)
    {
        Capture(mark, view);
        var words = new MarkSaveWords(title, tipTitle, tipNote, classifyTip, tip, button);
        SceneUIManager tools = view.Scene.UiManager;
        tools.HideAllPanel(null); // the orientation figure would lie over the dialog
        Tick.StartRoutineInvoke(TakePicture(hidden, picture =>
        {
            if (SceneManagement.instance.getCurrentScene() == view.Scene)
            {
                var dialog = new MarkSaveScene(words, mark, picture, confirm, close) { Left = () => tools.ShowAllPanel(null) };
                SceneManagement.Open(dialog, AddScentType.Popup);
            }
            else
            {
                tools.ShowAllPanel(null);
            }
        }));
    }

    /// <summary>The view's content as it is now; the mark opens from it.</summary>
    private static void Capture(MarkerEntity mark, BaseModelView view)
    {
        mark.KevrNoun = (view as AnatomyModelView)?.SaveShotNoun();
        mark.nounNo = view._kevrNoun?.nounNo ?? "";
        (mark.width, mark.height) = (World.Current.Screen.Width, World.Current.Screen.Height);
    }

    /// <summary>Only the last picture stays on the device.</summary>
    private static IEnumerator TakePicture(IReadOnlyList<UiObject> hidden, Action<string> done)
    {
        string folder = PublicData.instance.filePath + "marks/";
        string path = $"{folder}{PictureName}{DateTime.Now:yyyyMMddHHmmssfff}.png";
        yield return Wait.For(Task.Run(() => DeleteOlder(folder)));
        yield return ScreenPicture.Write(path, hidden, isWritten => done(isWritten ? path : ""));
    }

    private static void DeleteOlder(string folder)
    {
        if (Directory.Exists(folder))
        {
            Array.ForEach(Directory.GetFiles(folder, PictureName + "*.png"), File.Delete);
        }
    }
}
