namespace Kelto.Module.Courseware;

/// <summary>Where the reader is in the courseware, and the jumps to both ends.</summary>
public static class PPTDynamicController
{
    private static PPTController? Player => PPTController.Instance;

    public static bool IsFirst() => Player?.CurrentPage == 0;

    public static bool IsLast() => Player is { } player && player.CurrentPage == player.PageCount - 1;

    public static void ToFirst() => Player?.GoTo(0);

    public static void ToLast() => Player?.GoTo(Player.PageCount - 1);
}
