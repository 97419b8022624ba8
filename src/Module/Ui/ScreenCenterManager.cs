namespace Kelto.Module;

/// <summary>The middle of the screen belongs to one function at a time.</summary>
public sealed class ScreenCenterManager
{
    private BaseFunction? center;

    public bool IsOccupy() => center is not null;

    public void Occupy(BaseFunction fun)
    {
        if (center != fun)
        {
            ClearScreenAndFree();
            center = fun;
        }
    }

    /// <summary>The holder gives the middle up itself.</summary>
    public void Free(BaseFunction fun)
    {
        if (center == fun)
        {
            center = null;
        }
    }

    /// <summary>Tells the holder to give the middle up.</summary>
    public void ClearScreenAndFree()
    {
        BaseFunction? holder = center;
        center = null;
        holder?.FreeScreenCenterBySystem();
    }
}
