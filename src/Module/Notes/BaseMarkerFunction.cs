using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Takes what a model view shows as a mark.</summary>
public static class BaseMarkerFunction
{
    /// <summary>Number and words are those of the mark that the view was opened from.</summary>
    public static MarkerEntity GetMarkerData(BaseModelView view)
    {
        view.StopCameraAnim(); // labels are saved where they stand, and must stand there again
        MarkerEntity shown = view.BookMark ?? new MarkerEntity();
        BaseLabelFunction? labels = view.Functions.OfType<BaseLabelFunction>().FirstOrDefault();
        return new MarkerEntity
        {
            mkNo = shown.mkNo,
            title = shown.title,
            note = shown.note,
            labels = shown.labels,
            btnType = shown.btnType,
            nounNo = view._kevrNoun?.nounNo ?? "",
            KevrNoun = (view as AnatomyModelView)?.SaveShotNoun(),
            width = World.Current.Screen.Width,
            height = World.Current.Screen.Height,
            ParamsData = view is CirculatorySystemModelView blood ? JsonValue.Create(blood.GetDaoJuVisibleState()) : shown.ParamsData?.DeepClone(),
            markerViews = labels?.GetMarkerViewEntities() ?? shown.markerViews,
            markerImgs = shown.markerImgs,
            markerDraws = shown.markerDraws,
        };
    }
}
