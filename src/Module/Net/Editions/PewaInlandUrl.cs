/*
 * Supplies the server paths of one edition: account actions through IAccountUrls, and courses,
 * acupoints and illnesses as properties of its own. Only the acupoint list carries a query; the
 * others are bare paths. The optional members of IAccountUrls aren't declared, so through the
 * interface they are null.
 */
namespace Kelto.Module;

/// <summary>Addresses of the meridian and acupoint edition; what holds the token is put together at each read.</summary>
public sealed class PewaInlandUrl : IAccountUrls
{
    public string appVersion { get; } = "342";
    public string searchAppVersion { get; } = "330";

    public string RegisterUrl => "/v1/app/member/register";
    public string TouristLoginUrl => "v1/app/member/youkeLogin";
    public string PasswordLoginUrl => "v1/app/member/login";
    public string ForgetPasswordUrl => "/v1/app/member/forgetPwd";
    public string CodeLoginUrl => "/v1/app/member/codeLogin";
    public string GetPhoneCodeUrl => "/v1/app/member/getCodeCheck";
    public string GetGarphCodeUrl => "/appCaptcha";
    public string GetPhoneCodeWithGarphUrl => "/v2/app/pewa/personalCenter/getCodeAndCheckCapt";
    /// <summary>
    /// Code that goes through IAccountUrls to change a phone number reaches the path changeEmail in
    /// this edition.
    /// </summary>
    public string ChangePhoneUrl => "/v2/app/pewa/personalCenter/changeEmail";
    public string RevokeMember => "v2/app/member/logOff";
    public string CheckUserToken => "/v1/app/membertoken/checkToken";
    public string GetAllIdentity => "/v1/app/pewa/international/member/getAllIdentity";
    public string GetUserInfo => "/v1/app/member/memberInfo";
    public string UpdateUserInfo => "/v1/app/pewa/international/member/updateMemberInfo";
    public string WKList => "/v3/app/lumesko/wkcourse/pageList";
    public string WKMyList => "/v3/app/lumesko/wkcourse/myWkList";
    public string getHomeData => "/v2/app/pewa/getAcuCategory";
    public string getHomeSubData => "/v2/app/pewa/getAcuList";
    public string getBannerData => "/v3/app/lumesko/appBanner/appBannerList";
    public string getMessageCount => "/v1/app/msg/getUnreadMsgCount";
    /// <summary>
    /// Put together at each read, and ends in "&amp;appVersion=342" with the version above; further
    /// parameters have to join with "&amp;".
    /// </summary>
    public string getacuPointData =>
        $"/v3/app/pewa/diseaseacupointdata/list?business={NetInterface.business}&appVersion={appVersion}";
    /// <summary>
    /// The closing slash lets a value follow directly, as in "detail/7".
    /// </summary>
    public string illnessDetail => "/v3/app/pewa/diseaseacupointdata/detail/";
}
