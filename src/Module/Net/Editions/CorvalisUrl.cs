/*
 * Supplies the server paths of one edition: account actions through IAccountUrls, and search,
 * courses, home layout and animation lists as properties of its own. Plain paths need a host in
 * front and carry no query, while others are put together at each read from the escaped token, the
 * business identifier and one of two versions. The two layer files differ, as they already start
 * with the content server's address. The optional members of IAccountUrls aren't declared here, so
 * through the interface they are null.
 */
namespace Kelto.Module;

/// <summary>Addresses of the second anatomy edition; what holds the token is put together at each read.</summary>
public sealed class CorvalisUrl : IAccountUrls
{
    /// <summary>
    /// Goes into the layout, menu, model and animation queries, while the search queries take
    /// searchAppVersion, so raising one leaves the requests of the other unchanged.
    /// </summary>
    public string appVersion { get; } = "430";
    public string searchAppVersion { get; } = "420";

    /// <summary>
    /// Fetched at each access, so a token that changes shows up in the next address read, but not
    /// in one kept in a variable. Escaping keeps the query whole: a token "a+b&amp;c" goes in as
    /// "a%2Bb%26c".
    /// </summary>
    private static string Token => Uri.EscapeDataString(HttpHelper.getToken());

    public string RegisterUrl => "ultimate/app/member/register";
    public string TouristLoginUrl => "v1/app/member/youkeLogin";
    public string PasswordLoginUrl => "ultimate/app/member/loginForUltimate";
    public string ForgetPasswordUrl => "/v1/app/member/forgetPwd";
    public string CodeLoginUrl => "/v1/app/member/codeLogin";
    public string GetPhoneCodeUrl => "/v1/app/member/getCodeCheck";
    public string GetGarphCodeUrl => "/appCaptcha";
    public string GetPhoneCodeWithGarphUrl => "/v1/app/sms/getMessageCodeWithCaptcha";
    public string ChangePhoneUrl => "/ultimate/app/member/changeTellNumber";
    public string RevokeMember => "v2/app/member/logOff";
    public string CheckUserToken => "/v1/app/membertoken/checkToken";
    public string GetAllIdentity => "/v1/app/member/getAllIdentity";
    public string GetUserInfo => "/v1/app/member/memberInfo";
    public string UpdateUserInfo => "/v1/app/member/updateMemberInfo";
    public string SearchHotList =>
        $"/common/app/search/hotKeyword?token={Token}&business={NetInterface.business}&appVersion={searchAppVersion}";
    public string SearchAddCount =>
        $"/common/app/search/addhotKeyword?token={Token}&business={NetInterface.business}&appVersion={searchAppVersion}";
    /// <summary>
    /// Page 1 and size 100 are fixed, so a caller can't page further through this address; the
    /// business identifier isn't part of it, unlike in the two above.
    /// </summary>
    public string SearchAssociative =>
        $"/common/app/search/suggest?page=1&size=100&token={Token}&appVersion={searchAppVersion}";
    public string SearchResult => "/common/v2/app/search/query";
    public string WKList => "/v5/app/wkcourse/pageList";
    public string WKMyList => "/v5/app/wkcourse/myWkList";
    public string GetMOLKBanner => "/v5/app/appBanner/appBannerList";
    /// <summary>
    /// Has the path of newestLayoutList without its query, so token, version and business are
    /// missing here.
    /// </summary>
    public string GetMOLKUserModule => "/corvalis/app/memberHomePageLayout/newestLayoutListV2";
    public string GetMOLKTsModule => "/corvalis/v2/app/homepagelayout/specialList";
    public string GetMOLKNewModule => "/corvalis/v2/app/homepagelayout/newListV2";
    public string GetCfdLessonList => "/corvalis/v4/app/homepagelayout/moreWk";
    public string getMessageCount => "/corvalis/v4/app/homepagelayout/unreadCount";
    public string newestLayoutList =>
        $"/corvalis/app/memberHomePageLayout/newestLayoutListV2?token={Token}&appVersion={appVersion}&business={NetInterface.business}";
    public string commonlyUsedList =>
        $"/corvalis/v2/app/homepagelayout/usedList?token={Token}&appVersion={appVersion}&business={NetInterface.business}";
    public string saveLayoutList => $"/corvalis/app/memberHomePageLayout/saveV2?token={Token}";
    public string RT3DCorvalisModelV2 => $"/corvalis/v2/app/corvalisview/list?appVersion={appVersion}";
    public string tabMenu =>
        $"/corvalis/app/moudleclassify/treeList?appVersion={appVersion}&business={NetInterface.business}&token={Token}";
    public string treeList => $"/corvalis/app/kevrAnimation/treeList?appVersion={appVersion}";
    public string yogaAnimationList => $"/corvalis/app/ygasana/pageList?appVersion={appVersion}";
    public string sportList => $"/corvalis/app/kfanimation/list?appVersion={appVersion}";
    /// <summary>
    /// The two parts are joined as they are, so the slash between them has to come from Content.
    /// The 400 is fixed text and doesn't follow appVersion.
    /// </summary>
    public string kfLayer => ServerAddresses.Current.Content + "corvalis/SportKfLayer/400/KfLayerData.json";
    public string sportLayer => ServerAddresses.Current.Content + "corvalis/SportKfLayer/400/SportLayerData.json";
    public string Feedback => "/ultimate/app/personalCenter/pushMsg";
    public string DiscoverTabList => "/corvalis/app/caselibrary/categoryTreeList";
}
