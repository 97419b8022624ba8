using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>What requests carry, seen at the program's door to the network.</summary>
public sealed class RequestFormTests : IDisposable
{
    private readonly World world = new();
    private readonly OpenDoor door = new();

    public RequestFormTests()
    {
        world.SetSingle<WebDoor>(door);
        Tick.Initialize(new SceneObject("global"));
        InitConfigHandler._currAppInfo = new AppInfo("柯尔托", "com.kelto", "4.3.0", EditionIds.Hevo, "test", "kelto.db", "1");
        Api.Init();
        world.Settings.Set("token", "first");
    }

    [Fact]
    public void After_a_login_every_address_holds_the_new_token()
    {
        TarvonicUrl kept = NewNetInterface.Tarvonic;
        string[] Read() => [kept.remainTimes, NetInterface.getmbconfig, NetInterface.yogaAnimationList];
        Assert.All(Read(), address => Assert.Contains("token=first", address));
        world.Settings.Set("token", "second");
        Assert.All(Read(), address => Assert.Contains("token=second", address));
    }

    [Fact]
    public void Uploads_say_who_sends_them_and_nothing_waits_for_an_hour()
    {
        string file = Path.Combine(world.Folders.Temporary, "cut.zip");
        File.WriteAllText(file, "zip");
        Tick.StartRoutineInvoke(HttpTool.UploadFile(file, "cut.zip", HttpTool.FileType.CUT, null, null));
        HttpTool.HttpGetWithHeaderToken("v1/app/member/memberInfo", null, null);
        for (int i = 0; i < 500 && door.Requests.Count < 2; i++)
        {
            world.Frame.Run(1f / 60);
            Thread.Sleep(5);
        }

        Assert.Equal(2, door.Requests.Count);
        Assert.All(door.Requests, request =>
        {
            Assert.Contains(("token", "first"), request.Headers);
            Assert.InRange(request.TimeoutSeconds, 1, 300);
        });
    }

    [Theory]
    [InlineData("http://kelto.localhost/h5/page.html", true)]
    [InlineData("http://kelto.localhost.other.org/h5/page.html", false)]
    [InlineData("http://kelto.localhost@other.org/", false)]
    [InlineData("https://kelto.localhost/", false)]
    [InlineData("", false)]
    public void Only_pages_of_this_builds_servers_are_ours(string address, bool isOurs) =>
        Assert.Equal(isOurs, ServerAddresses.Current.IsOurs(address));

    [Fact]
    public void The_carriers_token_stays_out_of_the_log()
    {
        var listener = new UMTokenResultListener();
        listener.onTokenSuccess("""{"code":"600000","msg":"ok","token":"se-cret"}""");
        Assert.Contains(world.Log.All, line => line.Text.Contains("600000"));
        Assert.DoesNotContain(world.Log.All, line => line.Text.Contains("se-cret"));
    }

    public void Dispose() => world.Dispose();

    private sealed class OpenDoor : WebDoor
    {
        public System.Collections.Concurrent.ConcurrentBag<WebRequest> Requests { get; } = [];

        protected override Task Fetch(WebRequest request)
        {
            Requests.Add(request);
            return Task.CompletedTask;
        }
    }
}
