namespace Kelto.Module;

/// <summary>The words that name the kinds of information.</summary>
public class MenuType
{
    public const string text = "text";
    public const string LabelList = "LabelList";

    /// <summary>Where a muscle begins and ends.</summary>
    public const string SSP = "SSP";

    /// <summary>Blood supply.</summary>
    public const string gongxue = "gongxue";

    /// <summary>Nerve supply.</summary>
    public const string zhipei = "zhipei";

    public const string video = "video";
    public const string animation = "animation";
    public const string videoList = "videoList";

    /// <summary>Landmarks, structures and divisions in a part's own menus.</summary>
    public const string NBZ = "NBZ";
    public const string NJG = "NJG";
    public const string NXT = "NXT";

    /// <summary>The same three as kinds of landmark rows.</summary>
    public const string BZ = "BZ";
    public const string JG = "JG";
    public const string XT = "XT";

    /// <summary>Cross-sections of the mouth.</summary>
    public const string KQPM = "KQPM";

    /// <summary>Sports videos: function, stretching, exercise.</summary>
    public const string GN = "GN";
    public const string LS = "LS";
    public const string DL = "DL";

    public const string viewList = "viewList";
    public const string jgcsPhoto = "jgcsPhoto";

    /// <summary>Muscles that a nerve supplies.</summary>
    public const string zhipeiMuscle = "zhipeiMuscle";

    /// <summary>Places where a nerve can be trapped, the muscles that trap it, and what suffers.</summary>
    public const string kayadian = "kayadian";
    public const string kayajirou = "kayajirou";
    public const string yinxiangbuwei = "yinxiangbuwei";

    /// <summary>A meridian's inner course.</summary>
    public const string NeiBuXunXing = "xunhuan";

    public const string PouMian = "PouMian";
    public const string jinZhenAnim = "jinZhenAnim";

    /// <summary>Path, spread and composition of the circulation.</summary>
    public const string Lujing = "Lujing";
    public const string Fenbu = "Fenbu";
    public const string Chengfen = "Chengfen";
}
