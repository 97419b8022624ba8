/*
 * Stores each part as its name, its point count and, for each point, only the shares above zero,
 * which Read expands again in exactly the order that Write put them down.
 */
namespace Kelto.Content.Modelling;

/// <summary>How the points of many parts hang on the joints, in one file that only holds the joints that count.</summary>
internal static class SharesFile
{
    public static void Write(string path, IEnumerable<(string Part, float[][] Shares)> parts)
    {
        using var writer = new BinaryWriter(File.Create(path));
        foreach ((string part, float[][] shares) in parts)
        {
            writer.Write(part);
            writer.Write(shares.Length);
            foreach (float[] own in shares)
            {
                // Count and joint number take one byte each, so both must stay below 256. A point
                // with two joints takes 1 + 2 * 5 = 11 bytes, one without shares a single 0.
                writer.Write((byte)own.Count(share => share > 0));
                for (int joint = 0; joint < own.Length; joint++)
                {
                    if (own[joint] > 0)
                    {
                        writer.Write((byte)joint);
                        writer.Write(own[joint]);
                    }
                }
            }
        }
    }

    public static Dictionary<string, float[][]> Read(string path, Skeleton skeleton)
    {
        var parts = new Dictionary<string, float[][]>();
        using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(path)));
        // No number of parts is stored; the end of the data ends the loop.
        while (reader.BaseStream.Position < reader.BaseStream.Length)
        {
            string part = reader.ReadString();
            float[][] shares = parts[part] = new float[reader.ReadInt32()][];
            for (int i = 0; i < shares.Length; i++)
            {
                shares[i] = Shares.None(skeleton);
                for (int left = reader.ReadByte(); left > 0; left--)
                {
                    // C# evaluates the index before the right side, so the joint is read before
                    // its share, as written.
                    shares[i][reader.ReadByte()] = reader.ReadSingle();
                }
            }
        }

        return parts;
    }
}
