using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Trainings on their way to the server. Each is written down on this device with its member first and goes only when
/// the server has it, so that none is lost without a network or when the program is closed.
/// </summary>
internal sealed class TrainRecords
{
    private const string Start = "startTime";
    private readonly string path = Path.Combine(World.Current.Folders.Writable, "training-records.json");

    private static string Member => UserSystem.Instance.Member("mbId");

    /// <summary>Writes a record down; one of the same session is replaced.</summary>
    public void Keep(JsonObject record)
    {
        JsonArray all = Read();
        Remove(all, Member, record.TextOf(Start));
        all.Add(new JsonObject { ["member"] = Member, ["record"] = record });
        Write(all);
    }

    /// <summary>Posts what waits for this member.</summary>
    public void Send()
    {
        string member = Member;
        HashSet<string> underWay = World.Current.Single<Waiting>().UnderWay;
        foreach (JsonNode? kept in Read().Where(kept => member.Length > 0 && kept.TextOf("member") == member).ToArray())
        {
            JsonNode record = kept!["record"]!;
            string name = member + record.TextOf(Start);
            if (!underWay.Add(name))
            {
                continue; // the server would count it twice
            }

            HttpTool.HttpPostWithHeaderToken(NewNetInterface.HEVO.saveTrainRecord, _ =>
            {
                underWay.Remove(name);
                JsonArray all = Read();
                Remove(all, member, record.TextOf(Start));
                Write(all);
            }, error =>
            {
                underWay.Remove(name);
                kelto_log.error_log(error);
            }, record.ToJsonString());
        }
    }

    private static void Remove(JsonArray all, string member, string start)
    {
        for (int i = all.Count - 1; i >= 0; i--)
        {
            if (all[i].TextOf("member") == member && all[i].In("record").TextOf(Start) == start)
            {
                all.RemoveAt(i);
            }
        }
    }

    private JsonArray Read() => World.Current.Single<Waiting>().Records ?? ReadFile();

    private JsonArray ReadFile() => File.Exists(path) && Json.Read(File.ReadAllText(path)) is JsonArray all ? all : [];

    private void Write(JsonArray all)
    {
        Waiting rest = World.Current.Single<Waiting>();
        try
        {
            SafeFile.Write(path, all.ToJsonString(), ownerOnly: true);
            rest.Records = null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            rest.Records = all;
            Log.Error($"Trainings can't be written down: {failure.Message}");
            HttpTool.ToastMsg(SafeFile.IsDiskFull(failure) ? HttpTool.DiskFullMsg : null);
        }
    }

    private sealed class Waiting
    {
        /// <summary>What found no room on the disk still goes to the server while the program runs.</summary>
        public JsonArray? Records { get; set; }

        /// <summary>Posted, and not answered yet.</summary>
        public HashSet<string> UnderWay { get; } = [];
    }
}
