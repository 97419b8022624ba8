/*
 * Turns colour numbers into the image data of a GIF. Write holds the code of the longest known
 * run, and when the next number breaks that run it sends the code and learns the longer run.
 * BitBlocks joins these codes of 9 to 12 bits into bytes, lowest bits first, and cuts them into
 * blocks. The numbers must not be empty.
 */
namespace Kelto.Engine;

/// <summary>Packs a picture's colour numbers as GIF files want it: runs that came before get a code of their own (LZW).</summary>
internal static class GifCodes
{
    private const int Clear = 256;
    private const int End = 257;
    private const int MostCodes = 4096;
    private const int MostInBlock = 255;

    public static void Write(Stream file, ReadOnlySpan<byte> numbers)
    {
        file.WriteByte(8);
        var bits = new BitBlocks(file);
        var known = new Dictionary<int, int>(MostCodes);
        int size = 9;
        bits.Add(Clear, size);
        int run = numbers[0];
        foreach (byte number in numbers[1..])
        {
            // A run is its known beginning plus one number, so code 258 followed by 7 has the key
            // 258 * 256 + 7.
            int longer = (run << 8) | number;
            if (known.TryGetValue(longer, out int code))
            {
                run = code;
                continue;
            }

            bits.Add(run, size);
            run = number;
            int next = End + 1 + known.Count;
            known[longer] = next;
            // Codes grow with the table: once 512 is given out, the next code sent may need ten
            // bits. Readers count along, so the step must come exactly here.
            size += next == 1 << size ? 1 : 0;
            // Codes end at twelve bits. The clear code still goes out in the old size; afterwards
            // both sides begin again with nine bits.
            if (next == MostCodes - 1)
            {
                bits.Add(Clear, size);
                known.Clear();
                size = 9;
            }
        }

        bits.Add(run, size);
        bits.Add(End, size);
        bits.Finish();
    }

    /// <summary>Codes of any length one after the other, in blocks of at most 255 bytes.</summary>
    private sealed class BitBlocks(Stream file)
    {
        private readonly byte[] block = new byte[MostInBlock];
        private int filled;
        private int waiting;
        private int waitingBits;

        public void Add(int code, int size)
        {
            // At most 7 bits are left over from before, so with a code of 12 bits the int holds 19
            // at most.
            waiting |= code << waitingBits;
            waitingBits += size;
            while (waitingBits >= 8)
            {
                Put((byte)waiting);
                waiting >>= 8;
                waitingBits -= 8;
            }
        }

        public void Finish()
        {
            if (waitingBits > 0)
            {
                Put((byte)waiting);
            }

            WriteBlock();
            // A block of length 0 ends the image data.
            file.WriteByte(0);
        }

        private void Put(byte value)
        {
            block[filled++] = value;
            if (filled == MostInBlock)
            {
                WriteBlock();
            }
        }

        private void WriteBlock()
        {
            // An empty block would be read as that end mark, so none is written when the last one
            // was just full.
            if (filled > 0)
            {
                file.WriteByte((byte)filled);
                file.Write(block, 0, filled);
                filled = 0;
            }
        }
    }
}
