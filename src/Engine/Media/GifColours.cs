namespace Kelto.Engine;

/// <summary>The 256 colours that stand for all of a picture: its colours are split in half again and again where they differ most.</summary>
internal sealed class GifColours
{
    private const int Most = 256;
    private const int Bits = 6;
    private readonly short[] nearest = new short[1 << (3 * Bits)];

    /// <param name="pixels">R, G, B, A bytes.</param>
    /// <param name="step">Only every pixel of this distance is looked at.</param>
    public GifColours(byte[] pixels, int step)
    {
        int[] seen = new int[((pixels.Length / 4) + step - 1) / step];
        for (int i = 0; i < seen.Length; i++)
        {
            int at = i * step * 4;
            seen[i] = pixels[at] | (pixels[at + 1] << 8) | (pixels[at + 2] << 16);
        }

        int next = 0;
        foreach (Group group in Split(seen))
        {
            group.Middle(seen).CopyTo(Table.AsSpan(3 * next++));
        }

        Array.Fill(nearest, (short)-1);
    }

    /// <summary>R, G, B of each colour.</summary>
    public byte[] Table { get; } = new byte[Most * 3];

    /// <summary>For each pixel the number of the colour that comes nearest.</summary>
    public byte[] Numbers(byte[] pixels)
    {
        byte[] numbers = new byte[pixels.Length / 4];
        for (int i = 0, at = 0; i < numbers.Length; i++, at += 4)
        {
            int key = (pixels[at] >> (8 - Bits)) | (pixels[at + 1] >> (8 - Bits) << Bits) | (pixels[at + 2] >> (8 - Bits) << (2 * Bits));
            if (nearest[key] < 0)
            {
                nearest[key] = Nearest(pixels[at], pixels[at + 1], pixels[at + 2]);
            }

            numbers[i] = (byte)nearest[key];
        }

        return numbers;
    }

    private static List<Group> Split(int[] seen)
    {
        var groups = new List<Group> { Group.Of(seen, 0, seen.Length) };
        while (groups.Count < Most)
        {
            Group widest = groups.MaxBy(group => group.Weight);
            if (widest.Weight == 0)
            {
                break;
            }

            groups.Remove(widest);
            int shift = widest.Shift;
            seen.AsSpan(widest.Start, widest.Count).Sort((a, b) => ((a >> shift) & 255) - ((b >> shift) & 255));
            int half = widest.Border(seen);
            groups.Add(Group.Of(seen, widest.Start, half));
            groups.Add(Group.Of(seen, widest.Start + half, widest.Count - half));
        }

        return groups;
    }

    private short Nearest(int red, int green, int blue)
    {
        int best = 0;
        int least = int.MaxValue;
        for (int i = 0; i < Most; i++)
        {
            (int r, int g, int b) = (Table[i * 3] - red, Table[(i * 3) + 1] - green, Table[(i * 3) + 2] - blue);
            int distance = (2 * r * r) + (4 * g * g) + (b * b); // as the eye weighs them
            (best, least) = distance < least ? (i, distance) : (best, least);
        }

        return (short)best;
    }

    /// <summary>A run of colours; the part in which they differ most begins at the bit <paramref name="Shift"/>.</summary>
    private readonly record struct Group(int Start, int Count, int Shift, int Width)
    {
        /// <summary>Wide groups first, and of these the ones that cover much of the picture.</summary>
        public double Weight => Width * Math.Sqrt(Count) * (Width > 0 ? 1 : 0);

        public static Group Of(int[] seen, int start, int count)
        {
            var widest = new Group(start, count, 0, 0);
            for (int shift = 0; shift < 24; shift += 8)
            {
                (int low, int high) = (255, 0);
                foreach (int colour in seen.AsSpan(start, count))
                {
                    int part = (colour >> shift) & 255;
                    (low, high) = (Math.Min(low, part), Math.Max(high, part));
                }

                widest = high - low > widest.Width ? widest with { Shift = shift, Width = high - low } : widest;
            }

            return widest;
        }

        /// <summary>How many of the sorted colours lie below the middle of their range.</summary>
        public int Border(int[] sorted)
        {
            int shift = Shift;
            ReadOnlySpan<int> own = sorted.AsSpan(Start, Count);
            int middle = (((own[0] >> shift) & 255) + ((own[^1] >> shift) & 255)) / 2;
            int below = 0;
            while (((own[below] >> shift) & 255) <= middle)
            {
                below++;
            }

            return below;
        }

        public byte[] Middle(int[] seen)
        {
            (long r, long g, long b) = (0, 0, 0);
            foreach (int colour in seen.AsSpan(Start, Count))
            {
                (r, g, b) = (r + (colour & 255), g + ((colour >> 8) & 255), b + (colour >> 16));
            }

            return [(byte)(r / Count), (byte)(g / Count), (byte)(b / Count)];
        }
    }
}
