/*
 * Plays a silent sound on a lesson's page and checks what starts, rests and ends it. The
 * constructor writes the page and its sound file, opens the lesson and waits for the page. Press
 * then works the bar's button, and nextAni the three steps of the page. Both ways act on the same
 * SoundSource, from which the tests read whether it plays and where it is.
 */
using Kelto.Engine;
using Kelto.Module.Courseware;

namespace Kelto.Module.Tests;

/// <summary>The sound of a lesson's page, by its bar and by the page's steps.</summary>
public sealed class SoundElementTests : IDisposable
{
    private const int Rate = 8000;
    private const string Pages = """
        <SlideDoc name="test" width="800" height="450">
          <Slide pageNum="1">
            <Audios><Audio id="1" shapeId="5" Filename="heart.wav" x="100" y="50" w="300" h="40" /></Audios>
            <Anis>
              <Ani id="1" shapeId="5" action="mediacall" call="play" type="Clicked" />
              <Ani id="2" shapeId="5" action="mediacall" call="togglePause" type="Clicked" />
              <Ani id="3" shapeId="5" action="mediacall" call="stop" type="Clicked" />
            </Anis>
          </Slide>
        </SlideDoc>
        """;

    private readonly RunningProgram program = new();

    public SoundElementTests()
    {
        string folder = Path.Combine(program.World.Folders.Writable, "lesson");
        Directory.CreateDirectory(Path.Combine(folder, "1"));
        File.WriteAllText(Path.Combine(folder, SlideDoc.FileName), Pages);
        File.WriteAllBytes(Path.Combine(folder, "1", "heart.wav"), Silence(seconds: 4));
        program.Post(() => _ = CoursewareDoor.Open(folder));
        program.Until(() => PPTController.Instance is { isOpenPPT: true }, "the page");
    }

    private AudioController Sound => program.World.Objects.FindComponent<AudioController>()!;

    private SoundSource Source => Sound.Object.Get<SoundSource>()!;

    public void Dispose() => program.Dispose();

    [Fact]
    public void TheBarsButtonPlaysRestsAndBeginsAnewAtTheEnd()
    {
        Press();
        // The first start may take some frames, hence the wait; the rest is checked right after
        // the press.
        program.Until(() => Source.IsPlaying, "the sound");
        Press();
        Assert.False(Source.IsPlaying);
        // So close to the end of the 4 seconds, the next press has to begin at 0 and not play the
        // last hundredth.
        program.Post(() => Source.Time = 3.99f);
        Press();
        Assert.True(Source.IsPlaying);
        Assert.InRange(Source.Time, 0, 1);
    }

    [Fact]
    public void TheStepsOfThePagePlayRestAndStop()
    {
        program.Post(() => PPTController.Instance!.nextAni(true));
        program.Until(() => Source.IsPlaying, "the sound");
        program.Post(() => PPTController.Instance!.nextAni(true));
        Assert.False(Source.IsPlaying);
        // Moved to 2 first, so that a stop which merely rests would be noticed: it must also go
        // back to 0.
        program.Post(() => Source.Time = 2);
        program.Post(() => PPTController.Instance!.nextAni(true));
        Assert.Equal((false, 0), (Source.IsPlaying, Source.Time));
    }

    /// <summary>The page rests while the user is asked whether to leave, or looks at a model from near.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AfterAPauseOfThePageOnlyWhatPlayedGoesOn(bool plays)
    {
        Press();
        program.Until(() => Source.IsPlaying, "the sound");
        if (!plays)
        {
            Press();
        }

        program.Post(PPTController.Instance!.Pause);
        program.World.Frame.RunMany(3);
        Assert.False(Source.IsPlaying);
        // Begin must not start a sound that the user had already paused before the page's own
        // Pause.
        program.Post(PPTController.Instance!.Begin);
        Assert.Equal(plays, Source.IsPlaying);
    }

    private void Press() => program.Post(() => Sound.audioSlider.playButton.OnClick.Call());

    private static byte[] Silence(int seconds)
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        // Two bytes for each sample: 8000 * 4 * 2 = 64000 bytes for 4 seconds.
        int length = Rate * seconds * 2;
        writer.Write("RIFF"u8);
        // The size in a RIFF header leaves out the first 8 bytes, so it is the 36 header bytes
        // after them plus the samples, here 64036.
        writer.Write(36 + length);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        // PCM with one channel; then follow the rate, the bytes per second, the bytes per sample
        // and its 16 bits.
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(Rate);
        writer.Write(Rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(length);
        writer.Write(new byte[length]);
        return file.ToArray();
    }
}
