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
        foreach (int piece in new[] { 0, 60, 120, 199, 3, 130, 0, 64 })
        {
            int count = await film.Read(this, ((long)piece * Piece) + Piece - 4, block).WaitAsync(TimeSpan.FromSeconds(20));
            Assert.Equal(Enumerable.Repeat((byte)piece, 4), block[..count]);
        }

        string file = Assert.Single(Directory.EnumerateFiles(world.Folders.Temporary));
        Assert.InRange(new FileInfo(file).Length, 1, (long)Kept * Piece);
    }

    /// <summary>Each piece holds its own number.</summary>
    private sealed class LongFilm : WebDoor
    {
        private const long Length = 200L * Piece;

        protected override Task Fetch(WebRequest request)
        {
            long from = long.Parse(request.Headers.Single().Value["bytes=".Length..].Split('-')[0]);
            byte[] piece = new byte[Piece];
            Array.Fill(piece, (byte)(from / Piece));
            request.AnswerHeaders["Content-Range"] = $"bytes {from}-{from + Piece - 1}/{Length}";
            request.Reply(206, piece);
            return Task.CompletedTask;
        }
    }
}
