using System.Collections;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Saves what a model view shows as a mark of the member, with a picture, a title and a note.</summary>
public sealed class MarkSaveDialog
{
    public static MarkSaveDialog Instance => World.Current.Single<MarkSaveDialog>();

    /// <summary>Asks for the words of a new mark, or for those of the mark that the view was opened from.</summary>
    public void ShowFor(BaseModelView view) => ShowFor(view, BaseMarkerFunction.GetMarkerData(view));

    public void ShowFor(BaseModelView view, MarkerEntity mark)
    {
        MarkSaveWords words = WordsFor(mark);
        UiObject[] pages = view.Scene.UiManager.UIPageRoot is { } root ? [root] : [];
        ShowMarkSaveDialog(
            words.Title, words.TipTitle, words.TipNote, words.ClassifyTip, words.Tip, words.Button, Confirm, null, pages, mark, view);

        void Confirm()
        {
            if (view.BookMark is { } shown)
            {
                (shown.title, shown.note, shown.labels) = (mark.title, mark.note, mark.labels);
            }

            view.SendMessageInModelView(FunctionID.NoteEdit, FunctionID.ImportImage, SceneMessageCMD.SetCameraOcclusion, null);
            view.SendMessageInModelView(FunctionID.NoteEdit, FunctionID.NoteRead, SceneMessageCMD.SaveBookMark, null);
            view.SendMessageInModelView(FunctionID.NoteEdit, FunctionID.Label, SceneMessageCMD.SaveBookMark, null);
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
        if (view.Functions.OfType<NoteEditFunction>().FirstOrDefault() is { } editor)
        {
            mark.markerImgs = editor.GetMarkerImgs();
        }
        else if (view.Functions.OfType<ImportImageFunction>().FirstOrDefault() is { Mark: null } images)
        {
            mark.markerImgs = NoteEditFunction.Read(images.Laid); // the view was opened by a guest, for whom it has no editor
        }

        void Saved()
        {
            view.Functions.OfType<ImportImageFunction>().FirstOrDefault()?.TakeAsSaved();
            confirm?.Invoke();
        }

        var words = new MarkSaveWords(title, tipTitle, tipNote, classifyTip, tip, button);
        Action restore = ClearAway(view);
        StartShot(hidden, picture =>
        {
            if (SceneManagement.instance.getCurrentScene() == view.Scene)
            {
                SceneManagement.Open(new MarkSaveScene(words, mark, picture, Saved, close) { Left = restore }, AddScentType.Popup);
            }
            else
            {
                restore();
                close?.Invoke();
            }
        });
    }

    /// <summary>Takes a picture of the window; the callback gets its file, or nothing when the disk had no room.</summary>
    public void StartShot(IReadOnlyList<UiObject> hidden, Action<string> callback) =>
        Tick.StartRoutineInvoke(TakePicture(hidden, callback));

    internal static MarkSaveWords WordsFor(MarkerEntity mark)
    {
        MultiLanguageSystem texts = MultiLanguageSystem.Instance;
        return new MarkSaveWords(
            texts.GetTxtContent(64), texts.GetTxtContent(49), texts.GetTxtContent(46), texts.GetTxtContent(47),
            texts.GetTxtContent(mark.mkNo.Length == 0 ? 62 : 39), texts.GetTxtContent(48));
    }

    /// <summary>
    /// Panels lie over all pages, so they go away; what belongs to the picture only goes behind. The answer brings all
    /// back.
    /// </summary>
    private static Action ClearAway(BaseModelView view)
    {
        SceneUIManager tools = view.Scene.UiManager;
        LabelPanel? labels = view.Functions.OfType<BaseLabelFunction>().FirstOrDefault()?.LabelPanel;
        tools.HideAllPanel(null);
        labels?.ShowBars(false);
        Tell(SceneMessageCMD.SetCameraOcclusion);
        return () =>
        {
            Tell(SceneMessageCMD.RestoreCameraOcclusion);
            labels.Alive()?.ShowBars(true);
            tools.ShowAllPanel(null);
        };

        void Tell(SceneMessageCMD command) => view.SendMessageInModelView(FunctionID.NoteEdit, FunctionID.All, command, null);
    }

    private static IEnumerator TakePicture(IReadOnlyList<UiObject> hidden, Action<string> done)
    {
        string path = $"{PublicData.instance.filePath}marks/mark{DateTime.Now:yyyyMMddHHmmssfff}.png";
        return ScreenPicture.Write(path, hidden, isWritten => done(isWritten ? path : ""));
    }
}
