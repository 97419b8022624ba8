using System.Numerics;

namespace Kelto.BodyPictures;

/// <summary>The same spots of the body from near, always drawn alike, so that pictures before and after a change can be laid side by side.</summary>
public static class NearViews
{
    private static readonly (string Name, string Shown)[] layers =
    [
        ("bones", "^(GG|rendai):"), ("muscles", "^(GG|JR|rendai):|^NeiZang:(ShiGuan|QiGuan|Hou|JiaZhuangXian|Yan)"),
        ("vessels", "^(NeiZang|MaiGuan|ShenJing):"), ("skin", "^integumentary_3:"),
    ];

    /// <summary>Name, middle in metres, height of the view, degrees from the front to the body's left, degrees from above.</summary>
    private static readonly (string Name, Vector3 Middle, float Height, float Turn, float Tilt)[] spots =
    [
        ("face", new(0, 1.6f, 0), 0.28f, 0, 0),
        ("face-side", new(0, 1.6f, 0), 0.3f, -60, 0),
        ("neck", new(0, 1.46f, 0), 0.28f, -25, 0),
        ("neck-behind", new(0, 1.46f, 0), 0.32f, 180, 0),
        ("shoulder", new(0.17f, 1.36f, 0), 0.36f, -25, 0),
        ("shoulder-behind", new(0.14f, 1.33f, 0), 0.4f, 195, 0),
        ("armpit", new(0.17f, 1.3f, 0), 0.3f, -20, -30),
        ("elbow", new(0.25f, 1.07f, 0), 0.26f, 0, 0),
        ("elbow-behind", new(0.25f, 1.07f, 0), 0.26f, 180, 0),
        ("hand", new(0.36f, 0.78f, 0), 0.26f, 0, 0),
        ("hand-behind", new(0.36f, 0.78f, 0), 0.26f, 180, 0),
        ("chest", new(0, 1.28f, 0), 0.44f, 0, 0),
        ("belly", new(0, 1.07f, 0), 0.44f, 0, 0),
        ("back", new(0, 1.2f, 0), 0.6f, 180, 0),
        ("groin", new(0.06f, 0.88f, 0), 0.34f, 0, 0),
        ("hip", new(0.08f, 0.9f, 0), 0.42f, -90, 0),
        ("buttock", new(0.06f, 0.88f, 0), 0.42f, 180, 0),
        ("thigh", new(0.09f, 0.7f, 0), 0.5f, 0, 0),
        ("knee", new(0.09f, 0.48f, 0), 0.28f, 0, 0),
        ("knee-outside", new(0.09f, 0.48f, 0), 0.28f, -90, 0),
        ("knee-behind", new(0.09f, 0.48f, 0), 0.28f, 180, 0),
        ("shin", new(0.09f, 0.28f, 0), 0.42f, -30, 0),
        ("foot", new(0.1f, 0.06f, 0.03f), 0.3f, -60, 25),
        ("foot-inside", new(0.08f, 0.06f, 0.03f), 0.3f, 90, 0),
        ("sole", new(0.1f, 0.02f, 0.03f), 0.32f, 0, -88),
    ];

    /// <summary>Pictures that show one thing alone.</summary>
    private static readonly Shot[] single =
    [
        new("spine", "^GG:((Jing|Xiong|Yao)Zhui|ZhuiJianPan|DiGu|WeiGu)", -90) { Middle = new(0, 1.24f, 0), Height = 0.7f },
        new("spine-behind", "^GG:((Jing|Xiong|Yao)Zhui|ZhuiJianPan|DiGu|WeiGu)", 160) { Middle = new(0, 1.24f, 0), Height = 0.7f },
        new("brain", "^(NeiZang|ShenJing):.*Nao", -70) { Middle = new(0, 1.62f, 0), Height = 0.22f },
        new("heart", "^(NeiZang:Xin|MaiGuan:)") { Middle = new(0, 1.28f, 0), Height = 0.24f },
        new("organs", "^NeiZang:", -20) { Middle = new(0, 1.15f, 0), Height = 0.62f },
        new("organs-behind", "^NeiZang:", 170) { Middle = new(0, 1.15f, 0), Height = 0.62f },
    ];

    /// <summary>Each spot is a row: bones, muscles, vessels with organs, skin.</summary>
    public static IEnumerable<(string Name, Shot[] Row)> Rows(bool woman) =>
    [
        .. spots.Select(spot => (spot.Name, layers.Select(layer =>
            Of(new Shot(layer.Name, layer.Shown, spot.Turn) { Middle = spot.Middle, Height = spot.Height, Tilt = spot.Tilt }, woman)).ToArray())),
        .. single.Select(shot => (shot.File, new[] { Of(shot, woman) })),
    ];

    /// <summary>She is smaller, so the same spots lie lower.</summary>
    private static Shot Of(Shot shot, bool woman) =>
        woman ? shot with { IsWoman = true, Middle = shot.Middle * new Vector3(0.97f, 0.95f, 1) } : shot;
}
