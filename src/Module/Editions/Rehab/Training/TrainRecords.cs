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

    /// <summary>Writes a record down; one of the same session is replaced.</summary>
    /// <param name="member">Who trains, even if their session ends meanwhile.</param>
    public void Keep(string member, JsonObject record)
    {
        JsonArray all = Read();
        Remove(all, member, record.TextOf(Start));
        all.Add(new JsonObject { ["member"] = member, ["record"] = record });
        Write(all);
    }

    /// <summary>Posts what waits for this member. A guest's trainings go with whichever guest this device is now.</summary>
    public void Send()
    {
        if (UserSystem.Instance.Token.Length == 0)
        {
            return;
        }

        string[] mine = [UserSystem.Instance.Owner, UserSystem.Instance.Member("mbId")];
        HashSet<string> underWay = World.Current.Single<Waiting>().UnderWay;
        foreach (JsonNode? kept in Read().Where(kept => mine.Contains(kept.TextOf("member"))).ToArray())
        {
            string member = kept.TextOf("member");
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

    /// <summary>A guest's trainings belong to whoever they are now.</summary>
    /// <param name="guest">Their id until now.</param>
    public void TakeOver(string guest)
    {
        string me = UserSystem.Instance.Owner;
        JsonArray all = Read();
        JsonObject[] made = me.Length == 0 ? [] : [.. all.OfType<JsonObject>().Where(kept => kept.TextOf("member") is "" || kept.TextOf("member") == guest)];
        Array.ForEach(made, kept => kept["member"] = me);
        if (made.Length > 0)
        {
            Write(all);
        }
    }

    public void Forget(string member)
    {
        JsonArray all = Read();
        if (all.RemoveAll(kept => kept.TextOf("member") == member) > 0)
        {
            Write(all);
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

    private JsonArray ReadFile() => KeptFile.TryRead(path, text => JsonNode.Parse(text)!.AsArray(), out JsonArray? all) ? all! : [];

    private void Write(JsonArray all)
    {
        Waiting rest = World.Current.Single<Waiting>();
        try
        {
            KeptFile.Write(path, all.ToJsonString());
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
