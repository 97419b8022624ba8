/*
 * Supplies request paths, full content addresses and the version and edition values that go with
 * them. The state lies elsewhere: the version in AppVersionChoice, the edition in
 * InitConfigHandler, the token in HttpHelper, the servers in ServerAddresses. Properties read
 * these at each access, so a login or a change of edition shows in the next address without any
 * refresh. Token and PcFolder are the shared building blocks of the catalogue's queries and local
 * files.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The older catalogue: version and edition values, and the paths that the request clients join to a server's
/// address. What holds the token or the edition is put together at each read.
/// </summary>
public static partial class NetInterface
{
    /// <summary>
    /// The closing "?" leaves the query to the caller, who starts with the first parameter name.
    /// </summary>
    public const string GetNounInfo = "/v5/app/kevrnoun/info?";
    public const string GetLatestUpdateData = "/v5/app/maxwelldata/list?";
    public const string WKTabList = "/v5/app/wkcourse/getWkTypeList";
    public const string WKHistory = "/v5/app/wkmbhistory/historyPlayback";
    public const string WKRecommend = "/v5/app/wkcourse/sysRecommendList";
    public const string WKHotList = "/v5/app/wkcourse/hotRecommendPageList";
    public const string WKDetail = "/v5/app/wkcourse/info/";
    public const string WKMyList = "/v5/app/wkcourse/myWkList";
    public const string SearchKeyWord = "";
    public const string SearchKeyList = "/v5/app/search/searchSuggestV5";
    public const string PoseExamQuestion = "/v1/app/examanswer/save";
    public const string GetExamQuestion = "/v1/app/examanswer/info";
    /// <summary>
    /// A whole address, unlike the paths above: it must not be joined to a server again.
    /// </summary>
    public static string TopParentJson => ServerAddresses.Current.Content + "corvalis/230/ResModelParent.json";

    public static string StudyLayerUrl => ServerAddresses.Current.Content + "Study/400/StudyLayerData.json";
    public static string TjTitles => ServerAddresses.Current.WebSite + "title/titles.json";
    /// <summary>
    /// Some paths here start with a slash and some, like this one, don't. Joining code has to allow
    /// for both, or the result has a doubled or missing slash.
    /// </summary>
    public const string addOrUpdate = "v1/app/mbconfig/addOrUpdate";
    public const string InfVersion = "1.3.0";
    public const string postLoginForUltimate = "/ultimate/app/member/loginForUltimate";
    public const string getMessageCodeWithCaptcha = "/v1/app/sms/getMessageCodeWithCaptcha";
    public const string updateMemberInfo = "/v1/app/member/updateMemberInfo";
    public const string boundTellNumberAndPassword = "v1/app/member/boundTellNumberAndPassword";
    public const string loginRotationTraining = "ultimate/pc/login/loginRotationTraining?";
    public const string loginRotationTrainingV2 = "ultimate/pc/login/loginRotationTrainingV2?";
    /// <summary>
    /// Platform and edition are both read at access, so the address fits the edition that runs at
    /// that moment.
    /// </summary>
    public static string getAppVersion => $"v1/app/member/getAppVersion?plat={Api.GetPlatform()}&business={business}";
    public static string corvalisQrcode => ServerAddresses.Current.Content + "icon/download/molk.png";
    public const string GetTouchEnableWhiteList = "v1/app/dictionary/touchEnableWhiteList";
    public const string iosReview = "v1/app/xml/getAppAuditState";
    public static string GetWindowTip => $"/v1/app/message/messagePopup?plat={Api.GetPlatform()}";

    /// <summary>
    /// Only passes through to AppVersionChoice, so a value set here is also what NewNetInterface
    /// returns.
    /// </summary>
    public static string? RnAppVersion
    {
        get => AppVersionChoice.Current.RnAppVersion;
        set => AppVersionChoice.Current.RnAppVersion = value;
    }

    /// <summary>The edition identifier.</summary>
    public static string business => InitConfigHandler._currApp;

    public static string ApiLanguage => MultiLanguageSystem.Instance.GetApiLanguage();

    /// <summary>The version as one number: 4.3.0 is 430.</summary>
    public static int AppVersion =>
        int.Parse(AppVersionChoice.Current.Plain, System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>
    /// Unlike business, which goes in as it is, the token is escaped before it enters the query.
    /// </summary>
    public static string getmbconfig => $"v1/app/mbconfig/info?business={business}&token={Token}";

    /// <summary>
    /// Left open at appVersion, so the caller decides which version the help list is for.
    /// </summary>
    public static string getHelpList => $"/ultimate/app/personalCenter/getHelpList?business={business}&appVersion=";

    public static string wxLogin => "";

    /// <summary>
    /// Escaped because a token may hold characters with a meaning in queries: "a+b=" becomes
    /// "a%2Bb%3D", where a bare "+" could be read as a space. Callers must not escape it again.
    /// </summary>
    private static string Token => Uri.EscapeDataString(HttpHelper.getToken());

    /// <summary>
    /// Only builds the path; whoever writes a file there must see that the folder exists.
    /// </summary>
    private static string PcFolder => World.Current.Folders.Writable + "/AnatomyMixPc";

    /// <summary>
    /// Fixed, and separate from AppVersion: a new program version doesn't change it.
    /// </summary>
    public static string GetPcMenuPanelAppVersion() => "420";

    public static string GetSoftwareVersion() => "";

    public static string GetMobieSoftwareVersion() => "";

    public static string GetPcSoftwareVersion() => "";

    public static string GetPcAppVersion() => "";

    public static void ChangeLoadTjTitles(string sceneType)
    {
    }
}
