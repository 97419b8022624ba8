/*
 * Adds a row for each area of the ear and links it to the ear points whose Meridian holds the
 * area's name.
 */
namespace Kelto.Content;

/// <summary>The areas of the ear: each is told of like a point, and tells its points.</summary>
public static class EarAreaRows
{
    private static readonly (string Name, string About)[] areas =
    [
        ("耳轮", "耳郭外侧边缘的卷曲部分。"), ("耳舟", "耳轮与对耳轮之间的凹沟。"), ("对耳轮", "与耳轮相对的隆起，分上脚、下脚和体部。"),
        ("三角窝", "对耳轮上、下脚与相应耳轮之间的三角形凹窝。"), ("耳甲", "由对耳轮、耳屏和外耳门围成的凹窝，分耳甲艇和耳甲腔。"), ("耳垂", "耳郭下部无软骨的部分。"),
    ];

    public static void Write(RowWriter rows, Acupoint[] points)
    {
        for (int i = 0; i < areas.Length; i++)
        {
            // Counted from 1 in the order of the table, so 耳轮 is Er_Qu_1. Moving an entry gives
            // its model name to another area.
            string area = $"Er_Qu_{i + 1}";
            rows.Add("acu_submodel", new
            {
                id = $"{rows.NextId("acu_submodel")}", acu_name = areas[i].Name, code = "", qiu = area, zhen = area, mingpai = "", dingwei = areas[i].About,
            });
            // The names must agree exactly, or the point stays without an area.
            foreach (Acupoint point in points.Where(point => point.IsOfEar && point.Meridian == areas[i].Name))
            {
                rows.Add("acu_erxue_relation", new { acu_name = point.Needle, quyu_name = area });
            }
        }
    }
}
