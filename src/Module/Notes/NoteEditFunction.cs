using System.Globalization;
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Saves the view as a mark, with the labels or pictures that lie over it.</summary>
public sealed class NoteEditFunction : BaseNoUIModelFuction
{
    private List<SceneObject>? pictures;

    /// <summary>For a new mark.</summary>
    public NoteEditFunction(BaseModelView view, FunctionID fid, FolderType folder, bool active)
        : base(view, fid, active) => Folder = folder;

    /// <summary>For the mark that the view was opened from.</summary>
    public NoteEditFunction(BaseModelView view, MarkerEntity mark, FunctionID fid, FolderType folder, bool active)
        : this(view, fid, folder, active) => Mark = mark;

    /// <summary>In which tab of the notes the mark will stand.</summary>
    public FolderType Folder { get; }

    public MarkerEntity? Mark { get; }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.OpenNode when para is MarkerEntity mark:
                MarkSaveDialog.Instance.ShowFor(ModelView, mark);
                break;
            case SceneMessageCMD.MarkImg when para is List<SceneObject> onScreen:
                pictures = onScreen;
                break;
        }
    }

    /// <summary>The pictures over the view as a mark keeps them; the mark's own ones until they have been touched.</summary>
    public List<MarkerImgEntity> GetMarkerImgs() =>
        pictures is null ? Mark?.markerImgs ?? [] : Read(pictures);

    public static List<MarkerImgEntity> Read(IEnumerable<SceneObject> pictures) =>
        [.. pictures.Where(picture => picture.Alive() is not null).Select(Read)];

    private static MarkerImgEntity Read(SceneObject picture)
    {
        ImageItem item = picture.Get<ImageItem>()!;
        Vector2 size = picture.Get<CanvasRect>()!.Size;
        Vector3 place = picture.Place.Position;
        return new MarkerImgEntity
        {
            url = item.url, localurl = item.localUrl,
            width = Text(size.X), height = Text(size.Y), setPosX = Text(place.X), setPosY = Text(place.Y),
        };
    }

    private static string Text(float value) => value.ToString(CultureInfo.InvariantCulture);
}
