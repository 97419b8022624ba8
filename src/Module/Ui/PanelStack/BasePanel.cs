using System.Text.Json;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.PanelStack;

/// <summary>A full-screen panel of the desktop layout. It keeps the values that whoever opens it hands over.</summary>
public class BasePanel : Component
{
    private sealed class Shared
    {
        public Action? SortComplete { get; set; }
    }

    private CanvasFade? _gGroup;

    public static event Action? OnSortComplete
    {
        add => World.Current.Single<Shared>().SortComplete += value;
        remove => World.Current.Single<Shared>().SortComplete -= value;
    }

    /// <summary>What the panel's back action does.</summary>
    public Action? BackLastPageEvent { get; set; }

    /// <summary>The name under which the panel was loaded.</summary>
    public string panelType { get; set; } = "";

    public Dictionary<string, object?> transitionMap { get; } = [];

    public List<Dictionary<string, object?>> transitionMaps { get; private set; } = [];

    /// <summary>Runs in the place of hiding when the panel leaves.</summary>
    public Action? OnCloseCallBack { get; private set; }

    /// <summary>Runs once, when the panel next enters.</summary>
    public Action? OnEnterAction { get; private set; }

    public static void DipatchSortComplete() => World.Current.Single<Shared>().SortComplete?.Invoke();

    public void BackLastPage() => BackLastPageEvent?.Invoke();

    public virtual void OnEnter()
    {
        Action? enter = OnEnterAction;
        OnEnterAction = null;
        enter?.Invoke();
        EnableCanvas();
    }

    public virtual void OnRefresh()
    {
    }

    public virtual void OnUpdateData()
    {
    }

    public virtual void OnPause() => DisableCanvas();

    public virtual void OnResume() => EnableCanvas();

    public virtual void OnExit()
    {
        if (OnCloseCallBack is { } close)
        {
            close();
        }
        else
        {
            DisableCanvas();
        }
    }

    public virtual void Dispose()
    {
        OnExit();
        Object.Destroy();
    }

    public void EnableCanvas() => SetCanvas(true);

    public void AddData(bool isClearOldData, params (string Key, object? Value)[] pairs)
    {
        if (isClearOldData)
        {
            transitionMap.Clear();
        }

        foreach ((string key, object? value) in pairs)
        {
            transitionMap[key] = value;
        }
    }

    public void AddDatas(List<Dictionary<string, object?>> datas) => transitionMaps = datas;

    public List<Dictionary<string, object?>> GetDatas() => transitionMaps;

    public void ClearData()
    {
        transitionMap.Clear();
        transitionMaps = [];
        OnCloseCallBack = null;
    }

    public object? GetState(string key) => transitionMap.GetValueOrDefault(key);

    public void GetState(string key, Action<object?>? result) => result?.Invoke(GetState(key));

    /// <summary>None when nothing is kept; a value of another type is an error.</summary>
    public T? GetState<T>(string key) => GetState(key) is { } value ? (T)value : default;

    public void SetState(string key, object? value) => transitionMap[key] = value;

    /// <summary>Keeps the JSON text of each member.</summary>
    public void SetState(JsonObject members)
    {
        foreach ((string key, JsonNode? value) in members)
        {
            transitionMap[key] = value?.ToJsonString() ?? "null";
        }
    }

    /// <summary>Takes one pair from a text with "Key" and "Value"; other texts change nothing.</summary>
    public void SetState(string json)
    {
        try
        {
            if (JsonNode.Parse(json) is JsonObject pair && pair["Key"]?.GetValue<string>() is { } key)
            {
                transitionMap[key] = pair["Value"] is JsonValue value && value.TryGetValue(out string? text)
                    ? text
                    : pair["Value"]?.ToJsonString();
            }
        }
        catch (JsonException failure)
        {
            kelto_log.error_log($"{panelType}: {failure.Message}");
        }
    }

    public void AddCallBackAction(Action? action) => OnCloseCallBack = action;

    public void AddEnterAction(Action? action) => OnEnterAction = action;

    public void OnExitAndClearData()
    {
        OnExit();
        ClearData();
    }

    /// <summary>Removes the panel without its exit.</summary>
    public void DisposeImmediately()
    {
        DisableCanvas();
        ClearData();
        Object.Destroy();
    }

    private void DisableCanvas() => SetCanvas(false);

    private void SetCanvas(bool isShown)
    {
        _gGroup ??= Object.GetOrAdd<CanvasFade>();
        _gGroup.IsInteractive = isShown;
        _gGroup.TakesTouches = isShown;
        _gGroup.Alpha = isShown ? 1 : 0;
    }
}
