/*
 * Stores surfaces one after another and reads them back into a dictionary by key. Both directions
 * go through the same sequence of key, patch and five lists, with nothing in the file to name the
 * fields, so a change to one must be made in the other.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Kelto.Content.Modelling;

/// <summary>Finished surfaces in one file, as they lie in memory.</summary>
public static class SurfaceFile
{
    public static void Write(string path, IEnumerable<Surface> surfaces)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var writer = new BinaryWriter(File.Create(path));
        // Sorted by ordinal key, so the order in the file does not depend on the order given. Keys
        // must differ, or Read throws when it adds the second.
        foreach (Surface surface in surfaces.OrderBy(surface => surface.Key, StringComparer.Ordinal))
        {
            writer.Write(surface.Key);
            // -1 stands for no patch, since 0 is a possible start. The colour is written even
            // then, to keep the reader in step.
            writer.Write(surface.Patch?.Start ?? -1);
            writer.Write(surface.Patch?.Colour ?? "");
            Write(writer, surface.Points);
            Write(writer, surface.Normals);
            Write(writer, surface.Uvs);
            Write(writer, surface.Colours);
            Write(writer, surface.Triangles);
        }
    }

    public static Dictionary<string, Surface> Read(string path)
    {
        var surfaces = new Dictionary<string, Surface>();
        using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(path)));
        // No number of surfaces is stored; the end of the file ends the loop.
        while (reader.BaseStream.Position < reader.BaseStream.Length)
        {
            var surface = new Surface(reader.ReadString());
            (int start, string colour) = (reader.ReadInt32(), reader.ReadString());
            surface.Patch = start < 0 ? null : (start, colour);
            surface.Points = Read<Vector3>(reader);
            surface.Normals = Read<Vector3>(reader);
            surface.Uvs = Read<Vector2>(reader);
            surface.Colours = Read<uint>(reader);
            surface.Triangles = Read<int>(reader);
            surfaces.Add(surface.Key, surface);
        }

        return surfaces;
    }

    private static void Write<T>(BinaryWriter writer, List<T> values)
        where T : unmanaged
    {
        // The count comes first, then the bare memory of the items: 100 points take 4 + 100 * 12
        // bytes.
        writer.Write(values.Count);
        writer.Write(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(values)));
    }

    private static List<T> Read<T>(BinaryReader reader)
        where T : unmanaged
    {
        var values = new List<T>();
        // Gives the list its full length first, so that the bytes can be read straight into its
        // memory. A file that ends too early throws.
        CollectionsMarshal.SetCount(values, reader.ReadInt32());
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(values)));
        return values;
    }
}
