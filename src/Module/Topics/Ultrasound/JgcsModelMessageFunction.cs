/*
 * Fills the message panel of two scenes from the data they carry. For a JGCSSecondScene it makes
 * up to three menus, in the order description, ultrasound picture, film; for a JgcsSxPhotoScene
 * only the picture's description. Names and icons come from res_classify, read when the object is
 * made, and entries without content get no menu.
 */
namespace Kelto.Module;

/// <summary>What belongs to a place of the probe: a text, its ultrasound picture, a film of how the probe is held.</summary>
public class JgcsModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : FixedMenuMessageFunction(view, fid, active)
{
    /// <summary>
    /// Keys into res_classify: the query asks for these three, and each menu carries one as its
    /// res_fy_id.
    /// </summary>
    private const string Description = "190";
    private const string Sonogram = "314";
    private const string Film = "209";

    private readonly Dictionary<string, EntryClass> classes = ReturnIcons();

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        switch (GetScene())
        {
            // Matches only if the scene has a place; without one no menus are shown.
            case JGCSSecondScene { CurTanTouInfo: { } probe }:
                ShowMenus(probe.name, GetSecondSceneMenuList(probe));
                break;
            case JgcsSxPhotoScene { JgcsPhotoContent: var photo }:
                ShowMenus(photo.Title, [.. Text(Description, photo.Description)]);
                break;
        }
    }

    internal List<ModelMenu> GetSecondSceneMenuList(kevr_jg_tantou_info probe)
    {
        List<ModelMenu> menus = [.. Text(Description, probe.jg_description)];
        // Without a picture its description can still stand as plain text. A place with both
        // descriptions and a film but no picture gives text 190, text 314 and video 209.
        if (string.IsNullOrWhiteSpace(probe.jg_shengxiangtu_img_url))
        {
            menus.AddRange(Text(Sonogram, probe.jg_shengxiangtu_description));
        }
        else
        {
            var photo = new JgcsPhotoContent
            {
                Title = probe.name, ImgUrl = probe.jg_shengxiangtu_img_url, Description = probe.jg_shengxiangtu_description,
            };
            // A picture is too much for a text panel, so this menu is a button that opens
            // JgcsSxPhotoScene over the page. The description travels in the photo object and is
            // shown there.
            ModelMenu menu = Menu(Sonogram, "jgcsPhoto", photo);
            (menu.IsSingleBtn, menu.OnClick) = (true, (_, _) => JgcsSxPhotoScene.Build(photo, _mv, AddScentType.Overlay));
            menus.Add(menu);
        }

        if (!string.IsNullOrWhiteSpace(probe.jg_location_video_url))
        {
            menus.Add(Menu(Film, MenuType.video, new SingleVideoContent { video_url = probe.jg_location_video_url, title = probe.name }));
        }

        return menus;
    }

    /// <summary>
    /// Ids have to be unique in the table, since ToDictionary throws on a repeated key.
    /// </summary>
    private static Dictionary<string, EntryClass> ReturnIcons() => ContentRows.Read<EntryClass>(
        "select res_fy_id, res_fy_name, res_fy_icon_url, select_icon_url from res_classify where res_fy_id in (?, ?, ?)",
        Description, Sonogram, Film).ToDictionary(row => row.res_fy_id);

    /// <summary>
    /// Gives no menu or one, so that callers can spread or add the result without a check of their
    /// own.
    /// </summary>
    private IEnumerable<ModelMenu> Text(string id, string text) =>
        string.IsNullOrWhiteSpace(text) ? [] : [Menu(id, MenuType.text, new TextContent { text = text })];

    /// <summary>A class without a row still has its menu, without name and icon.</summary>
    private ModelMenu Menu(string id, string type, Content content)
    {
        EntryClass known = classes.GetValueOrDefault(id) ?? new EntryClass();
        return new ModelMenu
        {
            res_fy_id = id, type = type, content = content, res_fy_name = known.res_fy_name,
            res_fy_icon_url = known.res_fy_icon_url, select_icon_url = known.select_icon_url,
        };
    }
}
