using System.Text;
using System.Text.RegularExpressions;

namespace Kelto.Module;

/// <summary>Puts an answer together that comes in blocks, which may end within a line or a character.</summary>
public sealed partial class ChatStream
{
    private const string Data = "data: ";
    private const string End = "[DONE]";
    private readonly Decoder decoder = Encoding.UTF8.GetDecoder();
    private readonly StringBuilder answer = new();
    private string rest = "";

    /// <summary>All that has come so far, without marks.</summary>
    public string Answer => answer.ToString();

    /// <summary>The answer is complete; what follows is passed over.</summary>
    public bool IsDone { get; private set; }

    /// <summary>Takes a block; true when the answer has grown.</summary>
    public bool Add(byte[] block)
    {
        char[] letters = new char[decoder.GetCharCount(block, 0, block.Length)];
        decoder.GetChars(block, 0, block.Length, letters, 0);
        string[] lines = (rest + new string(letters)).Split('\n');
        rest = lines[^1];
        int before = answer.Length;
        foreach (string line in lines[..^1].Where(line => line.StartsWith(Data, StringComparison.Ordinal)))
        {
            Read(line[Data.Length..].Trim());
        }

        return answer.Length > before;
    }

    private void Read(string data)
    {
        IsDone |= data == End;
        if (IsDone)
        {
            return;
        }

        if (Json.Read(data) is { } piece)
        {
            answer.Append(Marks().Replace(piece.ListOf("choices").FirstOrDefault().In("delta").TextOf("content"), ""));
        }
        else
        {
            kelto_log.kelto_write_log("JSON解析错误: \n数据: " + data);
        }
    }

    [GeneratedRegex(@"\*\*|###|\*|_")]
    private static partial Regex Marks();
}
