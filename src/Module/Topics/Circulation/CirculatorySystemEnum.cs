using System.Globalization;

namespace Kelto.Module;

/// <summary>The choices of parts that switches show and hide.</summary>
public static class CirculatorySystemEnum
{
    /// <summary>The body's circulation, that of the lungs, and the flow inside the heart.</summary>
    public const int XYXH1 = 10001;
    public const int XYXH2 = 10002;
    public const int XYXH3 = 10003;
    public const int XYXH4 = 10004;

    /// <summary>Blood that rests in the heart while the flow is not shown.</summary>
    public static List<string> HeartBlood { get; } =
    [
        .. Enumerable.Range(3, 35).Concat(Enumerable.Range(40, 8)).Concat(Enumerable.Range(51, 4))
            .Select(number => "xy_xy_XunHuan_XueYe_xingzang_0" + number.ToString(CultureInfo.InvariantCulture)),
        "xy_XunHuan_XueYe_xingzang_03",
    ];
}
