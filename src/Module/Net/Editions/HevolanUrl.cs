/*
 * Supplies the server paths of one edition: account actions through IAccountUrls, and animations,
 * training plans, training records, favourites and appraisals as properties of its own. Each is a
 * fixed path without token, version or business, so the sender has to add what a request needs.
 * Only the muscle list starts with a server's address. Unlike CorvalisUrl and PewaInlandUrl, it
 * also fills the optional members of IAccountUrls.
 */
namespace Kelto.Module;

/// <summary>Addresses of the rehabilitation training edition; what holds the token is put together at each read.</summary>
public sealed class HevolanUrl : IAccountUrls
{
    /// <summary>
    /// The same version in two forms: "3.0.0" without its dots is "300", as AppVersionChoice.Plain
    /// would turn it. Neither is derived from the other, so they have to change together.
    /// </summary>
    public string appVersion { get; } = "300";
    public string dotAppVersion { get; } = "3.0.0";

    public string RegisterUrl => "/v7/app/member/register";
    public string TouristLoginUrl => "/v7/app/member/youkeLogin";
    public string PasswordLoginUrl => "/v7/app/member/login";
    public string ForgetPasswordUrl => "/v1/app/member/forgetPwd";
    public string CodeLoginUrl => "/v7/app/member/codeLogin";
    public string GetPhoneCodeUrl => "/v1/app/member/getCodeCheck";
    public string GetGarphCodeUrl => "/appCaptcha";
    public string GetPhoneCodeWithGarphUrl => "/v1/app/sms/getMessageCodeWithCaptcha";
    public string ChangePhoneUrl => "/ultimate/app/member/changeTellNumber";
    public string RevokeMember => "v2/app/member/logOff";
    public string CheckUserToken => "/v1/app/membertoken/checkToken";
    /// <summary>
    /// The spelling has to match IAccountUrls. Renamed only here, it would still compile, but the
    /// interface's default would take over and give null; the same holds for the other optional
    /// members.
    /// </summary>
    public string IsFristWechatLogin => "v1/app/member/isFirstWeixin";
    public string WechatLogin => "v1/app/member/weixinLogin";
    public string CheckBindingPhone => "v1/app/member/isBoundTellNumber";
    public string YijianLogin => "/v7/app/member/mobileVerifyLogin";
    public string GetAllIdentity => "/v1/app/member/getAllIdentity";
    public string GetUserInfo => "/v1/app/member/memberInfo";
    public string UpdateUserInfo => "/v7/app/member/updateMemberInfo";
    public string GetAppVersion => "/v1/app/member/getAppVersion";
    public string BindingPhone => "v1/app/member/boundTellNumberAndPassword";
    public string HomeData => "/v6/app/homev6new";
    /// <summary>
    /// Points at the same file as CorvalisUrl.kfLayer, so a change to that file's form or place
    /// touches both editions.
    /// </summary>
    public string muscleList => ServerAddresses.Current.Content + "corvalis/SportKfLayer/400/KfLayerData.json";
    public string animationType => "/corvalis/app/moudleclassify/treeList";
    public string animationFy => "/app/v3/fitnessanimation/treeDictList";
    public string animationList => "/app/v3/fitnessanimation/list";
    public string aiGenerateAnimation => "/app/v3/fitnessanimation/ai/generateAnimation";
    public string createPlan => "/app/v3/fitnessplan/save";
    /// <summary>
    /// Same path as myCreatPlanList below, so a new path has to go into both.
    /// </summary>
    public string myPlan => "/app/v3/fitnessplan/mbCreate/list";
    public string myCreatPlanList => "/app/v3/fitnessplan/mbCreate/list";
    public string hostPlanList => "/app/v3/fitnessplan/hot/list";
    /// <summary>
    /// Ends with a slash, so a value can be appended directly: "12" gives
    /// "/app/v3/fitnessplan/details/12".
    /// </summary>
    public string planDetail => "/app/v3/fitnessplan/details/";
    public string getPlanDetailShareCallUrl => "/app/v3/fitnessplan/share/";
    public string deleteMyCareatPanel => "/app/v3/fitnessplan/delete";
    public string saveTrainRecord => "/app/v3/fitnessmblog/save/";
    public string trainRecordList => "/app/v3/fitnessmblog/pageList/";
    public string trainRecordDetail => "/app/v3/fitnessmblog/details/";
    public string deleteMyPracticeMyPanel => "/app/v3/fitnessmblog/delete";
    public string myCollection => "/app/v3/fitnessmbcollect/pageList";
    public string addCollection => "/app/v3/fitnessmbcollect/add";
    public string cancelCollection => "/app/v3/fitnessmbcollect/cancel";
    public string appraiseType => "/fitness/v1/app/appraise/appraiseType";
    public string appraiseList => "/fitness/v1/app/appraise/pageList";
    public string getPDFLink => "/fitness/v1/app/appraise/getPDFLink";
}
