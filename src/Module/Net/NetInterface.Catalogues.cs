/*
 * Puts together the addresses of catalogue trees and animation lists, and the paths of local JSON
 * files beside them. Most addresses are only paths, to be joined to a server's address;
 * getKevrDataJsonPath and DeepMotionURL bring their server along. Properties that use the token,
 * the edition or a folder read it anew at each access, so a result kept by a caller can go stale.
 * Each path carries its own appVersion, independent of the program's version.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Catalogue trees, lists of models and motions, and the home of the anatomy editions.</summary>
public static partial class NetInterface
{
    /// <summary>
    /// No slash before "corvalis", because Content already ends with one.
    /// </summary>
    public static string getKevrDataJsonPath => ServerAddresses.Current.Content + "corvalis/130/getKevrData.json";
    /// <summary>
    /// Shares its path with medicalTabMenu and KfTabMenu; module, business and appVersion tell the
    /// three apart.
    /// </summary>
    public static string kevrTabMenu =>
        $"/corvalis/app/moudleclassify/treeList?module=运动解剖&business={EditionIds.Molk}&appVersion=340";
    /// <summary>
    /// Ends in an open parameter: the caller appends the class, as in "partClassify=12".
    /// </summary>
    public static string kevrBaseSubTabUrl =>
        $"/corvalis/app/kevrAnimation/treeList?business={EditionIds.Molk}&appVersion=340&partClassify=";
    /// <summary>
    /// Asks for page 1 with up to 1000 entries, so a longer list would be cut there. Posture and
    /// difficulty are sent empty.
    /// </summary>
    public static string yogaAnimationList =>
        $"/corvalis/app/ygasana/pageList?page=1&limit=1000&posture=&difficulty=&token={Token}&appVersion=340";
    /// <summary>
    /// The token is already escaped; amType is left open at the end for the caller's value.
    /// </summary>
    public static string SportAnimationList => $"/corvalis/app/kfanimation/list?limit=1000&token={Token}&amType=";
    public static string medicalTabMenu =>
        $"/corvalis/app/moudleclassify/treeList?module=医学&business={EditionIds.Molk}&appVersion=330";
    public static string medicalBaseSubTabUrl =>
        $"/corvalis/app/kevrAnimation/treeList?business={EditionIds.Molk}&appVersion=330&partClassify=";
    public static string jgcsTreeList =>
        $"/corvalis/app/kevrAnimation/treeList?business={EditionIds.Molk}&appVersion=330&partClassify=";
    /// <summary>
    /// Follows the running edition through business, where the two other tab menus are tied to
    /// Molk.
    /// </summary>
    public static string KfTabMenu =>
        $"/corvalis/app/moudleclassify/treeList?module=康复&business={business}&appVersion=420&platform=pc";
    /// <summary>
    /// Has no leading slash, unlike the tree paths above, so the joined server address must end
    /// with one.
    /// </summary>
    public const string KfTabContent = "corvalis/app/kevrAnimation/treeList?appVersion=420&partClassify=";
    /// <summary>
    /// Equal to KfTabContent but separate: a change to one doesn't reach the other.
    /// </summary>
    public const string LCJPTabContent = "corvalis/app/kevrAnimation/treeList?appVersion=420&partClassify=";
    public const string HomeModuleUrl = "/corvalis/v2/app/homepagelayout/treeList?appVersion=380";
    public const string RT3DCorvalisModel = "/corvalis/v2/app/corvalisview/list?appVersion=382";
    public static string JLTabMenu => $"ultimate/app/struct/acuCategory?appVersion=310&business={EditionIds.Molk}";
    public static string JLTabContent => $"ultimate/app/struct/structList?appVersion=310&business={EditionIds.Molk}";
    public static string KfTabMenuLocalPath => PcFolder + "/KfTabMenu.json";
    public static string KfTiTaiYiChangLocalPath => PcFolder + "/KfTiTaiYiChang.json";
    public static string KfHuXiLocalPath => PcFolder + "/KfHuXi.json";
    public static string KfBuTaiLocalPath => PcFolder + "/KfBuTai.json";
    public static string KfYunChanLocalPath => PcFolder + "/KfYunChan.json";
    public static string HomeModuleLocalPath => PcFolder + "/HomeModule.json";
    public static string RT3DCorvalisModelLocalPath => PcFolder + "/CorvalisModel.json";
    public static string JLTabMenuLocalPath => PcFolder + "/JLTabMenu.json";
    /// <summary>
    /// A folder with its closing slash, to which a file name can be added directly.
    /// </summary>
    public static string JLCateIdDataPath => PcFolder + "/";

    public const string SearchHotList = "";
    public const string SearchAddCount = "";
    public const string SearchAssociative = "";
    public const string SearchResult = "";
    public const string SearchInnerSceneAssociative = "";
    public const string SearchInnerResult = "";

    public const string GetOcrShitu = "/v5/app/search/ocr?";
    public static string GetJPTabMenu => $"/v6/app/homev6new?appVersion=650&business={EditionIds.Tarv}";
    public static string GetJPChildTabMenu => $"/v6/app/structList?business={EditionIds.Tarv}&cateId=";
    /// <summary>
    /// Begins with "&amp;" to follow the open cateId of GetJPChildTabMenu: with id 7 the query ends
    /// in "cateId=7&amp;appVersion=650".
    /// </summary>
    public const string GetJPPathCombineStr = "&appVersion=650";
    /// <summary>
    /// Lies directly in the writable folder, not in PcFolder like the files above.
    /// </summary>
    public static string GetJPChildTabMenuLocalPath => World.Current.Folders.Writable + "/JPTabMenu3D.json";
    public const string GetAnimVideoTabMenu = "/v5/app/home/3dAnimationVideo?appType=video&appVersion=550";
    public static string GetAnimVideoTabMenuLocalPath => World.Current.Folders.Writable + "/3dAnimationVideo.json";
    /// <summary>
    /// Ends with "&amp;", so further parameters can follow without a separator.
    /// </summary>
    public const string GetChapter = "/v2/app/exam/getChapterMajorList?typeId=1&";
    public const string GetQuestionList = "/v2/app/exam/newGetQuestionList?paperId=";
    public const string GetBookChapter = "/v6/app/digitalbookchapter/treeList/";
    public static string DeepMotionURL => Api.BaseUrlJiePou + "//v1/app/action3d/";
}
