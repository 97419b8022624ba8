using Kelto.Engine;
using Kelto.Module.Narvo.Loader;

namespace Kelto.Module.Tests;

/// <summary>The general loaders: what they ask for and what they tell, for names asked at once ("a a") or one after the other ("a|a").</summary>
public sealed class NarvoTests : IDisposable
{
    private readonly World world = new();
    private readonly SmallServer server = new();
    private readonly List<string> told = [];

    public NarvoTests()
    {
        byte[] picture = PictureFile.ToPng(new Texture(3, 2, new byte[24]));
        (server.Files["a"], server.Files["b"], server.Files["text"]) = (picture, picture, "no picture"u8.ToArray());
    }

    public void Dispose()
    {
        world.Dispose();
        server.Dispose();
    }

    [Theory]
    [InlineData("http", "a a b", 2, "a b", "a a b")] // who waits for the same address shares a request
    [InlineData("http", "a|b|a", 2, "a b", "a b a")]
    [InlineData("http", "a|b|a", 1, "a b a", "a b a")]
    [InlineData("http", "a|c|b|c", 2, "a c b c", "a !c b !c")] // a failure is told and not kept
    [InlineData("asset", "a a b", 2, "a b", "a a b")]
    [InlineData("asset", "a|b|a", 2, "a b", "a b a")]
    [InlineData("asset", "a|b|a", 1, "a b a", "a b a")]
    [InlineData("asset", "c text|a", 2, "c text a", "!c text? a")] // an answer that is no picture is one of nothing
    [InlineData("url", "a a b", 0, "a b", "a a b")]
    [InlineData("url", "a|c|a", 0, "a c a", "a !c a")]
    public void Loaders_share_keep_and_tell(string loader, string names, int kept, string asked, string answers)
    {
        Action<string> load = Loader(loader, kept);
        foreach (string together in names.Split('|'))
        {
            int before = told.Count;
            string[] each = together.Split(' ');
            Array.ForEach(each, load);
            for (DateTime end = DateTime.UtcNow.AddMinutes(2); told.Count < before + each.Length && DateTime.UtcNow < end; Thread.Sleep(1))
            {
                world.Frame.Run(1f / 60);
            }

            world.Frame.RunMany(2); // a loader is free again a little after its answer
        }

        Assert.Equal((asked, answers), (string.Join(' ', server.Asked.Select(line => line["GET ".Length..])), string.Join(' ', told)));
    }

    private Action<string> Loader(string kind, int kept)
    {
        var holder = new SceneObject("loader");
        switch (kind)
        {
            case "http":
                HttpLoader http = holder.Add<HttpLoader>();
                http.maxCache = kept;
                return name => http.Get(server.Root + name, (_, _) => told.Add(name), _ => told.Add("!" + name), cache: true);
            case "asset":
                AssetLoader<Texture> asset = holder.Add<AssetLoader<Texture>>();
                asset.Init(AssetLoadType.Texture, kept, 1, isEndOfFrame: false);
                return name => asset.Load(server.Root + name, found => told.Add(found is null ? name + "?" : name), _ => told.Add("!" + name));
            default:
                URLLoader.Initialize(holder);
                return name => URLLoader.DownloadBytes(server.Root + name, _ => told.Add(name), _ => told.Add("!" + name));
        }
    }
}
