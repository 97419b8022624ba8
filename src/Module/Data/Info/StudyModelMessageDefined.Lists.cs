/*
 * Sorts the finished menus of a part into three areas of the study panel: folding video lists,
 * buttons that open scenes, and pages of landmarks, videos or motions. Each public method picks
 * menus by class id, checks that type or content fits, and returns null when nothing is left.
 * Button makes the common button object, with the item it stands for in Data. Building the pages
 * also changes the content objects, which get links to their sibling items.
 */
namespace Kelto.Module;

/// <summary>Lays the menus out as the panel's lists.</summary>
public sealed partial class StudyModelMessageDefined
{
    /// <summary>
    /// The order of ids here and in pageClasses is the display order, because InOrder sorts by
    /// position in the array. In sceneClasses the ids only select.
    /// </summary>
    private static readonly string[] videoClasses = ["186", "311", "138"];
    private static readonly string[] sceneClasses = ["177", "178", "179"];
    private static readonly string[] pageClasses = ["173", "174", "185", "203", "176", "204", "205"];

    /// <summary>
    /// Asked anew at each use, so line lengths and column counts follow the orientation at the time
    /// the lists are built.
    /// </summary>
    private static bool IsWide => UIManager.IsHorizontal;

    /// <summary>
    /// The longest title that stays on one line. One of 12 characters stays whole at 16, but at 10
    /// TextChangeLine breaks it after the sixth.
    /// </summary>
    private static int VideoLine => IsWide ? 16 : 10;

    private static int LandmarkLine => IsWide ? 10 : 6;

    /// <summary>Lists of videos that fold away; none when there is no video.</summary>
    public List<CollapsibleListData>? GetCollapsibleListData(List<ModelMenu> modelMenus)
    {
        List<CollapsibleListData> lists = [];
        foreach (ModelMenu menu in InOrder(modelMenus, videoClasses))
        {
            // Type and content must both fit; a menu of a listed class that has another content
            // gives null and is skipped.
            List<ImageBtnData>? buttons = menu switch
            {
                { type: MenuType.videoList, content: VideoListContent { vodeoList: { } videos } } =>
                    [.. videos.Select(video => Button(TextChangeLine(video.title, VideoLine), video.icon_url, MenuType.videoList, video))],
                { type: MenuType.video, content: SingleVideoContent video } =>
                    [Button(TextChangeLine(video.title, VideoLine), video.icon_url, MenuType.video, video)],
                _ => null,
            };
            if (buttons is not null)
            {
                lists.Add(new CollapsibleListData { Title = menu.res_fy_name, List = buttons, IsExpanded = false });
            }
        }

        return lists.Count > 0 ? lists : null;
    }

    /// <summary>Buttons that open a scene of their own; none when there is none.</summary>
    public List<ImageBtnData>? GetSceneEntryListData(List<ModelMenu> modelMenus)
    {
        // The class check holds for both alternatives, since "or" joins the patterns inside "is".
        // The buttons keep the order of the given menus.
        List<ImageBtnData> buttons =
        [
            .. modelMenus.Where(menu => sceneClasses.Contains(menu.res_fy_id)
                    && menu is { type: MenuType.SSP, content: SSPContent }
                        or { type: MenuType.gongxue or MenuType.zhipei, content: XGSJContent })
                .Select(menu => Button(menu.res_fy_name, menu.res_fy_icon_url, menu.type, menu.content)),
        ];
        return buttons.Count > 0 ? buttons : null;
    }

    /// <summary>The pages behind "更多内容"; none when there is no page.</summary>
    public PopupPageList? GetPopupPageListData(List<ModelMenu> modelMenus, string name)
    {
        List<PopupPageButtonData> pages = [];
        foreach (ModelMenu menu in InOrder(modelMenus, pageClasses))
        {
            (List<ImageBtnData>? buttons, int columns) = menu.content switch
            {
                BZJGXTContent { BZJGXTList: not null } landmarks => (Landmarks(landmarks, menu.type), IsWide ? 5 : 4),
                VideoListContent { vodeoList: { } videos } when menu.type is MenuType.GN or MenuType.LS or MenuType.DL =>
                    (Videos(videos, menu.type), IsWide ? 4 : 2),
                AnimationContent { animationList: { } motions } => (Motions(motions, menu.type, name), IsWide ? 5 : 3),
                _ => ((List<ImageBtnData>?)null, 0),
            };
            // Only null is skipped, so a menu whose list is empty still gets its page.
            if (buttons is not null)
            {
                // The page's own button carries the whole menu, whereas the buttons of its sublist
                // carry one landmark, video or motion each.
                ImageBtnData button = Button(menu.res_fy_name, menu.res_fy_icon_url, menu.type, menu);
                pages.Add(new PopupPageButtonData { Title = menu.res_fy_name, BtnData = button, SubList = buttons, ColumnNum = columns });
            }
        }

        return pages.Count > 0 ? new PopupPageList { Title = "更多内容", List = pages } : null;
    }

    /// <summary>
    /// The filter keeps ids without a position out of the sort, where IndexOf would give -1 and put
    /// them first. The sort is stable, so menus with the same class id keep their order.
    /// </summary>
    private static IEnumerable<ModelMenu> InOrder(List<ModelMenu> menus, string[] classes) =>
        menus.Where(menu => classes.Contains(menu.res_fy_id)).OrderBy(menu => Array.IndexOf(classes, menu.res_fy_id));

    private static ImageBtnData Button(
        string name, string icon, string type, object? data, ImageBtnStyle style = ImageBtnStyle.None) =>
        new() { Name = name, IconUrl = icon, Type = type, Data = data, ImageBtnStyle = style };

    /// <summary>One button for each Chinese name; every landmark then knows the others.</summary>
    private List<ImageBtnData> Landmarks(BZJGXTContent content, string type)
    {
        // Of landmarks with the same Chinese name the first one stays.
        List<BZJGXT> landmarks = [.. content.BZJGXTList!.DistinctBy(landmark => landmark.sm_ch_name)];
        // Stored back so that the menu, which the page's button carries, holds the same shortened
        // list as the sublist.
        content.BZJGXTList = landmarks;
        // Each landmark gets the same list object, itself included, so a later change to that list
        // shows in all of them.
        landmarks.ForEach(landmark => landmark.BZJGXTList = landmarks);
        return
        [
            .. landmarks.Select(landmark => Button(
                TextChangeLine(landmark.sm_ch_name, LandmarkLine), landmark.img_url, type, landmark, ImageBtnStyle.TextBelowImageButton)),
        ];
    }

    private List<ImageBtnData> Videos(List<Video> videos, string type) =>
    [
        .. videos.Select(video => Button(
            TextChangeLine(video.title, VideoLine), video.icon_url, type, video, ImageBtnStyle.VideoThumbnailButton)),
    ];

    private static List<ImageBtnData> Motions(List<Animation> motions, string type, string name)
    {
        // Runs before the buttons are made and marks every motion with the name asked for,
        // including motions that getMenuList took from the other side's part.
        foreach (Animation motion in motions)
        {
            motion.choose_model_name = name;
            motion.animationList = motions;
        }

        // Motion names go in unbroken, unlike the titles of videos and landmarks.
        return [.. motions.Select(motion => Button(motion.am_name, motion.am_icon_url, type, motion, ImageBtnStyle.TextOverlayImageButton))];
    }
}
