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
    public void Keep(string member, JsonObject record) => Change(all =>
    {
        Remove(all, member, record.TextOf(Start));
        all.Add(new JsonObject { ["member"] = member, ["record"] = record });
        return true;
    });

    /// <summary>Posts what waits for this member. A guest's trainings go with whichever guest this device is now.</summary>
    public void Send() => Guard.Follow(this, Post());

    /// <summary>A guest's trainings belong to whoever they are now.</summary>
    /// <param name="guest">Their id until now.</param>
    public void TakeOver(string guest)
    {
        string me = UserSystem.Instance.Owner;
        Change(all =>
        {
            JsonObject[] made = me.Length == 0 ? [] : [.. all.OfType<JsonObject>().Where(kept => kept.TextOf("member") is "" || kept.TextOf("member") == guest)];
            Array.ForEach(made, kept => kept["member"] = me);
            return made.Length > 0;
        });
    }

    public void Forget(string member) => Change(all => all.RemoveAll(kept => kept.TextOf("member") == member) > 0);

    private static bool Remove(JsonArray all, string member, string start) =>
        all.RemoveAll(kept => kept.TextOf("member") == member && kept.In("record").TextOf(Start) == start) > 0;

    private async Task Post()
    {
        JsonArray all = await FileQueue.Current.Next(() => Read().DeepClone().AsArray());
        if (UserSystem.Instance.Token.Length == 0)
        {
            return;
        }

        string[] mine = [UserSystem.Instance.Owner, UserSystem.Instance.Member("mbId")];
        HashSet<string> underWay = World.Current.Single<Waiting>().UnderWay;
        foreach (JsonNode? kept in all.Where(kept => mine.Contains(kept.TextOf("member"))))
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
                Change(now => Remove(now, member, record.TextOf(Start)));
            }, error =>
            {
                underWay.Remove(name);
                kelto_log.error_log(error);
            }, record.ToJsonString());
        }
    }

    /// <param name="change">Says whether anything has changed.</param>
    private void Change(Func<JsonArray, bool> change) => Guard.Follow(this, Write(change));

    private async Task Write(Func<JsonArray, bool> change)
    {
        Waiting rest = World.Current.Single<Waiting>();
        try
        {
            await FileQueue.Current.Next(() =>
            {
                JsonArray all = Read();
                if (change(all))
                {
                    rest.Records = all;
                    KeptFile.Write(path, all.ToJsonString());
                    rest.Records = null;
                }
            });
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Trainings can't be written down: {failure.Message}");
            HttpTool.ToastMsg(SafeFile.IsDiskFull(failure) ? HttpTool.DiskFullMsg : null);
        }
    }

    private JsonArray Read() => World.Current.Single<Waiting>().Records
        ?? (KeptFile.TryRead(path, text => JsonNode.Parse(text)!.AsArray(), out JsonArray? all) ? all! : []);

    private sealed class Waiting
    {
        /// <summary>What found no room on the disk still goes to the server while the program runs.</summary>
        public JsonArray? Records { get; set; }

        /// <summary>Posted, and not answered yet.</summary>
        public HashSet<string> UnderWay { get; } = [];
    }
}
