namespace Kelto.Content;

/// <summary>One of the menus that take the body away layer by layer; minus takes the highest layer first.</summary>
public sealed record LayerMenu(int Id, string Name, string Icon);

/// <summary>Where each part stands in the layer menus.</summary>
public static class LayerMenus
{
    public const int Muscles = 3;

    /// <summary>In the order in which they are shown, from outside to inside.</summary>
    public static LayerMenu[] All { get; } =
    [
        new(7, "皮肤", "/icon/skin.png"),
        new(Muscles, "肌肉", "/icon/muscle.png"),
        new(1, "骨骼", "/icon/bone.png"),
        new(4, "血管", "/icon/artery.png"),
        new(5, "神经", "/icon/nerve.png"),
        new(6, "内脏", "/icon/organ.png"),
    ];

    /// <summary>Menu and layer of a part; none for the regions of the orientation figure.</summary>
    public static (int Menu, int Layer)? PlaceOf(BodyPart part) => part.System switch
    {
        "bone" => (1, 1),
        "ligament" => (1, 2),
        "muscle" or "tendon" => (Muscles, 5 - part.Layer), // the body counts its layers from outside
        "artery" => (4, 1),
        "vein" => (4, 2),
        "nerve" => (5, 1),
        "skin" => (7, 1),
        "organ" => (6, OrganLayer(part)),
        _ => null,
    };

    /// <summary>The name that a search puts before "系统".</summary>
    public static string SystemName(BodyPart part) => part.System switch
    {
        "bone" => "骨骼",
        "ligament" => "骨连结",
        "muscle" or "tendon" => "肌肉",
        "artery" => "动脉",
        "vein" => "静脉",
        "nerve" => "神经",
        "skin" => "被皮",
        "organ" => part.Group switch
        {
            "HuXiXiTong" => "呼吸",
            "XiaoHuaXiTong" => "消化",
            "MiNiaoXiTong" => "泌尿",
            "NaoYuGanQi" => "神经",
            "MaiGuanXiTong" => "心血管",
            "NvXingShengZhi" or "NanXingShengZhi" => "生殖",
            _ => "内分泌",
        },
        _ => "",
    };

    /// <summary>What lies in front goes first; what shows between the muscles, and so is there from the start, last.</summary>
    private static int OrganLayer(BodyPart part) => part.Group switch
    {
        _ when part.Name is "YanQiu_L" or "YanQiu_R" or "HouRuanGu" or "QiGuan" => 1,
        "XiaoHuaXiTong" => 4,
        "MiNiaoXiTong" or "NaoYuGanQi" or "NvXingShengZhi" or "NanXingShengZhi" => 2,
        _ => 3,
    };
}
