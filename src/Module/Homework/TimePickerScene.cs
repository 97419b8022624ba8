using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A pop-up in which the user picks a date and a time. One pick runs at a time.</summary>
public sealed class TimePickerScene(DateTime enterTime) : BaseFguiKeltoScene(nameof(TimePickerScene))
{
    private sealed class Current
    {
        public TaskCompletionSource<string>? Pick { get; set; }
    }

    private readonly TaskCompletionSource<string> answer = _tcs = new TaskCompletionSource<string>();

    public DateTime enterTime { get; } = enterTime;

    private static TaskCompletionSource<string>? _tcs
    {
        get => World.Current.Single<Current>().Pick;
        set => World.Current.Single<Current>().Pick = value;
    }

    /// <summary>Answers with "yyyy-MM-dd HH:mm:00", or with nothing when the user left without a choice.</summary>
    public static async Task<string> BuildAsync(DateTime enterTime)
    {
        var scene = new TimePickerScene(enterTime);
        SceneManagement.Open(scene, AddScentType.Popup);
        try
        {
            return await scene.answer.Task;
        }
        catch (TaskCanceledException)
        {
            HttpTool.ToastMsg("时间选择异常", 1.5f);
            return "";
        }
    }

    public static void SetResult(string text)
    {
        if (_tcs is { } pick)
        {
            Log.Info("选择结果:" + text);
            pick.TrySetResult(text);
        }
    }

    public static void SetCancel() => _tcs?.TrySetCanceled();

    /// <summary>The page has gone; whoever still waits goes on without a date.</summary>
    public override void Dispose()
    {
        base.Dispose();
        Log.Info("Dispose");
        answer.TrySetResult("");
        _tcs = _tcs == answer ? null : _tcs;
    }

    protected override BaseSceneFunction MakePage() => new TimePickerFunction(this) { selectDateTime = enterTime };
}
