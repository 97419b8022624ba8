/*
 * Builds the content database in a side file, fills it in one transaction, stamps it with a
 * version and only then moves it over the old one. Fill hands one RowWriter, and where needed one
 * SearchRows, to the classes that write the tables. The file's name comes from AppConfig.json, so
 * FileOf gives other code the same path.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Kelto.Module;

namespace Kelto.Content;

/// <summary>Makes the content database from the body's tables and from what stands under content/rows.</summary>
public static class ContentDatabase
{
    public static void Build(string root, string target)
    {
        string path = Path.Combine(target, FileOf(root));
        string part = path + ".part";
        // Clears what a broken run left, since the schema has to meet an empty file. Until the
        // move at the end, the last good database stays in place.
        File.Delete(part);
        using (var file = new SqliteFile(part))
        {
            // Without a journal a failure can't be rolled back, which costs nothing here because
            // the side file is simply made again.
            file.Run("pragma journal_mode = off; pragma synchronous = off; begin;");
            file.Run(File.ReadAllText(Path.Combine(root, "content/rows/schema.sql")));
            Fill(root, new RowWriter(file, Read(root, "Network.json")["content"]!.GetValue<string>()));
            file.Run("commit");
        }

        // Comes after the using block, so that the connection is closed and the bytes on disk are
        // complete.
        Stamp(part);
        File.Move(part, path, overwrite: true);
    }

    public static string FileOf(string root) => Read(root, "AppConfig.json")["LocalDbPath"]!.GetValue<string>();

    private static void Fill(string root, RowWriter rows)
    {
        var body = new Body(root);
        PartRows.Write(root, body, rows);
        CheckRows.Write(body, rows);
        NounRows.Write(root, body, rows);
        RelationRows.Write(body, rows);
        InformationRows.Write(root, body, rows);
        var search = new SearchRows(rows, root, body);
        search.WriteNouns();
        search.WriteParts();
        new LandmarkRows(root, body, rows, search).Write();
        new MuscleEndRows(root, body, rows).Write();
        search.WriteFilms();
        AcupunctureRows.Write(root, body, rows, search);
        PlainRows.Write(root, body, rows);
        MotionRows.Write(root, rows);
        new ExerciseRows(root, body, rows, search).Write();
        search.WriteSceneNames();
    }

    /// <summary>The program renews its copy when this number, made from all rows, is another one.</summary>
    private static void Stamp(string path)
    {
        // Hashed before the version is written, so the number doesn't depend on itself. The mask
        // clears the sign bit: 0xFFFFFFFF becomes 0x7FFFFFFF.
        int version = BinaryPrimitives.ReadInt32LittleEndian(SHA256.HashData(File.ReadAllBytes(path))) & int.MaxValue;
        using var file = new SqliteFile(path);
        file.Run($"pragma user_version = {version}");
    }

    private static JsonNode Read(string root, string name) =>
        JsonNode.Parse(File.ReadAllText(Path.Combine(root, "content/AppConfig", name)), null, new JsonDocumentOptions())!;
}
