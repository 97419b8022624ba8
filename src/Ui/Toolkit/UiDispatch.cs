namespace Kelto.Ui.Toolkit;

/// <summary>The way of an event: capturing handlers from the root down, then the target, then up again.</summary>
internal static class UiDispatch
{
    /// <summary>Goes over a snapshot of the ancestors; objects may vanish meanwhile. Stopping ends the way.</summary>
    public static void Send(UiObject target, UiEventContext context)
    {
        List<UiObject> way = Way(target);
        if (context.Type != "click" || !IsRead(way))
        {
            Run(way, context);
        }
    }

    /// <summary>A click by a key, which no screen reader takes for a question.</summary>
    public static void Click(UiObject target) => Run(Way(target), new UiEventContext("click", target));

    private static void Run(List<UiObject> way, UiEventContext context)
    {
        for (int i = way.Count - 1; i >= 0 && !context.IsStopped; i--)
        {
            way[i].KnownEvent(context.Type)?.Run(context, isCapture: true);
        }

        bool isClick = context.Type == "click";
        for (int i = 0; i < way.Count && !context.IsStopped; i++)
        {
            UiObject at = way[i];
            if (isClick && !at.IsDisposed)
            {
                at.Tapped(context);
            }

            at.KnownEvent(context.Type)?.Run(context);
            if (isClick && !at.IsDisposed)
            {
                at.Clicked(context);
            }
        }
    }

    private static bool IsRead(List<UiObject> way) =>
        ReadManager.Current is { Active: true } reader && way.OfType<IReadGear>().FirstOrDefault() is { } gear && reader.Takes(gear);

    /// <summary>What moves down around the target takes the wheel; without it, what moves sideways.</summary>
    public static void Wheel(UiObject? target, float turns)
    {
        List<UiObject> way = target is null ? [] : Way(target);
        if (!way.Exists(above => above.Wheeled(turns, isSideways: false)))
        {
            way.Exists(above => above.Wheeled(turns, isSideways: true));
        }
    }

    public static List<UiObject> Way(UiObject target)
    {
        var way = new List<UiObject>();
        for (UiObject? at = target; at is not null; at = at.Parent)
        {
            way.Add(at);
        }

        return way;
    }
}
