/*
 * Supplies the server paths of one edition: account actions through IAccountUrls, and search,
 * courses, classes, homework and the challenge as properties of its own. Most are bare paths, to
 * which the sender adds host and parameters. The search queries and some challenge addresses are
 * put together at each read with the escaped token, so they should be read just before sending and
 * not kept. Of the versions, only searchAppVersion enters an address here.
 */
namespace Kelto.Module;

/// <summary>Addresses of the 3D-anatomy edition; what holds the token is put together at each read.</summary>
public sealed class TarvonicUrl : IAccountUrls
{
    public string appVersion { get; } = "680";
    public string dotAppVersion { get; } = "6.6.0";
    /// <summary>
    /// Equal to HomeSubVersion at present but separate from it, so the search requests can move to
    /// another version alone.
    /// </summary>
    public string searchAppVersion { get; } = "650";
    public string HomeSubVersion { get; } = "650";

    /// <summary>
    /// Asks HttpHelper again at each access and escapes the result, so that characters such as
    /// "&amp;" or "+" in a token can't split or alter the query.
    /// </summary>
    private static string Token => Uri.EscapeDataString(HttpHelper.getToken());

    public string RegisterUrl => "ultimate/app/member/register";
    public string TouristLoginUrl => "v1/app/member/youkeLogin";
    public string PasswordLoginUrl => "v1/app/member/login";
    public string ForgetPasswordUrl => "/v1/app/member/forgetPwd";
    /// <summary>
    /// Here the code login takes the "ultimate" path and the password login the v1 path, the
    /// reverse of CorvalisUrl, so paths can't be copied between the editions.
    /// </summary>
    public string CodeLoginUrl => "/ultimate/app/member/codeLoginForUltimate";
    public string GetPhoneCodeUrl => "/v1/app/member/getCodeCheck";
    public string GetGarphCodeUrl => "/appCaptcha";
    public string GetPhoneCodeWithGarphUrl => "/v1/app/member/getCodeAndCheckCapt";
    public string ChangePhoneUrl => "/ultimate/app/member/changeTellNumber";
    public string RevokeMember => "v2/app/member/logOff";
    public string CheckUserToken => "/v1/app/membertoken/checkToken";
    /// <summary>
    /// Has to keep the spelling of IAccountUrls: under another name the class would still compile,
    /// while the interface would answer null, its value for an action that isn't offered.
    /// </summary>
    public string IsFristWechatLogin => "v1/app/member/isFirstWeixin";
    public string WechatLogin => "v1/app/member/weixinLogin";
    public string CheckBindingPhone => "v1/app/member/isBoundTellNumber";
    public string YijianLogin => "/v1/app/member/mobileVerifyLogin";
    public string GetAllIdentity => "/v1/app/member/getAllIdentity";
    public string GetUserInfo => "/v1/app/member/memberInfo";
    public string UpdateUserInfo => "/v1/app/member/updateMemberInfo";
    public string GetAppVersion => "/v1/app/member/getAppVersion";
    public string BindingPhone => "v1/app/member/boundTellNumberAndPassword";
    /// <summary>
    /// Holds the session's token, so it has to pass through TokenInAddress.Blank before it is
    /// logged, as HttpHelper does with its addresses.
    /// </summary>
    public string SearchHotList =>
        $"/common/app/search/hotKeyword?token={Token}&business={NetInterface.business}&appVersion={searchAppVersion}";
    public string SearchAddCount =>
        $"/common/app/search/addhotKeyword?token={Token}&business={NetInterface.business}&appVersion={searchAppVersion}";
    public string SearchAssociative =>
        $"/common/app/search/suggest?page=1&size=100&token={Token}&appVersion={searchAppVersion}";
    public string SearchResult => "/common/v2/app/search/query";
    public string WKList => "/v5/app/wkcourse/pageList";
    public string WKMyList => "/v5/app/wkcourse/myWkList";
    public string HomeData => "/v6/app/homev6new";
    public string HomeSub => "/v7/app/structList";
    public string DiscoverTabList => "/v1/app/caselibrary/categoryTreeList";
    /// <summary>
    /// Already has a query, so anything added has to start with "&amp;" and not with "?".
    /// </summary>
    public string getChapterMajorList => "/v2/app/exam/getChapterMajorList?typeId=1";
    public string schoolList => "/v1/app/classinfo/schoolList";
    public string classList => "/v1/app/classinfo/classList";
    public string createClass => "/v1/app/classinfo/createClass";
    public string joinClass => "/v1/app/classinfo/joinClass";
    public string updateClassName => "/v1/app/classinfo/updateClassName";
    public string deleteClass => "/v1/app/classinfo/deleteClass";
    public string classInfo => "/v1/app/classinfo/classInfo";
    public string classNotice => "/v1/app/classinfo/classNotice";
    public string closeClassNotice => "/v1/app/classinfo/closeClassNotice";
    public string haveClass => "/v1/app/classinfo/isExistClass";
    public string publishJobSelectClassList => "/v1/app/classinfo/classListOptions";
    public string classMemberList => "/v1/app/classmember/classMemberList";
    /// <summary>
    /// Leads to the classmember path, unlike UpdateUserInfo, whose path under member ends in the
    /// same word; mixing them up sends the data to another action.
    /// </summary>
    public string updateMemberInfo => "/v1/app/classmember/updateMemberInfo";
    public string addAdmin => "/v1/app/classmember/addAdmin";
    public string removeAdmin => "/v1/app/classmember/removeAdmin";
    public string deleteClassMember => "/v1/app/classmember/deleteClassMember";
    public string answerStatistics => "/v1/app/classmember/answerStatistics";
    public string answerStatisticsExport => "/v1/app/classmember/answerStatisticsExport";
    public string jobTemplateList => "/v1/app/joblibrary/list";
    public string jobCellAsk => "/v1/app/joblibrary/closeiframe";
    /// <summary>
    /// Takes a value right after its closing slash, as deleteJob does, whereas jobDetail has none
    /// and needs its parameters in another way.
    /// </summary>
    public string jobTemplateDetail => "/v1/app/joblibrary/info/";
    public string jobUpdateTemplate => "/v1/app/joblibrary/update";
    public string jobDeleteTemplate => "/v1/app/joblibrary/delete";
    public string jobCreateTemplate => "/v1/app/joblibrary/createJobTemplate";
    public string publishJobSelectTemplateList => "/v1/app/joblibrary/selectTemplateList";
    /// <summary>
    /// The question types and the question list come from the exam paths, not from joblibrary like
    /// the templates.
    /// </summary>
    public string jobLibTab => "/v2/app/exam/getJobQuestionType";
    public string jobLibList => "/v2/app/exam/getJobQuestionList";
    public string jobList => "/v1/app/job/list";
    public string publishJob => "/v1/app/job/publishJob";
    public string extendTime => "/v1/app/job/update";
    public string jobDetail => "/v1/app/job/info";
    public string deleteJob => "/v1/app/job/delete/";
    public string stuJobList => "/v1/app/job/findStudentJobsByStatus";
    public string exportJobScore => "/v1/app/answersheet/answerSheetExportV2";
    public string getJobModel => "/v1/app/job/getStudyModes";
    /// <summary>
    /// Differs from jobDetail in spite of the name: this one leads to the questions by mode, that
    /// one to the job's info.
    /// </summary>
    public string getJobDetail => "/v1/app/job/getQuestionsByMode";
    public string challengetollgateList => "/app/challengetollgate/list";
    public string getQuestions => "/app/challengequestion/getQuestions";
    /// <summary>
    /// Carries the token itself, and HttpHelper.HTTPJsonPost sends an address as it gets it.
    /// HTTPJsonGet, by contrast, passes its address through AddToken.
    /// </summary>
    public string submitAnswers => $"/app/challengeanswer/submitAnswers?token={Token}";
    public string remainTimes => $"/app/challengetollgate/remainTimes?token={Token}";
    /// <summary>
    /// Bare, unlike remainTimes above, so the token isn't in this address.
    /// </summary>
    public string addOrDecreaseRemainTimes => "/app/challengetollgate/addOrDecreaseRemainTimes";
    public string rankPageList => $"app/challengembintegral/rankPageList?token={Token}";
    public string changeDetails => "/app/challengembintegral/changeDetails";
    public string sharePoster => $"/app/challengembintegral/sharePoster?token={Token}";
    public string challengeachievement => $"/app/challengeachievement/pageList?token={Token}";
}
