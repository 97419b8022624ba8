using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class PictureTests
{
    private const string Address = "http://kelto.localhost/icon/artery.png";

    [Fact]
    public void APictureComesFromTheServerAndLaterWithoutIt()
    {
        using var server = new RunningServer();
        PublicData data = new SceneObject("data").Add<PublicData>();
        data.DefinePath();
        int width = Fetch(server, isNew: false);
        Assert.True(width > 1);
        server.SwitchOff();
        Assert.Equal(width, Fetch(server, isNew: false));
        Assert.Equal(width, Fetch(server, isNew: true)); // what can't be renewed stays
        int icon = 0;
        IconManager.inst.LoadIcon(Address, texture => icon = texture.Width, _ => icon = -1);
        server.Until(() => icon != 0, "the icon");
        Assert.Equal(width, icon); // both keep one copy
    }

    private static int Fetch(RunningServer server, bool isNew)
    {
        int width = 0;
        Tick.StartRoutineInvoke(Kelto_DirFiles.DownloadImage(Address, texture => width = texture.Width, isRefreshLoacl: isNew));
        server.Until(() => width > 0, "the picture");
        return width;
    }
}
