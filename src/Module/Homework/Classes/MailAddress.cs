using System.Text.RegularExpressions;
using Kelto.Module.PopWindow;

namespace Kelto.Module.ClassModule;

internal static partial class MailAddress
{
    public static bool IsRight(string text) => Form().IsMatch(text.Trim());

    [GeneratedRegex(@"^[a-zA-Z0-9._%+-]+@[a-zA-Z0-9.-]+\.[a-zA-Z]{2,}\z")]
    private static partial Regex Form();
}

/// <summary>Asks before something is deleted for good.</summary>
internal static class DeletionQuestion
{
    private static readonly TextStyle wide = new() { width = 776, marginTop = 24, marginBottom = 32 };

    public static void Ask(string consequence, Action delete)
    {
        string words = $"[color=#0094E5][b][size=44]{consequence}[/size][/b][/color]\r\n[color=#000000][b][size=44]确认删除吗[/size][/b][/color]";
        PopWindowScene.Show(true, "删除", new Text { text = words, Style = wide }, "确认删除", "", delete, null);
    }
}
