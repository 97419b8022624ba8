using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Asks the server for what a whole page shows, where <see cref="ServerList"/> does so for a list. The page's free space
/// shows the ring meanwhile, or why nothing came; what the page already shows stays. Only the last answer counts.
/// </summary>
/// <param name="page">An answer that comes after its end is dropped.</param>
/// <param name="ask">One of the two callbacks must run.</param>
/// <param name="take">Shows the answer and tells whether it holds anything to show.</param>
public sealed class ServerContent(UiComponent page, Action<Action<string>, Action<string>> ask, Func<JsonNode, bool> take)
{
    private int questions;
    private bool hasContent;

    /// <summary>Children of the page; one that the layout lacks is passed over.</summary>
    public UiObject? Waiting { get; init; } = page.GetChild("_waiting");

    public FailedNotice? Failed { get; init; } = page.GetChild("_failed") as FailedNotice;

    public UiObject? Nothing { get; init; } = page.GetChild("_nullDataTip");

    public void Load()
    {
        int number = ++questions;
        Show(Waiting, !hasContent);
        Show(Failed, false);
        Show(Nothing, false);
        ask(text => End(number, () => Take(text)), error => End(number, () => Fail(error)));
    }

    private static void Show(UiObject? part, bool isShown)
    {
        if (part is not null)
        {
            part.IsVisible = isShown;
        }
    }

    private void End(int number, Action act)
    {
        if (number == questions && !page.IsDisposed)
        {
            Show(Waiting, false);
            act();
        }
    }

    private void Take(string text)
    {
        if (Json.Read(text) is not { } answer)
        {
            Fail(HttpTool.NetInterFaceErrorMsg);
            return;
        }

        hasContent = take(answer);
        Show(Nothing, !hasContent);
    }

    private void Fail(string error)
    {
        if (!hasContent)
        {
            Failed?.Tell(error, Load);
        }
    }
}
