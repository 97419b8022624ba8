using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Keeps what a user has opened.</summary>
public interface IHistoryHandler
{
    void Record(JsonNode node);

    JsonNode Get();

    void Save();

    void Load();
}

/// <summary>Tells the handler of the home that was opened last which content the user opens.</summary>
public static class HistorySystem
{
    private sealed class Kept
    {
        public IHistoryHandler? Handler { get; set; }
    }

    private static IHistoryHandler? _handler
    {
        get => World.Current.Single<Kept>().Handler;
        set => World.Current.Single<Kept>().Handler = value;
    }

    public static void Init(IHistoryHandler handler)
    {
        _handler = handler;
        handler.Load();
    }

    /// <summary>Nothing is kept before a home with a handler has been opened.</summary>
    public static void Record(JsonNode? node)
    {
        if (node is not null)
        {
            _handler?.Record(node);
        }
    }

    public static JsonNode? Get() => _handler?.Get();
}
