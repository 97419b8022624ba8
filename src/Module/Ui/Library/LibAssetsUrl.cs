/*
 * Maps the name of a view class to its address in the component library and tells the toolkit
 * which class to create for it. GetFieldValue looks up an address, and RegisterView uses it to
 * bind a class, once per instance of this type. A new view needs a property here named exactly
 * like its class, and an entry in the table.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The addresses of the component library, and which view classes stand for them.</summary>
public sealed class LibAssetsUrl
{
    /// <summary>
    /// Holds functions instead of strings so that TopBarView is worked out at each lookup; a stored
    /// string would keep the form the window had when the table was built.
    /// </summary>
    private static readonly Dictionary<string, Func<string>> addresses = new()
    {
        [nameof(EmptyPage)] = () => EmptyPage,
        [nameof(MenuListView)] = () => MenuListView,
        [nameof(TopBarView)] = () => TopBarView,
        [nameof(TreeListView)] = () => TreeListView,
        [nameof(AcuPracticeView)] = () => AcuPracticeView,
        [nameof(AcuZhenChooseView)] = () => AcuZhenChooseView,
        [nameof(NormalBtn)] = () => NormalBtn,
        [nameof(NormalCheckBtn)] = () => NormalCheckBtn,
        [nameof(TitleOnImageBtn)] = () => TitleOnImageBtn,
        [nameof(TitleOnImageCheckBtn)] = () => TitleOnImageCheckBtn,
        [nameof(BrushBtn)] = () => BrushBtn,
    };

    public static string EmptyPage => "ui://l9x5xiqml8ih1";

    public static string MenuListView => "ui://l9x5xiqml8ih0";

    /// <summary>
    /// The one address that depends on whether the window lies across.
    /// </summary>
    public static string TopBarView => UIManager.IsHorizontal ? "ui://l9x5xiqmuor0n" : "ui://l9x5xiqmt9kc3";

    public static string TreeListView => "ui://l9x5xiqmuor0d";

    public static string AcuPracticeView => "ui://0roi9m92iql90";

    public static string AcuZhenChooseView => "ui://0roi9m92uor01z";

    public static string NormalBtn => "ui://l9x5xiqmtzdd2";

    public static string NormalCheckBtn => "ui://l9x5xiqmqvtgq";

    public static string TitleOnImageBtn => "ui://l9x5xiqmqvtgr";

    public static string TitleOnImageCheckBtn => "ui://l9x5xiqmqvtgs";

    public static string BrushBtn => "ui://l9x5xiqmqvtgt";

    /// <summary>The views that this one has registered.</summary>
    public List<string> HasRegisterViews { get; } = [];

    /// <summary>
    /// The name is matched exactly, including case; an unknown one throws.
    /// </summary>
    public static string GetFieldValue(string propertyName) => addresses.TryGetValue(propertyName, out Func<string>? address)
        ? address()
        : throw new ArgumentException("Field not found", nameof(propertyName));

    /// <summary>Has the toolkit make this class for the address of the same name.</summary>
    public void RegisterView<T>()
        where T : UiComponent, new()
    {
        string name = typeof(T).Name;
        if (!HasRegisterViews.Contains(name))
        {
            // Looked up before the name is noted, so a class without an address throws and is not
            // recorded as registered.
            UiPackage.SetClass(GetFieldValue(name), () => new T());
            HasRegisterViews.Add(name);
        }
    }
}
