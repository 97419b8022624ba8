/*
 * Serves one film over HTTP on the loopback address, so that several decoders share what
 * FilmPieces fetches. Open returns a relay only where FilmPieces can be opened; the constructor
 * then starts the accept loop in Serve. Each connection gets its own Answer, which reads the
 * request, checks its path and streams bytes from the asked position to the film's end. Dispose
 * closes the listener, which ends the loop, and then the pieces.
 */
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;

namespace Kelto.Engine;

/// <summary>
/// Gives the decoders of a film from the web what is fetched once for all of them. They reach it on this device only, and its
/// address opens nothing but this film.
/// </summary>
internal sealed class FilmRelay : IDisposable
{
    private const int LongestQuestion = 8192;
    /// <summary>
    /// Port 0 lets the system choose a free port, so several relays can be open at once.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly FilmPieces pieces;
    private readonly string path = $"/{RandomNumberGenerator.GetHexString(32)}";

    private FilmRelay(FilmPieces pieces)
    {
        this.pieces = pieces;
        // The chosen port is known only after the start, so Address must be built after this line.
        listener.Start();
        Address = $"http://{listener.LocalEndpoint}{path}";
        Guard.Follow(this, Task.Run(Serve));
    }

    public string Address { get; }

    /// <summary>
    /// Parts are shares of the whole film, which the player multiplies by its duration: 0.25 of 80
    /// seconds is second 20.
    /// </summary>
    public IEnumerable<(double From, double To)> Fetched => pieces.Fetched;

    /// <summary>None where the film has to be read from its own server.</summary>
    public static async Task<FilmRelay?> Open(WebDoor door, string address, string folder) =>
        await FilmPieces.Open(door, address, folder).ConfigureAwait(false) is { } pieces ? new FilmRelay(pieces) : null;

    public void Dispose()
    {
        listener.Dispose();
        pieces.Dispose();
    }

    private async Task Serve()
    {
        try
        {
            while (true)
            {
                TcpClient reader = await listener.AcceptTcpClientAsync().ConfigureAwait(false);
                // Not awaited, so that the picture and sound decoders are served side by side.
                Guard.Follow(this, Answer(reader));
            }
        }
        catch (Exception end) when (end is SocketException or ObjectDisposedException or InvalidOperationException)
        {
            // The film has been closed.
        }
    }

    private async Task Answer(TcpClient reader)
    {
        using (reader)
        {
            try
            {
                NetworkStream stream = reader.GetStream();
                string[] question = await Question(stream).ConfigureAwait(false);
                // The blank after the path rules out longer paths that begin alike. Other requests
                // get no answer, only a closed connection.
                if (question[0].StartsWith($"GET {path} ", StringComparison.Ordinal))
                {
                    await Send(stream, From(question)).ConfigureAwait(false);
                }
            }
            catch (Exception end) when (end is IOException or OperationCanceledException or ObjectDisposedException or SocketException)
            {
                // The reader has gone, or the film.
            }
            finally
            {
                pieces.Leave(reader);
            }
        }

        async Task Send(NetworkStream stream, long from)
        {
            // A start beyond the end becomes the last byte, so at least one byte is promised.
            from = Math.Min(from, pieces.Length - 1);
            // The answer is 206 even when no range was asked. With 1000 bytes and a start of 200
            // it announces 800 bytes, 200-999/1000.
            string head = $"HTTP/1.1 206 Partial Content\r\nAccept-Ranges: bytes\r\nContent-Length: {pieces.Length - from}\r\n"
                + $"Content-Range: bytes {from}-{pieces.Length - 1}/{pieces.Length}\r\nConnection: close\r\n\r\n";
            await stream.WriteAsync(Encoding.ASCII.GetBytes(head)).ConfigureAwait(false);
            byte[] block = new byte[65536];
            while (from < pieces.Length)
            {
                // A read may fill only part of the block, so just that many bytes are sent and
                // stepped over.
                int count = await pieces.Read(reader, from, block).ConfigureAwait(false);
                await stream.WriteAsync(block.AsMemory(0, count)).ConfigureAwait(false);
                from += count;
            }
        }
    }

    /// <summary>The lines that the reader has sent.</summary>
    private static async Task<string[]> Question(NetworkStream stream)
    {
        byte[] bytes = new byte[LongestQuestion];
        int length = 0;
        while (!bytes.AsSpan(0, length).EndsWith("\r\n\r\n"u8))
        {
            int count = length < bytes.Length ? await stream.ReadAsync(bytes.AsMemory(length)).ConfigureAwait(false) : 0;
            // A full buffer counts as 0 bytes read, so an overlong request ends like a broken
            // connection: Answer catches the exception.
            length += count > 0 ? count : throw new IOException("The question never ends.");
        }

        return Encoding.ASCII.GetString(bytes, 0, length).Split("\r\n");
    }

    /// <summary>
    /// Only the start of the range counts: "bytes=500-999" gives 500. A missing or unreadable start
    /// gives 0.
    /// </summary>
    private static long From(string[] question)
    {
        const string Range = "Range: bytes=";
        string? asked = question.FirstOrDefault(line => line.StartsWith(Range, StringComparison.OrdinalIgnoreCase));
        return long.TryParse(asked?[Range.Length..].Split('-')[0], NumberStyles.None, CultureInfo.InvariantCulture, out long from) ? from : 0;
    }
}
