using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>How a mark keeps a label.</summary>
public sealed partial class MarkLabelItem
{
    private const float Lift = 0.005f;

    /// <summary>Where a point or a card stands, as marks keep it.</summary>
    public sealed class locationParams
    {
        public vector3 pos { get; set; } = new();

        /// <summary>Degrees.</summary>
        public vector3 rot { get; set; } = new();

        public vector3 scale { get; set; } = new();

        /// <summary>The point already stands off the surface.</summary>
        public bool IsOffset { get; set; }

        /// <summary>Also reads the old form, with "\" for a quote; none for a broken text.</summary>
        public static locationParams? Read(string text)
        {
            try
            {
                return JsonHelper.Read<locationParams>(StringUtils.GetOriginalUnescapedStr(text));
            }
            catch (JsonException failure)
            {
                kelto_log.error_log($"A label's place can't be read: {failure.Message}");
                return null;
            }
        }
    }

    public string GetMarkPointLocationParams() => GetLocationParams(markPoint.Place, isOffset: true);

    /// <summary>The middle of the card in pixels of the window.</summary>
    public string GetMarkLabelLocationParams() => JsonHelper.Write(new locationParams
    {
        pos = new vector3(new(CardPlace, 0)), scale = new vector3(markLabelUi.Place.LocalScale),
    });

    public MarkerViewLabelEntity ToRecord(int number) => new()
    {
        mvNo = mvNo,
        mvlId = $"{number}",
        cnName = LabelName,
        smName = markModelParent.Alive()?.Name ?? "",
        introduction = LabelDescription,
        ballCameraParams = GetMarkPointLocationParams(),
        labelCameraParams = GetMarkLabelLocationParams(),
    };

    /// <summary>Puts a point off the surface on which it lies, or where it was saved.</summary>
    internal static void Put(Place point, locationParams at)
    {
        point.Position = PublicTools.vector2Vecotor(at.pos);
        point.Euler = PublicTools.vector2Vecotor(at.rot);
        point.LocalScale = PublicTools.vector2Vecotor(at.scale);
        if (!at.IsOffset)
        {
            point.Position += point.Forward * Lift;
        }
    }

    /// <summary>Puts a point where a ray has met the model.</summary>
    internal static void Put(Place point, RayHit hit)
    {
        point.Position = hit.Point + (hit.Normal * Lift);
        point.Forward = hit.Normal;
    }

    internal static string GetLocationParams(Place place, bool isOffset) => JsonHelper.Write(new locationParams
    {
        pos = new vector3(place.Position), rot = new vector3(place.Euler), scale = new vector3(place.LocalScale), IsOffset = isOffset,
    });
}
