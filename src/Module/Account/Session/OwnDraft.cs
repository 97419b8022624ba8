using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Unfinished work, written down on this device while its page is open, as the program may be killed. It stays with whoever
/// has opened the page, also when somebody else signs in meanwhile; only a guest takes it along.
/// </summary>
internal sealed class OwnDraft(string name)
{
    private readonly string file = $"{OwnParts.FolderOf("HomeWork")}{Uri.EscapeDataString(name)}.json";

    /// <summary>None unless the program has ended in the midst of the work.</summary>
    public Task<JsonNode?> Read() => FileQueue.Current.Next(() =>
        KeptFile.TryRead(OwnParts.PlaceOf(file), static text => JsonNode.Parse(text), out JsonNode? left) ? left : null);

    public void Keep(string text) => Guard.Follow(this, FileQueue.Current.Next(() => KeptFile.Write(OwnParts.PlaceOf(file), text)));

    public void Drop() => Guard.Follow(this, FileQueue.Current.Next(() => KeptFile.Delete(OwnParts.PlaceOf(file))));
}
