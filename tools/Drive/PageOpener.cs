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
    private const float PatienceSeconds = 30;

    /// <summary>Pages that open in a way of their own; the others need no line here.</summary>
    private static readonly Dictionary<string, Action<PageValues>> ownWays = new()
    {
        ["OlderView"] = values => EngineMessageManager.Instance.OpenInOlderFramework(values.NextNoun()),
    };

    private static SceneManagement Stack => SceneManagement.instance;

    private static bool IsReady => Stack.getCurrentScene()?.isRuning() == true && !ProductLoadingManager.IsProgressShow;

    private static bool IsModelShown => OlderView.Current.IsOpen || Stack.getCurrentScene()?.modelViewList.Count > 0;

    /// <summary>Ends when the page stands.</summary>
    public IEnumerator Open(string name, string[] words)
    {
        yield return UntilReady($"nothing stands yet, so '{name}' can't open");
        var values = new PageValues(words);
        if (ownWays.GetValueOrDefault(name) is { } own)
        {
            own(values);
        }
        else if (Find(name) is Type { } type && type.IsSubclassOf(typeof(BasePanel)))
        {
            yield return OpenPanel(type, name, values);
        }
        else if (Find(name) is { } found)
        {
            Open(found, values);
        }
        else
        {
            faults.Add($"no class or layout file is called '{name}'");
            yield break;
        }

        yield return null;
        yield return UntilReady($"'{name}' doesn't come");
    }

    private IEnumerator UntilReady(string otherwise)
    {
        double end = world.Clock.RealTime + PatienceSeconds;
        yield return Wait.Until(() => IsReady || world.Clock.RealTime > end);
        if (!IsReady)
        {
            faults.Add(otherwise);
        }
    }

    /// <summary>A class, or the address of a component that has none.</summary>
    private static object? Find(string name) => PageNames.FindClass(name) ?? (object?)PageNames.FindComponent(name);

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
                Module.PanelStack.UIManager.Instance.PushPanel(panel.Name);
                break;
            case Type page when FunctionOf(page) is { } function:
                OpenFunction(function, values);
                break;
            case Type page when page.GetCustomAttribute<CustomGComponentAttribute>() is { } mark:
                OpenComponent(mark.ComponentUrl, values);
                break;
            case string address:
                OpenComponent(address, values);
                break;
            default:
                throw new ArgumentException($"{found} is no scene, page, panel or menu");
        }
    }

    /// <summary>As its callers do: by its "Build", else by adding a new one.</summary>
    private static void OpenScene(Type type, PageValues values)
    {
        MethodInfo? build = type.GetMethods(BindingFlags.Public | BindingFlags.Static)
            .FirstOrDefault(method => method.Name is "Build" or "BuildAsync" or "Open");
        if (build is not null)
        {
            build.Invoke(null, values.For(build));
        }
        else
        {
            EngineMessageManager.Instance.OpenScene((BaseKeltoScene)values.Make(type), AddScentType.Overlay);
        }
    }

    private static void OpenFunction(Type type, PageValues values) => EngineMessageManager.Instance.OpenScene(
        type.IsSubclassOf(typeof(BaseModelFunction)) ? new BodyScene(values.NounOr(PageValues.WholeBody), type, values) : new PageScene(type, values),
        AddScentType.Overlay);

    private static void OpenComponent(string address, PageValues values)
    {
        string[] parts = address["ui://".Length..].Split('/');
        BaseHevoFguiScene.Create(parts[0], parts[1], values.NextNode()).AddExitFunction().Goto(AddScentType.Overlay);
    }

    /// <summary>What makes the page, where that is more than a frame for any component.</summary>
    private static Type? FunctionOf(Type page)
    {
        for (Type? type = page; type is not null; type = type.BaseType)
        {
            if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(GPanel<>))
            {
                Type function = type.GenericTypeArguments[0];
                return function == typeof(BaseHevoFguiFunction) || !function.IsSubclassOf(typeof(BaseFunction)) ? null : function;
            }
        }

        return null;
    }

    /// <summary>By the function that is named like it, else as a panel of the whole program over a model.</summary>
    private IEnumerator OpenPanel(Type type, string name, PageValues values)
    {
        if (PageNames.FindClass(type.Name.Replace("Panel", "") + "Function") is { } function)
        {
            OpenFunction(function, values);
            yield break;
        }

        if (!IsModelShown)
        {
            EngineMessageManager.Instance.OpenScene(new BodyScene(values.NounOr(PageValues.WholeBody), null, values), AddScentType.Overlay);
            yield return null;
            yield return UntilReady($"the body for '{name}' doesn't come");
        }

        UIManager.ShowModule(PageNames.PanelFile(type.Name, name));
    }
}
