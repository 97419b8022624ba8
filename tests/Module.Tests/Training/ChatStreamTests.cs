/*
 * Feeds a ChatStream a server-sent event text in blocks of several sizes and expects one clean
 * answer.
 */
using System.Text;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class ChatStreamTests
{
    /// <summary>However the network cuts the answer, also within a character.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(7)]
    [InlineData(1000)]
    public void An_answer_comes_whole_and_ends_for_good(int blockSize)
    {
        using var world = new World();
        // The answer drops the bold marks, the note line, the broken JSON and whatever follows
        // [DONE].
        const string lines = "data: {\"choices\":[{\"delta\":{\"content\":\"先练**臀桥**\"}}]}\n\n: note\ndata: {broken\n"
            + "data: {\"choices\":[{\"delta\":{\"content\":\"，再练深蹲。\"}}]}\ndata: [DONE]\ndata: {\"choices\":[{\"delta\":{\"content\":\"多余\"}}]}\n";
        var stream = new ChatStream();
        // Blocks of one byte split the three-byte Chinese characters; 1000 takes the text whole.
        foreach (byte[] block in Encoding.UTF8.GetBytes(lines).Chunk(blockSize))
        {
            stream.Add(block);
        }

        Assert.Equal("先练臀桥，再练深蹲。", stream.Answer);
        Assert.True(stream.IsDone);
    }
}
