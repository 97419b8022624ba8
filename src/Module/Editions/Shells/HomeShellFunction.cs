using System.Collections;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The frame of a home: a bar of tabs and a page for each. The pages belong to functions of their own, whose numbers
/// count from the frame's; the frame shows and hides them by messages.
/// </summary>
public abstract class HomeShellFunction(BaseKeltoScene scene, FunctionID fid, string package)
    : PageFunction(scene, package, "HomeNav", fid)
{
    private readonly List<BaseSceneFunction> pages = [];
    private readonly List<Routine> placing = [];
    private int _previewPageIndex = -1;

    public override void Init()
    {
        base.Init();
        placing.AddRange(pages.Select((_, tab) => Tick.StartRoutineInvoke(Place(tab))));
    }

    public override void UiDispose()
    {
        base.UiDispose();
        placing.ForEach(Tick.StopRoutineInvoke);
    }

    /// <summary>Shows the page of a tab in the place of the one before.</summary>
    public void ShowHomePage(int pageIndex)
    {
        if (pageIndex == _previewPageIndex)
        {
            return;
        }

        bool isFirst = _previewPageIndex < 0;
        if (!isFirst)
        {
            SendMessageInScene(pages[_previewPageIndex].Id, SceneMessageCMD.GHomePage, false);
        }

        _previewPageIndex = pageIndex;
        SendMessageInScene(pages[pageIndex].Id, SceneMessageCMD.GHomePage, true);
        if (!isFirst)
        {
            Refresh();
        }
    }

    /// <summary>The page in front asks anew: messages may have been read, or somebody else is signed in.</summary>
    internal void Refresh()
    {
        if (_previewPageIndex >= 0)
        {
            pages[_previewPageIndex].CustomGComponent?.RestoreToFront();
        }
    }

    /// <summary>What goes on with a route that has led to a tab; none for a page without places.</summary>
    internal IRoute? RouteOf(int tab) => pages[tab] as IRoute ?? pages[tab].CustomGComponent as IRoute;

    /// <summary>In the order of the tabs.</summary>
    protected void Add<T>(T page)
        where T : BaseSceneFunction, IOldFguiProvider => pages.Add(page);

    /// <summary>Each page comes by itself, so that one that fails leaves the others their tabs.</summary>
    private IEnumerator Place(int tab)
    {
        yield return Wait.Until(() => _uiAgent is not null);
        IEnumerator steps = ((IOldFguiProvider)pages[tab]).Provide();
        while (steps.MoveNext())
        {
            if (steps.Current is UiComponent page)
            {
                UiManager.GiveAway(page);
                yield return ((IOldFguiHandler)Page).Replace(tab, page);
            }
            else
            {
                yield return null;
            }
        }
    }
}
