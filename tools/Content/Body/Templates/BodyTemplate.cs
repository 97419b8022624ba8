using System.Collections.Concurrent;
using System.IO.Compression;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>A template on its way into a file, with the names of its parts.</summary>
/// <param name="name">Also that of the file.</param>
/// <param name="isDownload">Given out by the content server as a bundle instead of being installed. It can't share surfaces.</param>
public sealed class BodyTemplate(string name, bool isDownload = false)
{
    private readonly List<TemplateNode> nodes = [];
    private readonly ConcurrentDictionary<string, byte[]> masks = [];

    public string Name { get; } = name;

    /// <summary>Takes components of the whole, such as a timeline, and objects that are no parts, such as joints.</summary>
    public TemplateNode Root { get; } = new() { Name = name };

    public List<MadePart> Parts { get; } = [];

    /// <summary>Adds a part with its names, which are told when somebody taps it; without them it is no part to ask about.</summary>
    /// <param name="source">The part of the body that this is a copy of; it shares all texts.</param>
    public TemplateNode Add(TemplateNode part, string chinese, string english, string source = "")
    {
        nodes.Add(part);
        Parts.Add(new MadePart(part.Name, chinese, english, Name, source, part.Place.Position, part.Mesh?.Bounds.Size ?? default));
        return Root.Add(part);
    }

    /// <summary>Adds the pick mesh or the frame of an area.</summary>
    /// <param name="mask">The picture that paints it, which <see cref="AddMask"/> installs.</param>
    public TemplateNode AddArea(TemplateNode part, string chinese, string english, Area area, string mask)
    {
        Add(part, chinese, english);
        Parts[^1] = Parts[^1] with { Mask = mask, On = [.. area.Parts.Select(on => on.Key)] };
        return part;
    }

    /// <summary>Installs a picture under BZJG. Many threads may do so.</summary>
    public void AddMask(string name, Mask mask) => AddMask(name, mask.ToPng());

    public void AddMask(string name, byte[] png) => masks[name] = png;

    /// <summary>Adds a part of the body under another name.</summary>
    public TemplateNode AddCopy(TemplateNode part, Table.Row source) => Add(part, source["chinese"], source["english"], source["key"]);

    /// <summary>Lets an added part move with another object, such as a joint, and keeps it where it is.</summary>
    /// <param name="place">Where that object stands, in metres.</param>
    public void Hang(TemplateNode part, TemplateNode under, Vector3 place)
    {
        Root.Children.Remove(part);
        part.Place = part.Place with { Position = part.Place.Position - place };
        under.Add(part);
    }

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
        foreach ((string mask, byte[] picture) in masks)
        {
            string file = Path.Combine(target, "BZJG", mask + ".png");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, picture);
        }

        string path = PathIn(target, Name, isDownload);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using FileStream stream = File.Create(path);
        if (!isDownload)
        {
            TemplateWriter.Write(Root, stream);
            return;
        }

        using var bundle = new ZipArchive(stream, ZipArchiveMode.Create);
        using Stream entry = bundle.CreateEntry(Name + ".glb", CompressionLevel.Fastest).Open();
        TemplateWriter.Write(Root, entry);
    }

    public static string PathIn(string target, string name, bool isDownload) =>
        Path.Combine(target, isDownload ? $"served/models/{name}.ab" : $"templates/{name}.glb");
}
