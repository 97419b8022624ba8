using Kelto.Engine;

namespace Kelto.Module.Tests;

public class SocialLoginTests
{
    [Theory]
    [InlineData("", "林晓禾")]
    [InlineData("500", null)]
    [InlineData("silence", null)]
    [InlineData("broken", null)]
    public void The_profile_arrives_or_none_does_and_the_login_always_goes_on(string fault, string? expected)
    {
        using var server = new RunningServer();
        if (fault.Length > 0)
        {
            server.Ask("trial/fault?kind=" + fault);
        }

        var answers = new List<string?>();
        Tick.StartRoutineInvoke(WxUtility.GetUserInfo("id", "secret", "code", info => answers.Add(info?.nickname)));
        server.Until(() => answers.Count > 0);

        Assert.Equal([expected], answers);
    }

    [Fact]
    public async Task An_answer_with_a_foreign_state_signs_nobody_in()
    {
        using var world = new World();
        var platform = new Platform();
        WxSdk.Inst.Platform = platform;
        var task = new TaskCompletionSource<string>();
        WxSdk.Inst.RegisterOAuthResp(task);
        WxSdk.Inst.OAuth();
        platform.Answer!(new WxAuthAnswer("stolen", "appid"));

        await Assert.ThrowsAsync<TaskCanceledException>(() => task.Task);
    }

    private sealed class Platform : IWxApi
    {
        public Action<WxAuthAnswer>? Answer { get; private set; }

        public void SendAuth(string scope, string state, Action<WxAuthAnswer> answered) => Answer = answered;

        public bool SendText(string text, string description, int scene) => true;

        public bool SendImage(byte[] imageData, int scene) => true;

        public bool SendWeb(string url, string title, string description, byte[] thumbData, int scene) => true;
    }
}
