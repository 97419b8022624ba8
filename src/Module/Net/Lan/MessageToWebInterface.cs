/*
 * Takes commands as JSON text in OnReceive and lights up groups of parts, removes them or sets
 * layers of the menu. Showing groups and removing all of them are iterators kept in work: Begin
 * runs their first steps at once, and GoOn continues them from the frame tick within a small share
 * of time. A shown group has a marker in currentCenter and its part names in PartNamesDic, and
 * Remove needs both to undo it. Answers turn marker positions into screen places and leave through
 * SendMessageToWeb. Callers should look at IsBusy before passing on a message, since Begin
 * replaces whatever work is unfinished.
 */
using System.Collections;
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Lets a client on the local socket light up groups of parts and lay its own notes beside them: it learns where
/// they are on the screen, and when they move.
/// </summary>
public sealed partial class MessageToWebInterface : Component
{
    private static readonly JsonSerializerOptions indented =
        new() { WriteIndented = true, Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static MessageToWebInterface? Instance => ScenePlaced.FindQuietly<MessageToWebInterface>();

    /// <summary>One marker for each group, named like it; it moves with the model.</summary>
    public List<SceneObject> currentCenter { get; } = [];

    /// <summary>The parts that were lit up for each group.</summary>
    public Dictionary<string, string[]> PartNamesDic { get; } = [];

    /// <summary>However much a message asks for, the window goes on.</summary>
    private static readonly TimeSpan shareOfFrame = TimeSpan.FromMilliseconds(4);

    /// <summary>
    /// The request that waits for the model. There is room for one: a later request that also comes
    /// too early takes its place.
    /// </summary>
    private JsonArray? early;
    private IEnumerator? work;

    /// <summary>The last message isn't done yet; the next one has to wait.</summary>
    public bool IsBusy => work is not null;

    public void OnReceive(string text)
    {
        kelto_log.kelto_write_log("receive msg :" + text);
        JsonNode? message = Json.Read(text);
        // TextOf accepts a missing message, so unreadable text gives an empty command here and,
        // like an unknown command, does nothing.
        switch (message.TextOf("command"))
        {
            case WebCommand.SHOW_PART:
                // A partList that is missing or no list counts as empty; the client then still
                // gets an answer, with no positions in it.
                CenterModelEvent(message!["partList"] as JsonArray ?? []);
                break;
            case WebCommand.R_SIMPLE_INFO:
                Remove(message.TextOf("partName"));
                break;
            case WebCommand.R_ALL_INFO:
                Begin(RemoveGroups());
                break;
            case WebCommand.SET_SYSTEM_LAYER:
                SetSimplePartLayer(message.TextOf("photoname"), message.NumberOf("photoShow"));
                break;
            case WebCommand.SET_SYSTEM_LAYERS:
                SetPartsLayer(message.TextOf("photoShow"));
                break;
        }
    }

    /// <summary>Shows groups and answers with their places, in the same order; before the model stands, that waits for it.</summary>
    public void CenterModelEvent(JsonArray partList)
    {
        if (!LinkedModel.Stands)
        {
            early = partList;
            return;
        }

        Begin(Show(partList));
    }

    public void HideInfo()
    {
        if (currentCenter.Count > 0)
        {
            Send(WebCommand.HIDE_INFOS, "HIDE_INFOS", null);
        }
    }

    /// <summary>
    /// Reads the markers' positions anew, so the client gets the places after the movement, in the
    /// order in which the markers were made.
    /// </summary>
    public void RefrashInfos()
    {
        if (currentCenter.Count > 0)
        {
            Send(WebCommand.SHOW_INFOS, "SHOW_INFOS", [.. currentCenter.Select(marker => Told(marker.Name, marker.Place.Position))]);
        }
    }

    /// <summary>The middle of parts where they are shown now; the model's own when none of them is shown.</summary>
    public Vector3 CalculateCamera(Model[] models)
    {
        // Puts the boxes of all renderers below the parts together and takes the centre of the
        // result, so the middle depends on the group's outer extent and not on how many parts lie
        // on one side.
        Box all = models.SelectMany(part => part.Object.AllBelow<MeshRenderer>())
            .Aggregate(Box.Empty, (box, renderer) => box.With(renderer.WorldBox));
        return models.Length > 0 ? all.Centre : LinkedModel.Holder?.Place.Position ?? Vector3.Zero;
    }

    /// <summary>
    /// Without a main camera the answer is (0, 0), which the client can't tell from a real place in
    /// that corner.
    /// </summary>
    public Vector2 GetScreenVector(Vector3 point) =>
        Camera.Main?.ToScreen(point) is { } at ? new Vector2(at.X, at.Y) : Vector2.Zero;

    public void SetSimplePartLayer(string part, int layer)
    {
        if (OlderView.Current.IsOpen)
        {
            RightMenuUIcontroll.instance?.SetModelLayer(part, layer);
        }
        else
        {
            LinkedModel.Menu?.SetModelLayer(part, layer);
        }
    }

    /// <summary>One digit for each entry of the menu.</summary>
    public void SetPartsLayer(string digits)
    {
        // A character that is no digit is skipped but still counts as a place: "2-1" sets entry 1
        // to 2 and entry 3 to 1, and leaves entry 2 alone.
        for (int i = 0; i < digits.Length; i++)
        {
            if (char.IsAsciiDigit(digits[i]))
            {
                SetSystemLayer(i + 1, digits[i] - '0');
            }
        }
    }

    private static void SetSystemLayer(int menuId, int layer)
    {
        if (OlderView.Current.IsOpen)
        {
            RightMenuUIcontroll.instance?.SetModelLayer(menuId, layer);
        }
        else
        {
            LinkedModel.Menu?.SetModelLayer(menuId, layer);
        }
    }

    public void SendMessageToWeb(JsonObject message) => SendMessageToWeb(message.ToJsonString(indented));

    /// <summary>
    /// Without a SocketTest the message is dropped silently.
    /// </summary>
    public void SendMessageToWeb(string message) => SocketTest.instance?.Send(message);

    public void SetEnabel(bool active) => IsOn = active;

    private void Begin(IEnumerator steps)
    {
        work = steps;
        GoOn();
    }

    private void GoOn()
    {
        long start = Stopwatch.GetTimestamp();
        // The time is checked between steps, so a single long step can overrun the share. That is
        // why the iterators yield after each group.
        while (work is { } steps && Stopwatch.GetElapsedTime(start) < shareOfFrame)
        {
            work = steps.MoveNext() ? work : null;
        }
    }

    private IEnumerator Show(JsonArray partList)
    {
        // Dead markers must go first, since RefrashInfos later reads the position of whatever is
        // in this list.
        currentCenter.RemoveAll(marker => marker.Alive() is null); // their scene was left
        var positions = new JsonArray();
        foreach (JsonNode? group in partList)
        {
            string name = group.TextOf("partName");
            string[] parts = [.. (group?["modelName"] as JsonArray ?? []).Select(Json.Text)];
            // A group without parts gets the screen place of the world's origin and no marker. It
            // still takes its position in the answer, which keeps the same order as the request,
            // but later refreshes leave it out.
            positions.Add(Told(name, parts.Length == 0 ? Vector3.Zero : MarkerOf(name, parts).Place.Position));
            yield return null;
        }

        Send(WebCommand.SHOW_INFOS, "SHOW_INFOS", positions);
    }

    private IEnumerator RemoveGroups()
    {
        // The names are copied, because Remove takes entries out of the dictionary while this loop
        // goes on, perhaps over several frames.
        foreach (string name in PartNamesDic.Keys.Reverse().ToArray())
        {
            Remove(name);
            yield return null;
        }
    }

    private static bool Has(SceneObject marker, string name) => marker.Alive() is not null && marker.Name == name;

    private JsonNode Told(string name, Vector3 position)
    {
        Vector2 at = GetScreenVector(position);
        // The invariant culture keeps the decimal mark a point, so it can't be mistaken for the
        // comma between the numbers: 640 and 359.96 become "(640.0, 360.0)".
        return new JsonObject { [name] = string.Create(CultureInfo.InvariantCulture, $"({at.X:F1}, {at.Y:F1})") };
    }

    private void Send(string command, string note, JsonArray? positions)
    {
        var message = new JsonObject { ["command"] = command, ["note"] = note };
        if (positions is not null)
        {
            message["Positions"] = positions;
        }

        SendMessageToWeb(message);
    }

    private SceneObject MarkerOf(string name, string[] parts)
    {
        // A name that already has a living marker keeps its old parts, and the new list is
        // ignored. To change a group, remove it first.
        if (currentCenter.Find(marker => Has(marker, name)) is { } known)
        {
            kelto_log.kelto_write_log($"already have same info {name} in center array ");
            return known;
        }

        Model[] lit = LinkedModel.SelectModels(parts, true);
        // As a child of the holder the marker follows the model, so its middle is worked out only
        // once, here.
        var made = new SceneObject(name, LinkedModel.Holder);
        made.Place.Position = CalculateCamera(lit);
        currentCenter.Add(made);
        // Keeps the names as they were asked for, not the parts found, so that Remove looks them
        // up again among the parts loaded by then.
        PartNamesDic[name] = parts;
        return made;
    }

    private void Remove(string name)
    {
        // The looks are given back even when the marker has gone with its scene; the search below
        // then ends in the log entry.
        if (PartNamesDic.Remove(name, out string[]? parts))
        {
            LinkedModel.SelectModels(parts, false);
        }

        if (currentCenter.Find(marker => Has(marker, name)) is not { } marker)
        {
            kelto_log.error_log("remove simple info error: not found remove modelName:" + name);
            return;
        }

        currentCenter.Remove(marker);
        marker.Destroy();
    }
}
