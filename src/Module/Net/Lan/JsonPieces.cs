using System.Text;

namespace Kelto.Module;

/// <summary>
/// Cuts a stream of JSON objects without separators into its objects, however the network joins or splits them.
/// </summary>
internal sealed class JsonPieces
{
    private const int Largest = 1024 * 1024;
    private readonly MemoryStream started = new();
    private int depth;
    private bool isInText;
    private bool isEscaped;

    /// <summary>The objects that are whole now. What stands between objects is dropped.</summary>
    public List<string> Add(ReadOnlySpan<byte> bytes)
    {
        List<string> whole = [];
        foreach (byte letter in bytes)
        {
            if (depth == 0 && letter != '{')
            {
                continue;
            }

            started.WriteByte(letter);
            Follow(letter);
            if (depth == 0)
            {
                whole.Add(Encoding.UTF8.GetString(started.GetBuffer(), 0, (int)started.Length));
                started.SetLength(0);
            }
            else if (started.Length > Largest)
            {
                throw new InvalidDataException("A message is too long.");
            }
        }

        return whole;
    }

    private void Follow(byte letter)
    {
        if (isInText)
        {
            isInText = letter != '"' || isEscaped;
            isEscaped = letter == '\\' && !isEscaped;
            return;
        }

        isInText = letter == '"';
        depth += letter switch { (byte)'{' => 1, (byte)'}' => -1, _ => 0 };
    }
}
