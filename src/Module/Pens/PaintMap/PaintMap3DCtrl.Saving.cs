using System.Globalization;
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A drawing becomes part of a mark, and comes back with it.</summary>
public sealed partial class PaintMap3DCtrl
{
    private const string Replaces = "点击保存会[color=#FF0000]替换[/color]当前内容哦";
    private const string IsNew = "书签会保存在右侧模型[color=#FF0000]<书签>[/color]界面";

    /// <summary>The drawing of the mark that the view was opened from.</summary>
    private SceneObject? savedPlane;

    /// <summary>Asks for title and note, and saves the view with its drawing.</summary>
    public void OnSaveAllAndClearClick()
    {
        if (board is not { HasAnything: true })
        {
            HttpTool.ToastMsg(MultiLanguageSystem.Instance.GetTxtContent(37));
            return;
        }

        Guard.Follow(this, SaveAll(board));
    }

    /// <summary>Shows the drawings of the mark, the lowest number first.</summary>
    public void OnloadData()
    {
        List<MarkerDrawEntity> drawings = anatomyModelView.currentShowMarker?.markerDraws ?? [];
        foreach (MarkerDrawEntity drawing in drawings.OrderBy(drawing => drawing.drawSort, StringComparer.Ordinal))
        {
            HttpHelper.LoadTextureByHttp(drawing.iconUrl, picture =>
            {
                if (picture is not null && !IsGone && MarkLabelItem.locationParams.Read(drawing.drawPostion) is { } at)
                {
                    ShowSaved(picture, at, drawing.drawDepth);
                }
            });
        }
    }

    /// <summary>Writes a picture of the drawing alone; the answer is its file.</summary>
    public static async Task<string> SaveAsPngAtLocal(Texture texture, string name)
    {
        string path = Path.Combine(PublicData.instance.filePath, "PaintMap", name);
        await PassingPicture.Write(path, texture);
        return path;
    }

    private async Task SaveAll(PaintBoard drawn)
    {
        using Texture? picture = drawn.ReadPicture();
        string file;
        try
        {
            file = picture is null ? "" : await SaveAsPngAtLocal(picture, $"draw{DateTime.Now:yyyyMMddHHmmssfff}.png");
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            kelto_log.error_log($"The drawing isn't saved: {problem.Message}");
            PassingPicture.TellOfFailure();
            return;
        }

        MarkerEntity mark = BaseMarkerFunction.GetMarkerData(anatomyModelView);
        mark.btnType = "绘图";
        mark.markerDraws =
        [
            new MarkerDrawEntity
            {
                drawSort = "0",
                drawDepth = paintMapZ.ToString(CultureInfo.InvariantCulture),
                drawPostion = MarkLabelItem.GetLocationParams(drawn.Plane, isOffset: false),
                loacalImgUrl = file,
            },
        ];
        UiObject[] pages = anatomyModelView.Scene.UiManager.UIPageRoot is { } root ? [root] : [];
        MarkSaveDialog.Instance.ShowMarkSaveDialog(
            "书签", "标题", "笔记", "筛选", mark.mkNo.Length == 0 ? IsNew : Replaces, "保存",
            () =>
            {
                anatomyModelView.Scene.TakeAsSaved();
                EngineMessageManager.SendMessageToRn("SaveBookMark");
            },
            null, pages, mark, anatomyModelView);
    }

    private void ShowSaved(Texture picture, MarkLabelItem.locationParams at, string depth)
    {
        savedPlane = PictureQuad.Make("PaintMapSaved", anatomyModelView.ModelOperatorHandle!.newSceneObject, picture);
        savedPlane.Layer = anatomyModelView.ModelLayer;
        savedPlane.Place.Position = PublicTools.vector2Vecotor(at.pos);
        savedPlane.Place.Euler = PublicTools.vector2Vecotor(at.rot);
        savedPlane.Place.LocalScale = PublicTools.vector2Vecotor(at.scale);
        paintMapZ = float.TryParse(depth, CultureInfo.InvariantCulture, out float share) ? share : 0;
    }

    /// <summary>What the mark brought can be drawn on, and erased like the rest.</summary>
    private void TakeSavedPicture(PaintBoard drawn)
    {
        if (savedPlane.Alive() is { } saved && saved.Get<MeshRenderer>()?.Material?.MainTexture is { } picture)
        {
            Vector3 from = Camera.ToScreen(saved.Place.ToWorld(new Vector3(-0.5f, -0.5f, 0)));
            Vector3 to = Camera.ToScreen(saved.Place.ToWorld(new Vector3(0.5f, 0.5f, 0)));
            drawn.Draw(drawn.Begin(), picture, from.AsVector2(), to.AsVector2());
        }
    }
}
