/*
 * Checks the store that keeps a web film on disk in pieces of 256 KiB and drops old pieces to stay
 * within a limit. LongFilm acts as the server: it fills each piece with its own number, so a wrong
 * place shows in the bytes, and it can be told to lie about its length or to send pieces of
 * another size.
 */
namespace Kelto.Engine.Tests;

public sealed class FilmPiecesTests : IDisposable
{
    private const int Piece = 256 * 1024;
    private const int Kept = 70;
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>Wherever a reader jumps, also back to what has made way, it gets the bytes of that place.</summary>
    [Fact]
    public async Task ALongFilmTakesNoMoreRoomThanItMay()
    {
        using FilmPieces film = (await FilmPieces.Open(new LongFilm(), "http://films/long", world.Folders.Temporary, Kept))!;
        byte[] block = new byte[16];
        // The film has 200 pieces and only 70 may stay, so the jumps go far ahead and back again.
        // Each read starts 4 bytes before a piece ends and gets just those 4, although the block
        // holds 16.
        foreach (int piece in new[] { 0, 60, 120, 199, 3, 130, 0, 64 })
        {
            int count = await film.Read(this, ((long)piece * Piece) + Piece - 4, block).WaitAsync(TimeSpan.FromSeconds(20));
            Assert.Equal(Enumerable.Repeat((byte)piece, 4), block[..count]);
        }

        string file = Assert.Single(Directory.EnumerateFiles(world.Folders.Temporary));
        Assert.InRange(new FileInfo(file).Length, 1, (long)Kept * Piece);
    }

    [Theory]
    [InlineData(long.MaxValue)]
    [InlineData(1L << 41)]
    public async Task AFilmThatCantBeSoLongFails(long told) => await Assert.ThrowsAsync<InvalidDataException>(
        () => FilmPieces.Open(new LongFilm(told), "http://films/long", world.Folders.Temporary, Kept));

    [Fact]
    public async Task AServerWithPiecesOfItsOwnSizeIsReadAtOnce() =>
        Assert.Null(await FilmPieces.Open(new LongFilm(size: Piece - 1), "http://films/long", world.Folders.Temporary, Kept));

    [Fact]
    public async Task AFilmThatIsShorterThanToldEnds()
    {
        using FilmPieces film = (await FilmPieces.Open(new LongFilm(500_000_000_000), "http://films/long", world.Folders.Temporary, Kept))!;
        byte[] block = new byte[16];
        // Lies within the promised length but past the real 200 pieces. The failure must not spoil
        // the next read, which is in the last real piece.
        await Assert.ThrowsAsync<IOException>(() => film.Read(this, 201L * Piece, block).WaitAsync(TimeSpan.FromSeconds(20)));
        Assert.Equal(16, await film.Read(this, 199L * Piece, block).WaitAsync(TimeSpan.FromSeconds(20)));
    }

    /// <summary>Each piece holds its own number.</summary>
    private sealed class LongFilm(long told = LongFilm.Length, int size = Piece) : WebDoor
    {
        private const long Length = 200L * Piece;

        protected override Task Fetch(WebRequest request)
        {
            long from = long.Parse(request.Headers.Single().Value["bytes=".Length..].Split('-')[0]);
            byte[] piece = new byte[size];
            // A request from byte 786432 is answered with threes; the highest number, 199, still
            // fits in a byte.
            Array.Fill(piece, (byte)(from / Piece));
            request.AnswerHeaders["Content-Range"] = $"bytes {from}-{from + size - 1}/{told}";
            request.Reply(from < Length ? 206 : 416, from < Length ? piece : []);
            return Task.CompletedTask;
        }
    }
}
