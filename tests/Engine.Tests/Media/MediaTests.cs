/*
 * Plays and measures sounds and films that ffmpeg makes afresh for each test, so that program has
 * to be installed. MakeFile puts them in the world's temporary folder. Playback follows game time:
 * sound tests run a fixed number of frames, while film tests use RunUntil, because decoding goes
 * on outside the frames. FilmDoor stands in for the web and serves byte ranges.
 */
using System.Diagnostics;

namespace Kelto.Engine.Tests;

public sealed class MediaTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void SoundFollowsTheClock()
    {
        SoundClip clip = SoundClip.Read(MakeFile("tone.wav", "-f", "lavfi", "-i", "sine=duration=1", "-ar", "22050"));
        Assert.InRange(clip.Length, 0.99f, 1.01f);
        SoundSource source = new SceneObject().Add<SoundSource>();
        source.Clip = clip;
        source.Play();
        world.Frame.RunMany(5, 0.1f);
        Assert.InRange(source.Time, 0.49f, 0.51f);
        source.Pause();
        world.Frame.RunMany(5, 0.1f);
        Assert.InRange(source.Time, 0.49f, 0.51f);
        source.Play();
        // From 0.5 another 0.6 seconds lead past the end of the 1 second clip, which stops it and
        // sets its time back to 0.
        world.Frame.RunMany(6, 0.1f);
        Assert.False(source.IsPlaying);
        Assert.Equal(0, source.Time);
    }

    [Theory]
    [InlineData("mp3")]
    [InlineData("ogg")]
    [InlineData("opus")]
    [InlineData("flac")]
    [InlineData("m4a")]
    public void ReadsPackedSounds(string kind) => Assert.InRange(
        SoundClip.Read(MakeFile("tone." + kind, "-f", "lavfi", "-i", "sine=duration=1:sample_rate=44100")).Length, 0.95f, 1.1f);

    [Fact]
    public async Task SpeaksPinyin() => Assert.InRange((await Speech.Record("ni3 hao3")).Length, 0.3f, 3);

    [Fact]
    public void FilmShowsEachFrameAndEndsOnce()
    {
        MakeFile("film.mp4", "-f", "lavfi", "-i", "testsrc=duration=1:size=64x48:rate=10", "-f", "lavfi", "-i", "sine=duration=1", "-pix_fmt", "yuv420p");
        FilmPlayer player = new SceneObject().Add<FilmPlayer>();
        var frames = new List<int>();
        int ends = 0;
        player.NewFrame += frames.Add;
        player.Finished += () => ends++;
        player.Open(Path.Combine(world.Folders.Temporary, "film.mp4"), play: true);
        RunUntil(() => ends > 0);
        // Game time must not skip or repeat a frame: 1 second at 10 a second gives the numbers 0
        // to 9, in order.
        Assert.Equal(Enumerable.Range(0, 10), frames);
        Assert.True(player.Facts!.HasSound);
        Assert.Equal((64, 48, 1), (player.Picture!.Width, player.Picture.Height, ends));
        player.Seek(0.5);
        // 0.5 seconds at 10 frames a second is frame 5. It must be shown although the film has
        // ended and doesn't play.
        RunUntil(() => player.FrameNumber == 5);
        Assert.False(player.IsPlaying);
    }

    /// <summary>A phone notes how it was held, and older cameras film with points that are wider than high.</summary>
    [Theory]
    [InlineData("-vf setsar=4/3", "-an", 64, 36)]
    [InlineData("-an", "-metadata:s:v:0 rotate=90", 36, 48)]
    public async Task A_film_has_the_size_in_which_it_is_meant_to_be_seen(string making, string copying, int width, int height)
    {
        MakeFile("plain.mp4", ["-f", "lavfi", "-i", "testsrc=duration=0.2:size=48x36:rate=10", "-pix_fmt", "yuv420p", .. making.Split(' ')]);
        // A second pass that only copies, because the rotation is noted on a finished film and not
        // drawn into its pictures.
        MakeFile("film.mp4", ["-i", Path.Combine(world.Folders.Temporary, "plain.mp4"), "-c", "copy", .. copying.Split(' ')]);
        FilmFacts facts = await FilmFacts.Read(Path.Combine(world.Folders.Temporary, "film.mp4"));
        Assert.Equal((width, height), (facts.Width, facts.Height));
    }

    [Fact]
    public void AFilmFromTheWebComesOnceForAllItsReaders()
    {
        // Noise hardly packs, which keeps the film big enough for more than three requests.
        var door = new FilmDoor(MakeFile("film.mp4", "-f", "lavfi", "-i", "nullsrc=duration=2:size=320x240:rate=10,geq=random(1)*255", "-f", "lavfi", "-i", "sine=duration=2", "-b:v", "6M"));
        // Must be in place before Open, or the player would go to the real web.
        world.SetSingle<WebDoor>(door);
        FilmPlayer player = new SceneObject().Add<FilmPlayer>();
        player.FetchesAhead = true;
        int ends = 0;
        player.Finished += () => ends++;
        player.Open("http://films/film.mp4", play: true);
        RunUntil(() => ends > 0);
        // 2 seconds at 10 frames a second are 20 frames, the last of them number 19.
        Assert.Equal(19, player.FrameNumber);
        Assert.Equal([(0, player.Duration)], player.Fetched);
        Assert.True(door.Asked.Count > 3);
        // Each range is asked for once, except the one whose answer came short and had to be
        // fetched again.
        Assert.Equal(door.Asked.Distinct().Count() + 1, door.Asked.Count); // one has broken off
        player.Close();
        Assert.Empty(Directory.EnumerateFiles(world.Folders.Temporary, "*.film"));
    }

    [Fact]
    public void BrokenFilmTellsSoOnce()
    {
        File.WriteAllText(Path.Combine(world.Folders.Temporary, "broken.mp4"), "no film");
        FilmPlayer player = new SceneObject().Add<FilmPlayer>();
        var problems = new List<string>();
        player.Failed += problems.Add;
        player.Open(Path.Combine(world.Folders.Temporary, "broken.mp4"), play: true);
        RunUntil(() => problems.Count > 0);
        Assert.Single(problems);
    }

    [Fact]
    public async Task SilentServerIsAnError()
    {
        using var server = new System.Net.Sockets.TcpListener(System.Net.IPAddress.Loopback, 0);
        // The system completes the connection by itself, but nobody ever answers, so only the
        // limit of 1 second can end the read.
        server.Start();
        await Assert.ThrowsAsync<InvalidDataException>(() => FilmFacts.Read($"http://{server.LocalEndpoint}/film.mp4", mostSilentSeconds: 1));
    }

    /// <summary>Frames of game time go on while the film's own programs work.</summary>
    private void RunUntil(Func<bool> isDone)
    {
        var watch = Stopwatch.StartNew();
        // The limit is in real time, so a film that never gets there fails the assertion below
        // instead of hanging the run.
        while (!isDone() && watch.Elapsed < TimeSpan.FromMinutes(2))
        {
            world.Frame.Run(0.02f);
            Thread.Sleep(1);
        }

        Assert.True(isDone());
    }

    /// <summary>
    /// Leaves the file in the folder and also returns its bytes. The name has to be new in its
    /// test, because ffmpeg asks before it overwrites a file.
    /// </summary>
    private byte[] MakeFile(string name, params string[] arguments)
    {
        string path = Path.Combine(world.Folders.Temporary, name);
        using Process maker = Process.Start(new ProcessStartInfo("ffmpeg", ["-v", "error", .. arguments, path]))!;
        maker.WaitForExit();
        return File.ReadAllBytes(path);
    }

    /// <summary>Gives a film out in the pieces that are asked for; the third one breaks off the first time.</summary>
    private sealed class FilmDoor(byte[] film) : WebDoor
    {
        public List<int> Asked { get; } = [];

        protected override Task Fetch(WebRequest request)
        {
            int[] range = [.. request.Headers.Single().Value["bytes=".Length..].Split('-').Select(int.Parse)];
            Asked.Add(range[0]);
            // Both ends of a web range count, hence the + 1: "bytes=0-99" gives 100 bytes. The
            // last piece is cut at the film's end.
            byte[] piece = film[range[0]..Math.Min(film.Length, range[1] + 1)];
            request.AnswerHeaders["Content-Range"] = $"bytes {range[0]}-{range[0] + piece.Length - 1}/{film.Length}";
            // The header still promises the whole piece, so the reader can notice that 100 bytes
            // are too few.
            request.Reply(206, Asked.Count == 3 ? piece[..100] : piece);
            return Task.CompletedTask;
        }
    }
}
