using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A pointed form in the middle of a vessel that shows which way the blood goes.</summary>
public static class FlowArrow
{
    private const float Length = 26;
    private const float Thick = 8;

    public static Surface Make(Vector4[] course)
    {
        Vector4[] way = Curve.Through(course, 20);
        Vector3 middle = way[10].Place();
        Vector3 along = Surface.Direction(way[11].Place() - way[9].Place());
        Vector3 front = middle + new Vector3(0, 0, way[10].W + 5);
        return Tubes.Make("arrow", [[new Vector4(front - (along * Length / 2), Thick), new Vector4(front + (along * Length / 2), 0.6f)]]);
    }
}
