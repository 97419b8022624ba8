using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>What every family of endpoints works with.</summary>
internal sealed record Sample(string Content, string? Data, Drawer Drawer, Members Members)
{
    /// <summary>Under this name the program finds the server, whatever its port is.</summary>
    public const string Root = "http://kelto.localhost";

    private Assistant? assistant;

    public string Files => Path.Combine(Content, "server/files");

    /// <summary>Files that the build makes, such as models and films.</summary>
    public string Served => Path.Combine(Content, "served");

    /// <summary>What users have uploaded; without a data folder it vanishes with the server.</summary>
    public string Uploads { get; } = Data is null
        ? Directory.CreateTempSubdirectory("kelto-uploads-").FullName
        : Directory.CreateDirectory(Path.Combine(Data, "uploads")).FullName;

    /// <summary>Courses, questions, classes and what else students work with, as the build has prepared it.</summary>
    public StudyRecords Study { get; } = new(Content);

    /// <summary>Answers questions about training. It reads its many words once.</summary>
    public Assistant Assistant => assistant ??= new Assistant(Seed("assistant"), Seed("assistant-sentences"), Seed("actions"));

    /// <summary>The whole address of a path on this server; an empty path stays empty.</summary>
    public static string Address(string path) => path.StartsWith('/') ? Root + path : path;

    /// <summary>Reads a file with sample records.</summary>
    public JsonObject Seed(string name) =>
        JsonNode.Parse(File.ReadAllText(Path.Combine(Content, "server/data", name + ".json")))!.AsObject();
}
