using Kelto.Ui.Toolkit;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

/// <summary>Opens a homework of the sample server and answers it.</summary>
public abstract class HomeworkHands : IDisposable
{
    private protected const string Current = "1";
    private protected readonly RunningServer server = new(withPages: true);

    public void Dispose() => server.Dispose();

    private protected UiComponent Open(string job, string mode, string template = "") => Show(job, mode, template, static () => new HomeWorkScene("Study:HWEX001"));

    private protected UiComponent Show(string job, string mode, string template, Func<HomeWorkScene> make)
    {
        HomeWorkScene scene = Make(server, () =>
        {
            HomeWorkDefined asked = HomeWorkDefined.GetInstance();
            (asked.jobId, asked.classId, asked.JobMode, asked.templateId) = (job, "1", mode, template);
            HomeWorkScene made = make();
            SceneManagement.Open(made, AddScentType.Overlay);
            return made;
        });
        UiComponent? page = null;
        server.Until(
            () => scene.isRuning() && (page = scene.UiManager.UIPageRoot?.Children.OfType<UiComponent>().FirstOrDefault(part => part.GetChild("ExercisesList") is not null)) is not null,
            "the homework");
        return page!;
    }

    private protected void Choose(UiComponent page, int option) => Tap(server, Options(page).GetChildAt(option));

    private protected void Question(UiComponent page, string number) =>
        server.Until(() => page.GetController("paper")!.SelectedIndex == 1 && page.GetChild("pageText")!.Text == number, "question " + number);

    private protected void Dialog(UiComponent page, string name)
    {
        server.Until(() => page.GetController("dialog")!.SelectedPage == name, name);
        server.World.Frame.RunMany(30);
    }

    private protected void Wait(UiComponent page, string part, string what) => server.Until(() => page.GetChild(part)!.IsVisible, what);

    private protected static UiComponent Item(UiComponent page) => (UiComponent)((UiList)page.GetChild("ExercisesList")!).GetChildAt(0);

    private protected static UiList Options(UiComponent page) => (UiList)(Item(page).GetChildByPath("body/optionList") ?? Item(page).GetChildByPath("side/optionList"))!;
}
