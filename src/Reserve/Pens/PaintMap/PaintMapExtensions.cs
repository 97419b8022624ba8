namespace Kelto.Module;

/// <summary>A shorter way into the paint map.</summary>
public static class PaintMapExtensions
{
    /// <summary>Goes on drawing where the board stood last.</summary>
    public static void ReEdit(this PaintMap3DCtrl map)
    {
        map.Enter();
        map.fmode = FigureMode.pen;
        map.EditBegin();
    }
}
