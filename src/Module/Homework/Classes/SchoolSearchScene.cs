/*
 * Puts up a search page whose bar reports what is typed, while the page itself only logs the text.
 * SchoolSearchFgui sets up the TopSearchBar once its data is bound, then hangs its handlers on the
 * bar and on SchoolSearchFunction. The bar calls AssociateResult after each change of its input
 * and tells the other side of the app when the field gains or loses focus.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

/// <summary>A search for schools that has no list yet; the school picker is the one in use.</summary>
public sealed class SchoolSearchScene() : BaseFguiKeltoScene(nameof(SchoolSearchScene))
{
    public static void Build() => SceneManagement.Open(new SchoolSearchScene(), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new SchoolSearchFunction(this);
}

public sealed class SchoolSearchFunction(BaseKeltoScene scene)
    : PageFunction(scene, ClassPageFunction.Package, "ShoolSearch", FunctionID.SchoolSearchFunction)
{
    /// <summary>
    /// Null until SchoolSearchFgui has bound its data and put its handler here, so a caller has to
    /// allow for null.
    /// </summary>
    public Action<JsonArray>? RefreshShoolList { get; set; }
}

[CustomGComponent(ClassPageFunction.Package, "ShoolSearch")]
public sealed class SchoolSearchFgui : GPanel<SchoolSearchFunction>
{
    [BindingPath]
    private readonly TopSearchBar _topBar = null!;

    public override void DoTopAdapter(float height) => _topBar.DoTopAdapter(height);

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        // Init finds the input and attaches its events, so the bar does not react to typing before
        // this.
        _topBar.Init();
        _topBar.AssociateResult = text => kelto_log.kelto_write_log("搜索 " + text);
        _topBar.OnBackClick.Set(() => SceneManagement.instance.RemoveScene());
        BindingFunction.RefreshShoolList = schools => kelto_log.kelto_write_log($"加载学校列表 {schools.Count}");
    }
}

/// <summary>A bar with a back button and a field to search in.</summary>
[CustomGComponent("_Com001", "TopSearchBar")]
public sealed class TopSearchBar : CustomGComponent
{
    [BindingPath("btn_back")]
    private readonly UiButton _btnBack = null!;

    [BindingPath("searchInput")]
    private readonly UiComponent _searchInput = null!;

    [BindingPath("rightMenu")]
    private readonly UiObject _rightMenu = null!;

    [BindingPath]
    private readonly UiController _showBtn = null!;

    /// <summary>
    /// Null until Init has run; Changed reads it without a check.
    /// </summary>
    private UiInput _input = null!;

    public Action<string>? AssociateResult { get; set; }

    public UiEvent OnBackClick => _btnBack.OnClick;

    /// <summary>
    /// Adds to the height instead of setting it, so it should run once for a bar: two calls with 40
    /// make it 80 taller.
    /// </summary>
    public override void DoTopAdapter(float height) => Height += height;

    public void Init()
    {
        _input = _searchInput.GetChild<UiInput>("input")!;
        _input.OnFocusIn.Add(() =>
        {
            PublicTools.ShowTapTip();
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.OpenEngineSearchInput, "");
        });
        _input.OnFocusOut.Add(() => EngineMessageManager.SendMessageToRn(SceneInnerMessage.EngineSearchInputFocusOut, ""));
        _input.OnChanged.Add(Changed);
        _rightMenu.OnClick.Set(() =>
        {
            // The menu button empties the field. Changed is then called directly, so the button's
            // state and the listener follow without waiting for an event from the input.
            _input.Text = "";
            Changed();
        });
    }

    private void Changed()
    {
        // With "ab" the controller goes to 1 and the listener gets "ab"; once the field is emptied
        // it goes to 0, and the listener is still called, with the empty text.
        string text = _input.Text ?? "";
        _showBtn.SelectedIndex = text.Length > 0 ? 1 : 0;
        AssociateResult?.Invoke(text);
    }
}
