using System.IO.Compression;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>A template on its way into a file, with the names of its parts.</summary>
/// <param name="name">Also that of the file.</param>
/// <param name="isDownload">Given out by the content server as a bundle instead of being installed. It can't share surfaces.</param>
public sealed class BodyTemplate(string name, bool isDownload = false)
{
    private readonly List<TemplateNode> nodes = [];

    public string Name { get; } = name;

    /// <summary>Takes components of the whole, such as a timeline, and objects that are no parts, such as joints.</summary>
    public TemplateNode Root { get; } = new() { Name = name };

    public List<MadePart> Parts { get; } = [];

    /// <summary>Adds a part with its names, which are told when somebody taps it.</summary>
    /// <param name="source">The part of the body that this is a copy of; it shares all texts.</param>
    public TemplateNode Add(TemplateNode part, string chinese, string english, string source = "")
    {
        nodes.Add(part);
        Parts.Add(new MadePart(part.Name, chinese, english, Name, source, part.Place.Position, part.Mesh?.Bounds.Size ?? default));
        return Root.Add(part);
    }

    /// <summary>Adds a part of the body under another name.</summary>
    public TemplateNode AddCopy(TemplateNode part, Table.Row source) => Add(part, source["chinese"], source["english"], source["key"]);

    public void Write(string target)
    {
        Root.Components.Insert(0, new TemplateComponent("TemplateData")
        {
            Fields =
            {
                ["name"] = nodes.Select(node => node.Name).ToList(),
                ["models"] = nodes.Select(node => node.Components.Find(component => component.Key == "Model")).ToList(),
            },
        });
        string path = PathIn(target, Name, isDownload);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using FileStream file = File.Create(path);
        if (!isDownload)
        {
            TemplateWriter.Write(Root, file);
            return;
        }

        using var bundle = new ZipArchive(file, ZipArchiveMode.Create);
        using Stream entry = bundle.CreateEntry(Name + ".glb", CompressionLevel.Fastest).Open();
        TemplateWriter.Write(Root, entry);
    }

    public static string PathIn(string target, string name, bool isDownload) =>
        Path.Combine(target, isDownload ? $"served/models/{name}.ab" : $"templates/{name}.glb");
}
