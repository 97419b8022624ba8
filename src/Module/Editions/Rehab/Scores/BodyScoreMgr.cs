/*
 * Builds the addresses for posture assessments and sends them through MemberRequest, handing the
 * answer on as unparsed text. The calls build on each other: a kind's "code" from GetAppraiseType
 * is the type for GetAppraiseList, and a report's "id" from there goes to GetPDFLink.
 */
namespace Kelto.Module;

/// <summary>Posture assessments on the server.</summary>
public static class BodyScoreMgr
{
    public static void GetAppraiseType(Action<string>? Sucess, Action<string>? failed = null) =>
        MemberRequest.Get(HttpUtility.AppendParams(NewNetInterface.HEVO.appraiseType, ("version", NewNetInterface.HEVO.appVersion)), Sucess, failed);

    public static void GetAppraiseList(string type, int page, int limit, Action<string>? Sucess, Action<string>? failed = null) => MemberRequest.Get(
        HttpUtility.AppendParams(NewNetInterface.HEVO.appraiseList, ("type", type), ("page", $"{page}"), ("limit", $"{limit}")),
        Sucess,
        failed);

    public static void GetPDFLink(string id, Action<string>? Sucess) =>
        MemberRequest.Get(HttpUtility.AppendParams(NewNetInterface.HEVO.getPDFLink, ("id", id)), Sucess, null);
}
