/*
 * Holds fixed server paths for study features, without host, token or edition; the caller adds
 * those and whatever parameters a request needs. As constants they are copied into the code that
 * uses them at compile time, so other assemblies must be rebuilt after a change. Paths that end
 * with a slash expect a value after it, the others are complete up to their query.
 */
namespace Kelto.Module;

/// <summary>Homework, notes, marks, courseware and the practice of acupuncture.</summary>
public static partial class NetInterface
{
    public const string GetTemplateQuestionResultList = "/v1/app/joblibrarydetails/getTemplateQuestionBank";
    /// <summary>
    /// Sends to the same answersheet resource from which getAnswer and verifyHomework read and
    /// check.
    /// </summary>
    public const string PoseQuestionResultList = "/v1/app/answersheet/submitAnswer";
    public const string GetQuestionResultList = "/v1/app/answersheet/getAnswer";
    public const string VerifyHomework = "/v1/app/answersheet/verifyHomework";
    public const string GetQuestionsByMode = "/v1/app/job/getQuestionsByMode";

    /// <summary>
    /// The folder paths carry no version segment, while the mark paths below start with "/v2"; a
    /// shared prefix can't be assumed.
    /// </summary>
    public const string NoteFolderURL = "/app/notefolder/folderList";
    public const string CareatFolderURL = "/app/notefolder/save";
    public const string DeleteFolderURL = "/app/notefolder/delete";
    public const string UpdateFolderURL = "/app/notefolder/update";
    public const string FolderDeletes = "/app/notefolder/deletes";
    public const string checkFolder = "/app/notefolder/checkFolder";
    public const string SaveMarkURL = "/v2/app/marker/save";
    public const string DeleteMarkURL = "/v2/app/marker/delete";
    public const string UpdateMarkURL = "/v2/app/marker/update";
    public const string CopyMarkURL = "/v2/app/marker/copy";
    public const string MarkDetailURL = "/v2/app/marker/info";
    public const string GetAtlastPageListData = "/v2/app/marker/allPageList";
    public const string MarkerAddcollect = "/v2/app/markercollect/add";
    public const string MarkerCancelcollect = "/v2/app/markercollect/cancel";
    public const string MarkerUpLoadStatus = "/v2/app/marker/upLoadStatus";
    /// <summary>
    /// Moves within the marker resource, not the folder one, despite its general name.
    /// </summary>
    public const string movefile = "/v2/app/marker/move";
    public const string checkDupName = "/v2/app/marker/checkDupName";

    public const string GetQmxListPage = "/v2/app/ppttrans/pageList";
    /// <summary>
    /// Takes the id as a last path segment: 15 gives "/v1/app/ppttrans/delete/15". The list above
    /// is on v2, these calls are on v1.
    /// </summary>
    public const string DeleteUserQmx = "/v1/app/ppttrans/delete/";
    public const string SwitchPPTToQMXRequest = "/v1/app/ppttrans/save";
    public const string ExtractShareCode = "/v1/app/ppttrans/extract/";
    public const string SaveQMXToUserList = "/v1/app/ppttrans/reSave/";
    public const string GetPPTMakerDataUrl = "/app/pptmarkdata/getPPTMark";
    public const string SavePPTMakerDataUrl = "/app/pptmarkdata/savePPTMark";

    public const string getChapterList = "/v3/app/lumesko/exam/getChapterList";
    public const string getChooseAcuPoint = "/v3/app/lumesko/exam/chooseAcuPoint";
    /// <summary>
    /// "Quetion" is part of the address sent to the server; correcting the spelling in the string
    /// would ask for another path.
    /// </summary>
    public const string getQuetionList = "/v3/app/lumesko/exam/getQuetionList";
    public const string submitAnswer = "/v3/app/lumesko/exam/submitAnswer";
    /// <summary>
    /// The path says userTestList: names and paths differ here, so search for both.
    /// </summary>
    public const string userQuetionList = "/v3/app/lumesko/exam/userTestList";
    public const string batchDeleteUserQuestion = "/v3/app/lumesko/exam/userTest/batchDelete";
    /// <summary>
    /// The closing slash awaits the test's id, while the list below has none.
    /// </summary>
    public const string getUserTestDetail = "/v3/app/lumesko/exam/userTestDetail/";
    public const string getUserQuestionList = "/v3/app/lumesko/exam/getQuetionByIds";
}
