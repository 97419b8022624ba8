/*
 * Opens page scenes one after another in a single running program, checks that each shows
 * something and logs no exception, and goes back home before the next. The pages come from two
 * sources: types found by reflection that need no arguments, and a hand-kept list of factories for
 * others. Failures are gathered and reported together, so one bad page doesn't hide the rest.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Kelto.Module.Tests;

/// <summary>The frame that all page scenes share, seen on every page that can be opened without more ado.</summary>
public sealed class PageSceneTests : IDisposable
{
    /// <summary>
    /// These are factories and not pages, so each page is made only when its turn comes, inside the
    /// running program.
    /// </summary>
    private static readonly Func<PageScene>[] pagesWithArguments =
    [
        () => new CommonLoginFguiScene(LoginFguiType.LoginByPwd),
        () => new SettingScene { mbTell = "13800000000" },
        () => new SearchScene("SearchScene", "All", null),
        () => new AcuModelSettingScene("ACU"),
        () => new SystemMessageListViewScene(MessageCenterDefined.Instance.systemObj, 0),
        () => new TimePickerScene(new DateTime(2026, 2, 1)),
        () => new GraphCaptchaFguiScene(null),
    ];

    private readonly RunningProgram program = new();

    public void Dispose() => program.Dispose();

    [Fact]
    public void EachPageStandsWithoutAFaultAndLeadsBack()
    {
        List<string> failed = [];
        foreach (Func<PageScene> make in PagesWithoutArguments().Concat(pagesWithArguments))
        {
            PageScene page = program.Make(make);
            // Clearing after the page is made limits the errors read below to its opening and the
            // frames that follow.
            program.World.Log.Clear();
            program.Post(() => SceneManagement.Open(page, AddScentType.Overlay));
            program.Until(page.isRuning, page.ToString());
            program.World.Frame.RunMany(5);
            bool isShown = page.GetSceneUIPageRoot() is { ChildCount: > 0 };
            string faults = string.Join('\n', program.World.Log.Errors.Where(line => line.Contains("Exception"))); // others tell of the network
            if (!isShown || faults.Length > 0)
            {
                failed.Add($"{page}: {(isShown ? "" : "no page")} {faults}");
            }

            program.Post(() => program.Stack.PhysicalBack());
            // The next page is opened over home, so the loop waits until the back key has really
            // led there.
            program.Until(() => program.Stack.getCurrentScene()?.SceneNoun == "home", "the way back from " + page);
        }

        Assert.True(failed.Count == 0, string.Join('\n', failed));
    }

    /// <summary>
    /// A type with required members is left out even if it has a public constructor without
    /// parameters, because Activator would leave those members unset.
    /// </summary>
    private static IEnumerable<Func<PageScene>> PagesWithoutArguments() =>
        from type in typeof(PageScene).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(PageScene)) && !type.IsAbstract && type.GetConstructor([]) is not null
            && type.GetCustomAttribute<RequiredMemberAttribute>() is null
        select (Func<PageScene>)(() => (PageScene)Activator.CreateInstance(type)!);
}
