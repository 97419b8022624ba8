/*
 * Copies folders, reads text, stores records as XML and starts other programs. SaveObject and
 * DeepCopy share WriteXml, while Deserialize and DeepCopy share ReadXml, so a change to either
 * helper affects both saved files and copies in memory. Most file errors reach the caller;
 * LoadFileText turns read failures into an empty list, and Start logs a failed launch.
 */
using System.Diagnostics;
using System.Text;
using System.Xml;
using System.Xml.Serialization;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Files, records in XML, and what only a desktop has.</summary>
public static partial class PublicTools
{
    public static string GetRootPath() => World.Current.Folders.Writable + "/";

    public static string Texture2DToLocalImgReturnPath(Texture texture, string folderName, string imageName)
    {
        string path = $"{GetRootPath()}/{folderName}/{imageName}";
        SafeFile.Write(path, PictureFile.ToPng(texture));
        return path;
    }

    public static Texture? GetTexture2DFromExtral(string path) => Texture.FromPicture(File.ReadAllBytes(path));

    public static void CopyDir(string source, string destination, bool clearDestination)
    {
        // Clearing removes files that the source lacks; without it the two trees merge and files
        // of the same name are overwritten.
        if (clearDestination && Directory.Exists(destination))
        {
            Directory.Delete(destination, recursive: true);
        }

        Directory.CreateDirectory(destination);
        // Only files are listed, so empty folders are not carried over.
        foreach (string file in Directory.GetFiles(source, "*", SearchOption.AllDirectories))
        {
            // The relative part keeps the tree: b/c.txt below the source lands at b/c.txt below
            // the destination.
            string copy = Path.Combine(destination, Path.GetRelativePath(source, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, overwrite: true);
        }
    }

    /// <summary>The lines of more than one character; none of a file that can't be read.</summary>
    public static List<string> LoadFileText(string path)
    {
        try
        {
            // The lines are read lazily, so the list has to be filled inside the try for a failure
            // midway to be caught.
            return [.. File.ReadLines(path).Where(line => line.Length > 1)];
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }

    /// <summary>Writes a new file; one that is there already is an error, since callers move it aside first.</summary>
    public static void SaveObject<T>(string path, T record)
    {
        // CreateNew throws when the path exists, so an earlier record can't be overwritten.
        using var file = new FileStream(path, FileMode.CreateNew);
        WriteXml(file, record);
    }

    public static T Deserialize<T>(string path)
    {
        kelto_log.kelto_write_log("XMLPATH--" + path);
        using FileStream file = File.OpenRead(path);
        return ReadXml<T>(file);
    }

    /// <summary>
    /// Copies by way of XML, so only what XmlSerializer writes, public fields and properties,
    /// reaches the copy.
    /// </summary>
    public static T DeepCopy<T>(T record)
    {
        using var memory = new MemoryStream();
        WriteXml(memory, record);
        // Writing leaves the position at the end; without the rewind the reader would find
        // nothing.
        memory.Position = 0;
        return ReadXml<T>(memory);
    }

    /// <summary>Shows a file or folder in the system's own program for it.</summary>
    public static void OpenFileOrFloder(string path, bool skip)
    {
        if (!skip)
        {
            // The shell picks the program for a document or folder, which can't be started
            // directly.
            Start(new ProcessStartInfo(path) { UseShellExecute = true });
        }
    }

    /// <summary>Hands over what a program prints, once it has ended.</summary>
    public static async Task GetExeOutStr(string program, Action<string> callback)
    {
        using Process process = Process.Start(new ProcessStartInfo(program) { RedirectStandardOutput = true, CreateNoWindow = true })
            ?? throw new InvalidOperationException($"{program} doesn't start.");
        // Reads before waiting, since a program that fills the output pipe would block and never
        // exit.
        string output = await process.StandardOutput.ReadToEndAsync();
        await process.WaitForExitAsync();
        callback(output);
    }

    public static void CopyFileToClipBoard(string path)
    {
    }

    /// <summary>
    /// Disposing the process object releases only the handle; the started program runs on.
    /// </summary>
    private static void Start(ProcessStartInfo program)
    {
        try
        {
            using Process? started = Process.Start(program);
        }
        catch (Exception failure) when (failure is System.ComponentModel.Win32Exception or IOException)
        {
            kelto_log.error_log($"{program.FileName}: {failure.Message}");
        }
    }

    private static void WriteXml<T>(Stream stream, T record)
    {
        using XmlWriter writer = XmlWriter.Create(stream, new XmlWriterSettings { Indent = true, Encoding = new UTF8Encoding(true) });
        // The empty namespace entry keeps the serializer's default xsi and xsd declarations off
        // the root element.
        new XmlSerializer(typeof(T)).Serialize(writer, record, new XmlSerializerNamespaces([XmlQualifiedName.Empty]));
    }

    private static T ReadXml<T>(Stream stream)
    {
        using XmlReader reader = XmlReader.Create(stream, XmlUtil.GetSettings());
        return (T)new XmlSerializer(typeof(T)).Deserialize(reader)!;
    }
}
