using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>Films of a model that turns.</summary>
public sealed class ModelFilmTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("""{"quality":"midQ","speed":"quickS","loopType":"pingpong","direction":"rotateY"}""", 75, 3, 360, 0)]
    [InlineData("""{"quality":"bestQ","speed":"slowS","loopType":"loop","direction":"rotateX"}""", 50, 4.5f, 0, 360)]
    [InlineData("""{"quality":"?","speed":"?","loopType":"?","direction":"?"}""", 75, 3, 0, 360)]
    public void TheHostsWordsSetTheFilm(string settings, int quality, float length, float over, float aside)
    {
        var film = new RecordGIF();
        film.Take(GIFConfig.Read(settings));
        Assert.Equal((quality, length, new Vector3(over, aside, 0)), (film.quality, film.Length, film.toRotation));
    }

    [Fact]
    public void AFilmThereAndBackEndsWhereItBegan()
    {
        var film = new RecordGIF();
        film.Take(new GIFConfig { speed = "quickS", loopType = "pingpong" });
        Assert.Equal([0, 180, 360, 180, 0], new[] { 0, 0.75f, 1.5f, 2.25f, 3 }.Select(time => film.RotationAt(time).Y));
    }
}
