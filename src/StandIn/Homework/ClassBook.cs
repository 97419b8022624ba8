using System.Globalization;
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Classes with their members, templates, works and answer sheets, as the records that the API gives out.</summary>
internal sealed class ClassBook : IPersonalRecords
{
    public int lastId = 20_000;
    public List<JsonObject> classes = [];
    public List<JsonObject> members = [];
    public List<JsonObject> templates = [];
    public List<JsonObject> works = [];
    public List<JsonObject> sheets = [];

    public static ClassBook From(JsonObject records) => new()
    {
        classes = ListOf(records, "classList"),
        members = ListOf(records, "memberList"),
        templates = ListOf(records, "jobTemplateList"),
        works = ListOf(records, "jobList"),
        sheets = ListOf(records, "answerSheets"),
    };

    public JsonObject? Class(string id) => classes.Find(known => known.Is("id", id));

    public JsonObject? Template(string id) => templates.Find(known => known.Is("id", id));

    public JsonObject? Work(string id) => works.Find(known => known.Is("id", id));

    public IEnumerable<JsonObject> MembersOf(string classId) => members.Where(member => member.Is("classId", classId));

    public IEnumerable<JsonObject> StudentsOf(string classId) => MembersOf(classId).Where(Learns);

    public JsonObject? Membership(string classId, Member member) => MembersOf(classId).FirstOrDefault(known => known.Is("mbId", $"{member.mbId}"));

    /// <summary>Whether this member does the class's works; a student who helps as an administrator still does.</summary>
    public static bool Learns(JsonObject member) => member.Is("roleType", "0") || (member.Is("roleType", "2") && member.Is("identityType", "2"));

    /// <summary>Whether this person created the class or is one of its administrators.</summary>
    public bool Leads(Member member, string classId) => Membership(classId, member)?.Text("roleType") is "1" or "2";

    public IEnumerable<JsonObject> LedBy(Member member) => classes.Where(known => Leads(member, known.Text("id")));

    public JsonObject? Sheet(string work, string member) =>
        sheets.Find(sheet => sheet.Is("jobId", work) && sheet.Is("mbId", member));

    public void RemoveWork(JsonObject work)
    {
        sheets.RemoveAll(sheet => sheet.Is("jobId", work.Text("id")));
        works.Remove(work);
    }

    public void RemoveClass(JsonObject gone)
    {
        works.Where(work => work.Is("classId", gone.Text("id"))).ToList().ForEach(RemoveWork);
        members.RemoveAll(known => known.Is("classId", gone.Text("id")));
        classes.Remove(gone);
    }

    /// <summary>A member's own classes go with the account, since nobody else may delete them.</summary>
    public bool Forget(string member)
    {
        List<JsonObject> own = classes.FindAll(known => known.Is("creatorMbId", member));
        own.ForEach(RemoveClass);
        return own.Count + new[] { members, templates, sheets }.Sum(records => records.RemoveAll(known => known.Is("mbId", member))) > 0;
    }

    /// <summary>Guests have no classes, but may try a homework.</summary>
    public bool Give(string guest, string member)
    {
        List<JsonObject> free = sheets.FindAll(sheet => sheet.Is("mbId", guest) && Sheet(sheet.Text("jobId"), member) is null);
        free.ForEach(sheet => sheet["mbId"] = int.Parse(member, CultureInfo.InvariantCulture));
        return free.Count > 0;
    }

    public static bool IsOverdue(JsonObject work) =>
        DateTime.TryParse(work.Text("endTime"), CultureInfo.InvariantCulture, out DateTime end) && end < DateTime.Now;

    private static List<JsonObject> ListOf(JsonObject records, string name) =>
        [.. records[name]!.AsArray().Select(record => record!.DeepClone().AsObject())];
}

/// <summary>Reads records whose numbers may come as texts.</summary>
internal static class RecordReading
{
    public static string Text(this JsonObject record, string name) => record[name]?.ToString() ?? "";

    public static bool Is(this JsonObject record, string name, string value) => record.Text(name) == value;

    /// <summary>A copy with these keys only.</summary>
    public static JsonObject Only(this JsonObject record, params string[] names) =>
        new(names.Select(name => KeyValuePair.Create(name, record[name]?.DeepClone())));

    public static string[] Ids(this Ask ask, string name) => ask[name].Split(',', StringSplitOptions.RemoveEmptyEntries);
}
