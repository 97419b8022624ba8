/*
 * Turns the kind of a layout element into a new object. Make tries the built-in kinds first and
 * then takes the kind as the name of a component in a package, which the shelf builds from its own
 * layout. The shelf's Nesting counts such components inside each other, across all makers that
 * share the shelf.
 */
namespace Kelto.Ui.Toolkit;

/// <summary>Makes the object that a kind names.</summary>
internal sealed class UiPartMaker(UiPackageShelf shelf, UiPackage package)
{
    private const int DeepestNesting = 60;

    /// <summary>True for kinds whose parts stand below them in the same file.</summary>
    public static bool IsInline(LayoutElement element) => element.Kind is
        "component" or "page" or "button" or "label" or "slider" or "progress" or "combo" or "list" or "tree";

    /// <summary>
    /// Takes "panel" too, which IsInline doesn't list, so Make looks for a part of that kind in the
    /// packages.
    /// </summary>
    public static UiComponent MakeComponent(LayoutElement element) => element.Kind switch
    {
        "page" or "component" or "panel" => new UiComponent(),
        "button" => new UiButton(),
        "label" => new UiLabel(),
        "slider" => new UiSlider(),
        "progress" => new UiProgressBar(),
        "combo" => new UiComboBox(),
        "list" => new UiList(),
        "tree" => new UiTree(),
        _ => throw element.Mistake(
            $"a file begins with page, component, button, label, slider, progress, combo, list, tree or like, not '{element.Kind}'"),
    };

    /// <summary>
    /// The arms are tried in order, so a package's component named like a built-in kind isn't
    /// reached by that bare name.
    /// </summary>
    public UiObject Make(LayoutElement element) => element.Kind switch
    {
        "text" => new UiText(),
        "rich" => new UiRichText(),
        "input" => new UiInput(),
        "icon" or "picture" => MakeLoader(element),
        "image" => new UiImage { Url = PictureUrl(element.Word("icon") ?? ""), WidthRule = UiSizing.Fixed },
        "box" or "circle" or "line" or "space" => new UiGraph(),
        "row" or "column" or "wrap" or "grid" or "group" => new UiGroup(),
        "ring" => new UiRing(),
        "clip" => new UiMovieClip(),
        _ when IsInline(element) => MakeComponent(element),
        _ => MakeFromPackage(element),
    };

    public string PictureUrl(string name) =>
        name.Length == 0 || name.StartsWith("ui://", StringComparison.Ordinal) ? name
        : name.Contains('/') ? $"ui://{name}"
        : UiPackage.FindPicture($"ui://{package.Name}/{name}") is not null ? $"ui://{package.Name}/{name}" : $"ui://Icons/{name}";

    public bool IsCare => shelf.IsCare;

    public string? ComponentUrl(string name) => shelf.FindComponent(package, name);

    private UiLoader MakeLoader(LayoutElement element)
    {
        UiLoader loader = shelf.LoaderClass?.Invoke() ?? new UiLoader();
        string url = PictureUrl(element.Word("icon") ?? "");
        // An element without an icon is allowed and gives a loader with an empty address; a named
        // picture must exist.
        if (url.Length > 0 && UiPackage.FindPicture(url) is null)
        {
            throw element.Mistake($"there is no picture '{element.Word("icon")}'");
        }

        loader.Url = url;
        return loader;
    }

    private UiObject MakeFromPackage(LayoutElement element)
    {
        string url = shelf.FindComponent(package, element.Kind)
            ?? throw element.Mistake($"'{element.Kind}' is neither a kind nor a component of {package.Name} or Common");
        // Making a component may lead back here for its parts, so one that contains itself would
        // never end. Level 60 still passes; level 61 is a mistake.
        if (++shelf.Nesting > DeepestNesting)
        {
            shelf.Nesting = 0;
            throw element.Mistake($"'{element.Kind}' contains itself");
        }

        try
        {
            // This overload leaves the shelf's IsCare as it is, so parts of a layout in large
            // print are made large too.
            return UiPackage.Create(url) ?? throw element.Mistake($"'{element.Kind}' can't be made");
        }
        finally
        {
            shelf.Nesting--;
        }
    }
}
