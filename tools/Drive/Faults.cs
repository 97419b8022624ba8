using Kelto.Engine;

namespace Kelto.Drive;

/// <summary>What has gone wrong on a walk: what it noticed itself, and the program's error lines.</summary>
internal sealed class Faults(LogLines log)
{
    /// <summary>Error lines that normal work writes.</summary>
    private static readonly string[] usualErrors =
    [
        "当前为游客模式", "请先同意协议", "禁用点击", "播放视频:", " to react", "load asset : ", "请重新输入", "未选择图片",
        "网络异常", "HTTPJsonGet异常", "ConnectFailure", "Timeout", "LoadTjTitle", // a walk may stop the server, and a busy machine slows it
    ];

    private readonly List<string> noticed = [];

    public IEnumerable<string> All =>
        [.. noticed, .. log.Errors.Where(line => !usualErrors.Any(line.Contains)).Select(line => "error line: " + line)];

    /// <summary>A fault only if the program ends before this is none again.</summary>
    public string? IfItEndsNow { get; set; }

    public void Add(string fault) => noticed.Add(fault);
}
