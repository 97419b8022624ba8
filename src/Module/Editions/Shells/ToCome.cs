namespace Kelto.Module;

[StandIn]
public static class JPChallengeScene
{
    public static void Build() => HttpTool.ToastMsg("该功能即将开放");
}

[StandIn]
public sealed class MyClassScene() : PendingPageScene("MyClassScene");
