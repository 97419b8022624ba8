using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>An answer without exercises, and the words and signs that call for it.</summary>
internal sealed class Refusal(JsonNode record, Wording wording)
{
    private readonly string[] words = Texts(record, "words");
    private readonly string[][] signs = [.. Texts(record, "signs").Select(together => together.Split(' '))];

    public JsonNode Answer => record;

    /// <summary>Whether it is for questions that have nothing to do with the body.</summary>
    public bool IsOutside { get; } = record["outside"] is not null;

    /// <summary>Whether it also holds for what the same person asks next.</summary>
    public bool Lasts { get; } = record["lasts"] is not null;

    /// <summary>Whether it only holds for the part of the body that was spoken of.</summary>
    public bool IsLocal { get; } = record["lasts"]?.ToString() == "part";

    public static string[] Texts(JsonNode node, string key) => [.. node[key]?.AsArray().Select(text => text!.ToString()) ?? []];

    public bool Fits(string told) =>
        Array.Exists(words, told.Contains) || Array.Exists(signs, together => Array.TrueForAll(together, sign => wording.Shows(told, sign)));

    public bool Says(string told) => told == record["answer"]!.ToString() || told == record["english"]?.ToString();
}
