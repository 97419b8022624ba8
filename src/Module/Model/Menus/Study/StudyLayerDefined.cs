using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A group, muscle or bone of the study mode's directory.</summary>
public sealed class StudyTreeNode
{
    /// <summary>Under this name its page is found.</summary>
    public string Name { get; set; } = "";

    public string ChName { get; set; } = "";

    /// <summary>The parts that belong to it, parted by commas.</summary>
    public string LoadModelList { get; set; } = "";

    public StudyTreeNode[]? Children { get; set; }
}

public sealed class StudyRootInfo
{
    public StudyTreeNode[] List { get; set; } = [];
}

/// <summary>The study mode's directory: from the server, else as it was loaded last, else as installed.</summary>
public sealed class StudyLayerDefined
{
    private const string FileName = "StudyLayerData.json";

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    /// <summary>Forgotten when the study mode ends, so that it is asked for anew.</summary>
    public StudyRootInfo? curStudyInfo { get; set; }

    private static string Saved => PublicData.instance.filePath + FileName;

    public static StudyLayerDefined GetInstance() => World.Current.Single<StudyLayerDefined>();

    public async Task<ProgressiveRoot?> GetStudyLayerData()
    {
        curStudyInfo ??= await Load();
        if (curStudyInfo is null)
        {
            kelto_log.error_log("学习目录拉取数据失败，请检查--");
            return null;
        }

        return new ProgressiveRoot
        {
            BigTitle = "选择肌骨",
            childrenData = [.. curStudyInfo.List.Select(tab => new ProgressiveListData
            {
                PanelTitle = tab.ChName, ProgressiveListItem = GetProgressiveListItem(tab, -1, null),
            })],
        };
    }

    public static ProgressiveListItem GetProgressiveListItem(StudyTreeNode node, int layer, ProgressiveListItem? parent)
    {
        var item = new ProgressiveListItem { Name = node.ChName, Layer = layer, data = node, Parent = parent };
        item.Children = [.. (node.Children ?? []).Select(child => GetProgressiveListItem(child, layer + 1, item))];
        return item;
    }

    /// <summary>None for a text that is no directory.</summary>
    internal static StudyRootInfo? Parse(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<StudyRootInfo>(text) is { List.Length: > 0 } read ? read : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>A server that is slow doesn't keep the user waiting: its directory is there the next time.</summary>
    private static async Task<StudyRootInfo?> Load()
    {
        Task<StudyRootInfo?> online = Download();
        return (await Task.WhenAny(online, Task.Delay(Patience)) == online ? await online : null) ?? await ReadKnown() ?? await online;
    }

    private static async Task<StudyRootInfo?> Download()
    {
        string text = await Ask();
        if (Parse(text) is not { } online)
        {
            return null;
        }

        Guard.Follow(GetInstance(), File.WriteAllTextAsync(Saved, text));
        return online;
    }

    private static async Task<StudyRootInfo?> ReadKnown()
    {
        foreach (string path in (string[])[Saved, World.Current.Folders.InPackage(FileName)])
        {
            if (File.Exists(path) && Parse(await File.ReadAllTextAsync(path)) is { } known)
            {
                return known;
            }
        }

        return null;
    }

    private static Task<string> Ask()
    {
        var answer = new TaskCompletionSource<string>();
        HttpTool.HttpGetQiNiuUrl(NetInterface.StudyLayerUrl, text => answer.TrySetResult(text), _ => answer.TrySetResult(""));
        return answer.Task;
    }
}
