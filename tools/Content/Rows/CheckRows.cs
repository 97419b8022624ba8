/*
 * Lists each part that isn't a region under its system's menu name, where 被皮 is shown as 皮肤 and
 * other names stay as LayerMenus gives them.
 */
namespace Kelto.Content;

/// <summary>The parts that the content team walks through, by systems.</summary>
public static class CheckRows
{
    public static void Write(Body body, RowWriter rows)
    {
        foreach (BodyPart part in body.Parts.Where(part => !part.IsRegion))
        {
            rows.Add("check_submodel", new
            {
                sm_name = part.Name,
                sm_ch_name = part.Chinese,
                right_menu_name = LayerMenus.SystemName(part) switch { "被皮" => "皮肤", var system => system },
            });
        }
    }
}
