using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The settings of the acupuncture model; which of them show depends on the scene they were opened for.</summary>
public sealed class AcuModelSettingScene(string lastSceneType) : BaseFguiKeltoScene("AcuModelSetting")
{
    public static void Build(string lastSceneType, AddScentType addType) =>
        EngineMessageManager.Instance.OpenScene(new AcuModelSettingScene(lastSceneType), addType);

    [ScreenFor("AcuSetting")]
    internal static BaseKeltoScene? Launch()
    {
        SceneManagement.instance.LeaveAllBy(static () => Build("NULL", AddScentType.ExittoNull));
        return null;
    }

    protected override BaseSceneFunction MakePage() => new AcuSettingFunction(this) { lastSceneType = lastSceneType };
}

public sealed class AcuSettingFunction(BaseKeltoScene scene)
    : PageFunction(scene, PortraitPage.FormOf("SceneSetting"), "AcuModelSettingView", FunctionID.SceneSetting)
{
    private const int NoSide = -1;

    public string lastSceneType { get; set; } = "";

    public SceneConfig newConfig { get; private set; } = SceneConfig.Saved();

    /// <summary>1 shows the genital models.</summary>
    public int AcuSZQ { get; set; } = World.Current.Settings.GetInt("AcuSZQ");

    /// <summary>-1 left, 1 right, 0 both sides.</summary>
    public int JLSide { get; set; } = World.Current.Settings.GetInt("JLSide", NoSide);

    /// <summary>Large print has one form for every window.</summary>
    public override void UiInstance(bool isHorizontal)
    {
        if (isHorizontal && PackageName == "SceneSetting")
        {
            ComponentName = "AcuModelSettingViewH";
        }

        base.UiInstance(isHorizontal);
    }

    public Task RequestUserInfo() => newConfig.Load();

    /// <summary>Back to what was saved before.</summary>
    public void Reset()
    {
        newConfig = SceneConfig.Saved();
        AcuSZQ = World.Current.Settings.GetInt("AcuSZQ");
        JLSide = World.Current.Settings.GetInt("JLSide", NoSide);
    }

    public void SaveConfig() => FormWait.Send("settings", newConfig.Save, Keep, SessionEnd.TellAny);

    private void Keep()
    {
        Settings saved = World.Current.Settings;
        bool isSideNew = saved.GetInt("JLSide", NoSide) != JLSide;
        bool isShownNew = saved.GetInt("AcuSZQ") != AcuSZQ;
        saved.Set("AcuSZQ", AcuSZQ);
        saved.Set("JLSide", JLSide);
        BaseKeltoScene? below = SceneManagement.instance.getPreScene();
        if (isSideNew)
        {
            below?.SendMessageInScene(FunctionID.Scene, FunctionID.AcuLeftMenu, SceneMessageCMD.RefeshJLSide, null, false);
        }

        if (isShownNew)
        {
            below?.SendMessageInScene(FunctionID.Scene, FunctionID.AcuLeftMenu, SceneMessageCMD.RefeshSzqState, AcuSZQ.ToString(), false);
        }

        PortraitPage.Leave(this);
        HttpTool.ToastMsg("设置成功!");
    }
}

[CustomGComponent("SceneSetting", "AcuModelSettingView")]
[CustomGComponent("SceneSetting", "AcuModelSettingViewH")]
[CustomGComponent("GuanHuai_SceneSetting", "AcuModelSettingView")]
public sealed class AcuModelSettingFgui : GPanel<AcuSettingFunction>
{
    private static readonly int[] sides = [0, -1, 1];

    [BindingPath]
    private readonly UiComponent colorChoose = null!;

    [BindingPath]
    private readonly UiComponent light = null!;

    [BindingPath]
    private readonly UiComponent chooseViewSZQ = null!;

    [BindingPath]
    private readonly UiComponent chooseViewAcuLay = null!;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        On("back", BindingFunction.GoBack);
        On("reset", () =>
        {
            BindingFunction.Reset();
            InitData();
        });
        On("confirm", BindingFunction.SaveConfig);
        InitData();
        Guard.Follow(this, Load());
    }

    private static void Fill(UiComponent view, string title, string[] options, int chosen, Action<int> choose)
    {
        view.Write("title", title);
        var list = (UiList)view.GetChild("chooseList")!;
        list.ItemRenderer = (index, item) => item.Text = options[index];
        list.ItemCount = options.Length;
        list.SelectedIndex = chosen;
        list.OnClickItem.Set(() => choose(list.SelectedIndex));
    }

    private async Task Load()
    {
        await BindingFunction.RequestUserInfo();
        if (!IsDisposed)
        {
            InitData();
        }
    }

    private void InitData()
    {
        AcuSettingFunction function = BindingFunction;
        var shared = new ColourAndLight(colorChoose, light);
        shared.Join(function.newConfig);
        shared.Show(function.newConfig);
        chooseViewSZQ.IsVisible = KeltoAcuSettingDefined.NeedGenital(function.lastSceneType);
        chooseViewAcuLay.IsVisible = KeltoAcuSettingDefined.NeedJlSide(function.lastSceneType);
        Fill(chooseViewSZQ, "生殖器", ["隐藏", "显示"], function.AcuSZQ, index => function.AcuSZQ = index);
        Fill(
            chooseViewAcuLay, "经络穴位", ["双侧", "左侧", "右侧"],
            Math.Max(Array.IndexOf(sides, function.JLSide), 0), index => function.JLSide = sides[index]);
    }
}
