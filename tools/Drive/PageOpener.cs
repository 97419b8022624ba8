/*
 * Turns a name and some words into an open page, as a coroutine that the caller steps through.
 * Open resolves the name at once and picks a way: an entry in ownWays, a panel over a model, or
 * the general Open by kind of class or address. Steps then waits for a running scene, performs the
 * opening, and waits again until the result stands. The words travel in one PageValues, which
 * gives each word out once, so the order in which these methods take them matters.
 */
using System.Collections;
using System.Reflection;
using Kelto.Engine;
using Kelto.Module;
using Kelto.Ui.Toolkit;

namespace Kelto.Drive;

/// <summary>
/// Opens any scene, page, panel or menu by the name of its class or file, so that it can be seen before anything in
/// the program leads there.
/// </summary>
internal sealed class PageOpener(World world, Faults faults)
{
    /// <summary>
    /// Game time that is still waited after the scene reports ready, so that a page sliding in has
    /// come to rest.
    /// </summary>
    private const float SlideSeconds = 0.4f;

    /// <summary>Pages that open in a way of their own; the others need no line here.</summary>
    private static readonly Dictionary<string, Action<PageValues>> ownWays = new()
    {
        ["WkPageFunction"] = _ => SceneManagement.Open(new CourseHome(), AddScentType.Overlay),
        ["DeveloperPanel"] = _ => Kelto.Module.PanelStack.UIManager.Instance.PushPanel("DeveloperPanel"),
        ["JobTemplateFguiScene"] = values => _ = new CreateJobTemplateTask(),
        ["KeltoGifTool"] = _ => KeltoGifTool.DownLoadKeltoGif(
            $"http://{ServerAddresses.LocalHost}/guide/cutmode.keltogif", UIManager.IsHorizontal, ShowBeforeModel),
        ["RecordPanel"] = values => OpenRecords(values.NextOr("")),
        ["OralPoumianPanel"] = values => OralPoumianController.Instance.ShowOralPoumianModel(OralPoumianController.ContentOf(values.NextNoun())),
        ["OlderView"] = values => EngineMessageManager.Instance.OpenInOlderFramework(values.NextNoun()),
    };

    private static SceneManagement Stack => SceneManagement.instance;

    /// <summary>
    /// With no current scene the comparison with true fails, so an empty stack counts as not ready.
    /// </summary>
    private static bool IsReady => Stack.getCurrentScene()?.isRuning() == true && !ProductLoadingManager.IsProgressShow;

    /// <summary>
    /// With no scene the count is null, and null &gt; 0 is false.
    /// </summary>
    private static bool IsModelShown => OlderView.Current.IsOpen || Stack.getCurrentScene()?.modelViewList.Count > 0;

    /// <summary>Ends when the page stands; a name that means nothing is an error at once.</summary>
    public IEnumerator Open(string name, string[] words)
    {
        var values = new PageValues(words);
        if (ownWays.GetValueOrDefault(name) is { } own)
        {
            // The action runs only after the first wait inside Steps, so the entry takes its words
            // then and not here.
            return Steps(name, () => own(values));
        }

        // Open has no yield of its own, so an unknown or ambiguous name throws here, before the
        // caller gets anything to step through.
        object found = PageNames.Find(name);
        // What isn't a class of this BasePanel, addresses included, goes to the general way. The
        // BasePanel of Module.PanelStack is another class and is handled there.
        if (found is not Type panel || !panel.IsSubclassOf(typeof(BasePanel)))
        {
            return Steps(name, () => Open(found, values));
        }

        // A panel with a tool named like it is opened through that tool; others are shown
        // directly, which needs a model beneath them.
        return PageNames.FunctionOfPanel(panel) is { } function
            ? Steps(name, () => OpenFunction(function, values))
            : OverModel(name, () => UIManager.ShowModule(PageNames.PanelFile(panel.Name, name)));
    }

    private IEnumerator Steps(string name, Action open)
    {
        yield return UntilReady($"nothing stands yet, so '{name}' can't open");
        Guard.Run(name, open);
        // One step passes before the next check, which would otherwise judge the state right at
        // the call, when the scene from before may still be the current one.
        yield return null;
        yield return UntilReady($"'{name}' doesn't come");
        double end = world.Clock.GameTime + SlideSeconds;
        yield return Wait.Until(() => world.Clock.GameTime >= end);
    }

    /// <summary>The standard body comes first where no model is shown.</summary>
    private IEnumerator OverModel(string name, Action show)
    {
        // Asked when the coroutine runs, not when Open is called, so it sees what earlier steps
        // have opened. The body gets an empty PageValues and so falls back to WholeBody.
        if (!IsModelShown)
        {
            yield return Steps(PageValues.WholeBody, () => OpenFunction(null, new PageValues([])));
        }

        yield return Steps(name, show);
    }

    private IEnumerator UntilReady(string otherwise)
    {
        // The wait may end without success, so the condition is asked once more. A failure is only
        // noted in faults: the caller's steps go on, and the opening is still tried.
        yield return Patience.Until(world.Clock, () => IsReady);
        if (!IsReady)
        {
            faults.Add(otherwise);
        }
    }

    private static void ShowBeforeModel(ITemplate? hint)
    {
        // Nothing happens where there is no template, nothing is made or no camera exists.
        // Otherwise the thing goes to the middle of the screen, (960, 540) on one of 1920 by 1080.
        if (hint?.Make(null) is { } shown && Camera.Main is { } camera)
        {
            shown.Place.Position = camera.ToWorld(new System.Numerics.Vector2(World.Current.Screen.Width, World.Current.Screen.Height) / 2, 1.5f);
        }
    }

    /// <summary>To make one, or to play an installed one by its place in "content".</summary>
    private static void OpenRecords(string played)
    {
        if (played.Length > 0)
        {
            RecordPanelController.instance.ShowPlayPanel(World.Current.Folders.InPackage(played));
        }
        else
        {
            // CreateDirectory also succeeds for a folder that is already there, so recording again
            // needs no check.
            RecordPanelController.instance.ShowRecordPanel(
                Directory.CreateDirectory(Path.Combine(World.Current.Folders.Writable, "Records")).FullName);
        }
    }

    private static void Open(object found, PageValues values)
    {
        switch (found)
        {
            case Type scene when scene.IsSubclassOf(typeof(BaseKeltoScene)):
                OpenScene(scene, values);
                break;
            case Type function when function.IsSubclassOf(typeof(BaseFunction)):
                OpenFunction(function, values);
                break;
            case Type panel when panel.IsSubclassOf(typeof(Module.PanelStack.BasePanel)):
                Module.PanelStack.UIManager.Instance.PushPanel(PageNames.PanelFile(panel.Name, panel.Name));
                break;
            case string address when address.StartsWith(PageNames.PanelAddress, StringComparison.Ordinal):
                Module.PanelStack.UIManager.Instance.PushPanel(address[PageNames.PanelAddress.Length..]);
                break;
            case Type page when page.GetCustomAttributes<CustomGComponentAttribute>().FirstOrDefault() is { } mark:
                OpenComponent(UiPackage.NormalUrl(mark.ComponentUrl), page, values);
                break;
            case string address:
                OpenComponent(address, PageNames.ClassOf(address), values);
                break;
            default:
                throw new ArgumentException($"{found} is no scene, page, panel or menu");
        }
    }

    /// <summary>As its callers do: by its "Build", else by adding a new one.</summary>
    private static void OpenScene(Type type, PageValues values)
    {
        // Takes the first public static method with one of these names. The values are matched to
        // that method's parameters instead of a constructor's.
        MethodInfo? build = type.GetMethods(BindingFlags.Public | BindingFlags.Static)
            .FirstOrDefault(method => method.Name is "Build" or "BuildAsync" or "Open");
        if (build is not null)
        {
            // DoNotWrapExceptions lets an error from the scene come through as itself and not
            // inside a TargetInvocationException.
            build.Invoke(null, BindingFlags.DoNotWrapExceptions, null, values.For(build), null);
        }
        else
        {
            SceneManagement.Open((BaseKeltoScene)values.Make(type), AddScentType.Overlay);
        }
    }

    private static void OpenFunction(Type? function, PageValues values)
    {
        bool needsModel = function is null || function.IsSubclassOf(typeof(BaseModelFunction));
        // NounOr takes the first word only if it names a content. The function is made later, when
        // the scene builds, so its constructor sees the words that are left: "noun 3" gives the
        // noun to the body and 3 to the function.
        BaseKeltoScene host = needsModel ? new BodyScene(values.NounOr(PageValues.WholeBody), function, values) : new PlainPage(function!, values);
        SceneManagement.Open(host, AddScentType.Overlay);
    }

    private static void OpenComponent(string address, Type? page, PageValues values)
    {
        // Must come before the function is made, since PageValues reads the package and component
        // names from it.
        values.Component = address;
        OpenFunction(FunctionOf(page), values);
    }

    /// <summary>What makes the page; any component can have the plain one.</summary>
    private static Type FunctionOf(Type? page)
    {
        // Climbs the base classes to a GPanel<F> and returns F if it is a concrete function. A
        // null page, or one without such a base, ends at the plain function.
        for (Type? type = page; type is not null; type = type.BaseType)
        {
            if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(GPanel<>)
                && type.GenericTypeArguments[0] is { IsAbstract: false } function && function.IsSubclassOf(typeof(BaseFunction)))
            {
                return function;
            }
        }

        return typeof(BaseHevoFguiFunction);
    }
}
