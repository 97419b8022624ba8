using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

/// <summary>A page of the class module that is bound to its function.</summary>
public abstract class ClassPage<T> : GPanel<T>
    where T : BaseSceneFunction
{
    [BindingPath]
    protected readonly TopBar _topBar = null!;

    /// <summary>Leaves the page.</summary>
    protected virtual void GoBack() => BindingFunction.GoBack();

    public override void DoTopAdapter(float height) => _topBar.DoTopAdapter(height);

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _topBar.OnBackClick.Set(GoBack);
    }
}

/// <summary>A page of the class module whose function holds the page's parts itself.</summary>
public abstract class ClassPageFunction(BaseKeltoScene scene, string component, FunctionID fid)
    : PageFunction(scene, Package, component, fid)
{
    public const string Package = "ClassPractice";

    [BindingPath]
    protected readonly TopBar _topBar = null!;

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        BindingPathAttribute.AutoBindPath(this, Page);
        _topBar.DoTopAdapter(TopAdapter.GetHeight());
        _topBar.OnBackClick.Set(GoBack);
    }
}

/// <summary>Fills a page from what the service fetches: with the ring meanwhile, and a way to try again.</summary>
internal static class ClassContent
{
    public static ServerContent Of(UiComponent page, Action<Action, Action<string>> ask, Action show) => new(
        page,
        (done, failed) => ask(() => done("{}"), failed),
        _ =>
        {
            show();
            return true;
        });
}
