using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module.ClassModule;

/// <summary>Has the user choose a school. A new task ends the one before.</summary>
public sealed class SchoolPickerTask : IDisposable
{
    private sealed class Live
    {
        public SchoolPickerTask? Task { get; set; }
    }

    private readonly SchoolPickerFguiScene scene = new();

    public SchoolPickerTask()
    {
        Current?.SetCancel();
        Current = this;
    }

    public static SchoolPickerTask? Current
    {
        get => World.Current.Single<Live>().Task;
        private set => World.Current.Single<Live>().Task = value;
    }

    /// <summary>None when the user left without a choice.</summary>
    public async Task<JsonObject?> Pick()
    {
        Log.Info("获取学校数据...");
        JsonObject? school = await scene.Pick();
        Log.Info(school is null ? "取消选择" : "选择结果:" + school.ToJsonString());
        return school;
    }

    public void SetResult(JsonObject school) => scene.Finish(school);

    public void SetCancel() => scene.Finish(null);

    public void Dispose() => scene.Leave();
}
