namespace Kelto.Module;

/// <summary>In large print either the information is open or the side menus are; elsewhere they stand together.</summary>
internal static class SideMenus
{
    /// <param name="sheet">The page that stays.</param>
    public static void MakeWay(SceneUIManager pages, string sheet)
    {
        if (CareMode.IsOn)
        {
            pages.Sheet = sheet;
        }
    }

    public static void ComeBack(SceneUIManager pages, string sheet)
    {
        if (pages.Sheet == sheet)
        {
            pages.Sheet = null;
        }
    }
}
