/*
 * Lays pictures into a fixed set of places that ImportImagePanel.Init puts into listImages; before
 * that nothing can be laid. ImportImage asks the app for pictures, and its answer comes back as an
 * OpenImages message. Chosen and saved pictures alike go through FirstReadImage, which takes a
 * free place, sizes it, selects it and starts the load. The notes are sent the laid pictures after
 * each selection, deletion and reset.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Lets the user lay pictures of the device over a model. A saved view keeps them and brings them back.</summary>
public sealed class ImportImageFunction(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    public const int maxCount = 5;
    /// <summary>
    /// Width of a new picture before Share is applied; its height follows from its proportions.
    /// </summary>
    public const float maxWitgh = 512;
    /// <summary>
    /// Step to the right and down from one place to the next, so that new pictures don't cover each
    /// other wholly. With a Share of 1, the third place starts at (180, -180).
    /// </summary>
    private const float Cascade = 90;

    /// <summary>
    /// In the order of their first selection; selecting one again doesn't move it within the list.
    /// </summary>
    private readonly List<SceneObject> _imgUiList = [];
    private UIPanelProxy? _currentUiPanelProxy;
    private PageWork? work;
    private bool isRestored;

    /// <summary>For a saved view, whose pictures come back once its note has been shown.</summary>
    public ImportImageFunction(BaseModelView view, MarkerEntity mark, FunctionID fid, bool active)
        : this(view, fid, active) => Mark = mark;

    public MarkerEntity? Mark { get; }

    /// <summary>The places for pictures, as the panel has them.</summary>
    public List<ImageItem> listImages { get; } = [];

    /// <summary>Those that the user has laid over the model.</summary>
    public IReadOnlyList<SceneObject> Laid => _imgUiList;

    private AnatomyModelView? AnatomyModelView => ModelView as AnatomyModelView;

    public override void UiInstance(bool isHorizontal) =>
        _currentUiPanelProxy = UiManager.CreateUComponentAgent<ImportImagePanel>(this, null, EventActive, UIDisplayArea.Null);

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        _currentUiPanelProxy?.UniversalPanel?.InitData(this);
        // The text has a line for each taken place with its addresses, position and size, so
        // adding, deleting, moving or resizing a picture changes it. Numbers are rounded to whole
        // units, which hides smaller shifts.
        work = GetScene().Holds(() => string.Join('\n', listImages.Where(IsTaken).Select(Look)));
        // Here the pictures come back at once; otherwise they wait for the LoadMarkImages message.
        if (World.Current.Settings.GetInt("ReadNote") == 1)
        {
            RestoreImages(Mark?.markerImgs ?? []);
        }
    }

    /// <summary>The user has placed the pictures.</summary>
    public override bool KeepsForm => true;

    public override void UiDisplay(bool visible) => _currentUiPanelProxy?.Display(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.Reset:
                Reset();
                break;
            case SceneMessageCMD.ImportImage:
                ImportImage();
                break;
            case SceneMessageCMD.OpenImages when para is string answer:
                OnOpenImages(answer);
                break;
            case SceneMessageCMD.LoadMarkImages:
                RestoreImages(Mark?.markerImgs ?? []);
                break;
            case SceneMessageCMD.SetCameraOcclusion:
                listImages.ForEach(picture => picture.selectedImg?.IsOn = false); // nobody reaches its handles now
                _currentUiPanelProxy?.GoBehindPages();
                break;
            case SceneMessageCMD.RestoreCameraOcclusion:
                _currentUiPanelProxy?.ComeBeforePages();
                break;
        }
    }

    public void ImportImage()
    {
        if (GetScene().tempNoun is { } noun)
        {
            ALiLogDefined.Instance.SendALiLog($"{noun.sceneType}", noun.nounName + "-插图-插入图片", noun.nounNo, "");
        }

        string taken = listImages.Count(IsTaken).ToString(CultureInfo.InvariantCulture);
        EngineMessageManager.SendMessageToRN("OpenImages", new JsonObject { ["CurrImgLen"] = taken }, "message : ");
    }

    /// <summary>The user has chosen some.</summary>
    public void OnOpenImages(string json)
    {
        foreach (JsonNode? info in Json.Read(json).ListOf("Infos"))
        {
            FirstReadImage(new MarkerImgEntity
            {
                localurl = info.TextOf("url"), width = info.TextOf("width"), height = info.TextOf("height"),
            });
        }
    }

    /// <summary>Once; the note tells when it has been shown, each time it is.</summary>
    public void RestoreImages(List<MarkerImgEntity> entries)
    {
        // A call while there are no places yet doesn't count as the one restore, so a later call
        // can still do it.
        if (!isRestored && listImages.Count > 0)
        {
            isRestored = true;
            entries.ForEach(FirstReadImage);
            // Comes after the pictures are laid, so that bringing them back doesn't itself look
            // like a change by the user.
            TakeAsSaved();
        }
    }

    /// <summary>A mark has them as they lie now.</summary>
    internal void TakeAsSaved() => work?.TakeAsSaved();

    /// <summary>The chosen picture lies on top and shows its frame.</summary>
    public void OnImageSeleced(ImageItem picture)
    {
        // Turns on the frame of this picture and turns off those of the others, so at most one is
        // marked.
        listImages.ForEach(other => other.selectedImg?.IsOn = other == picture);
        picture.Object.SiblingIndex = int.MaxValue;
        if (!_imgUiList.Contains(picture.Object))
        {
            _imgUiList.Add(picture.Object);
        }

        TellNotes();
    }

    public void OnDeleteImage(ImageItem picture)
    {
        Free(picture);
        TellNotes();
    }

    /// <summary>
    /// The addresses decide whether a place is free, not whether its object is on. A place whose
    /// two addresses are empty can be given to the next picture.
    /// </summary>
    private static bool IsTaken(ImageItem place) => place.localUrl.Length > 0 || place.url.Length > 0;

    private static string Look(ImageItem picture)
    {
        CanvasRect frame = picture.Object.Get<CanvasRect>()!;
        return $"{picture.localUrl}{picture.url} {frame.AnchoredPosition:0} {frame.Size:0}";
    }

    private void Reset()
    {
        listImages.ForEach(Free);
        TellNotes();
    }

    /// <summary>
    /// Emptying the addresses gives the place back, and also makes Load drop a picture that arrives
    /// for it afterwards. Telling the notes is left to the callers, so that Reset sends one message
    /// for all places.
    /// </summary>
    private void Free(ImageItem picture)
    {
        picture.localUrl = picture.url = "";
        picture.Object.IsOn = false;
        _imgUiList.Remove(picture.Object);
    }

    /// <summary>
    /// A copy is sent, so later changes to the list here don't alter what the receiver was given.
    /// </summary>
    private void TellNotes() => SendMessageInScene(FunctionID.NoteEdit, SceneMessageCMD.MarkImg, _imgUiList.ToList());

    private void FirstReadImage(MarkerImgEntity info)
    {
        // The first free place in the panel's order is used. When all are taken, the picture is
        // logged and left out.
        if (listImages.Find(place => !IsTaken(place)) is not { } free)
        {
            kelto_log.kelto_write_log("image'num is out of limit5");
            return;
        }

        // Checked before the place is touched, so a picture with an unreadable size leaves it
        // free. The width must not be zero because the height is found by dividing by it.
        if (Number(info.width) is not { } width || Number(info.height) is not { } height || width <= 0 || height <= 0)
        {
            kelto_log.error_log($"Image{info.localurl}{info.url}: its size can't be read.");
            return;
        }

        (free.localUrl, free.url, free.weith, free.height) = (info.localurl, info.url, width, height);
        float offset = Cascade * ImportImagePanel.Share * listImages.IndexOf(free);
        CanvasRect frame = free.Object.Get<CanvasRect>()!;
        frame.AnchoredPosition = new Vector2(offset, -offset);
        // A picture of 1000 x 500 with a Share of 1 becomes 512 x 256.
        frame.SetSize(new Vector2(1, height / width) * maxWitgh * ImportImagePanel.Share);
        free.Object.IsOn = true;
        OnImageSeleced(free);
        // Comes after the default position and size, which it replaces only if the saved ones can
        // be read.
        PutWhereItWas(info, frame, new Vector2(width, height));
        Tick.StartRoutineInvoke(Load(free, info));
    }

    /// <summary>
    /// Read with a decimal point whatever the language of the device. Unreadable text gives null,
    /// so that callers can tell it from a real 0.
    /// </summary>
    private static float? Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : null;

    /// <summary>A saved place counts in the screen on which it was saved, and so does the size.</summary>
    private void PutWhereItWas(MarkerImgEntity info, CanvasRect frame, Vector2 size)
    {
        // A picture just chosen by the user has no saved position, and without the size of the
        // saved screen a position means nothing; the default place then stays.
        if (Number(info.setPosX) is not { } x || Number(info.setPosY) is not { } y || Mark is not { width: > 0 and int width, height: > 0 and int height })
        {
            return;
        }

        // X and Y are where the camera's window begins and Z and W its width and height, as shares
        // of the screen. Without a camera the whole screen counts.
        Vector4 window = ModelView.LookingCamera?.Viewport ?? new Vector4(0, 0, 1, 1);
        Engine.Screen screen = World.Current.Screen;
        // The smaller ratio keeps the picture's proportions. Saved on 1000 x 2000 and shown on
        // 2000 x 2000, the share is 1 and the size stays, while a saved x of 250 becomes 500 in a
        // full window.
        float share = MathF.Min((float)screen.Width / width, (float)screen.Height / height);
        // The size follows the mean of the window's two shares: half the width at full height
        // gives 0.75.
        frame.SetSize(size * share * (window.Z + window.W) / 2);
        frame.Place.Position = new Vector3(
            screen.Width * (window.X + (x / width * window.Z)), screen.Height * (window.Y + (y / height * window.W)), 0);
    }

    private static IEnumerator Load(ImageItem place, MarkerImgEntity info)
    {
        Texture? picture = null;
        // The server's copy is tried first, and the file on the device only if that gave nothing.
        if (info.url.Length > 0)
        {
            yield return DownLoad.DownloadImageNoCache(info.url, loaded => picture = loaded);
        }

        if (picture is null && info.localurl.Length > 0)
        {
            // The file is read on a worker thread, so the screen doesn't stand still. A failed
            // read leaves the picture null instead of throwing here.
            Task<Texture?> reading = Task.Run(() => Kelto_DirFiles.GetLocalImg(info.localurl));
            yield return Wait.For(reading);
            picture = reading.IsCompletedSuccessfully ? reading.Result : null;
        }

        // During the load the place may have been destroyed, freed or given to another picture.
        // Only a place that still has the same addresses gets the texture.
        if (place.Alive() is not null && (place.localUrl, place.url) == (info.localurl, info.url))
        {
            place.Object.Get<CanvasImage>()!.Texture = picture;
        }
    }
}
