/*
 * Runs the menus of the trapped-nerve topic on three levels: nerves, the places of one nerve, and
 * areas on the skin. Begin reads the nerves of the current noun and fills the first menu; a click
 * there goes to SJKY, which holds the level and shows the models. SJKY's owner side and the bar
 * come back through the public methods, ITrappedNerves and host commands. The rows read last stay
 * here, so that numbers from the menus can be turned back into rows.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// Leads through the levels of trapped nerves in the older view: fills the menus, tells the bar below what was chosen, and
/// follows what is chosen there.
/// </summary>
public sealed class SJKYUICtrl : Component, ITrappedNerves
{
    /// <summary>
    /// Rows behind the nerve menu, read once in Begin; ClickRMBtn looks up the clicked number here.
    /// </summary>
    private List<kevr_kaya_nerve> kevr_Kaya_Nerves = [];
    /// <summary>
    /// Places of the nerve last given to FillPlaces. Emptying the menu in ShowKYUI leaves these
    /// rows, so findInfoByName still answers from them.
    /// </summary>
    private List<kevr_kaya_info> kevr_Kaya_Infos = [];
    private CanvasSJKYEntity canvas = null!;
    private SceneObject bar = null!;

    /// <summary>While the topic is open.</summary>
    public static SJKYUICtrl? Instance => ScenePlaced.FindQuietly<SJKYUICtrl>();

    private static SJKYCtrl SJKY => ScenePlaced.Of<SJKYCtrl>();

    /// <summary>
    /// Empty while no noun is chosen; Begin then queries with an empty number instead of failing.
    /// </summary>
    private static string NounNo => PublicData.instance.kevrNoun?.nounNo ?? "";

    /// <summary>Tells what was chosen, as the hex-coded text of its row.</summary>
    internal static void Send(string name, object row) =>
        EngineMessageManager.SendMessageToRN(name, new JsonObject { [name] = Kelto_DirFiles.ToSixteen(JsonHelper.Write(row)) }, "");

    /// <param name="bar">Shows what is known of the chosen nerve or place.</param>
    public void Begin(SceneObject bar)
    {
        this.bar = bar;
        Object.Add<BehindPages>();
        bar.Add<BehindPages>();
        // Gives the bar its way back to this class, through the explicit ITrappedNerves methods
        // below.
        bar.Add<PEWABottomManager>().TrappedNerves = this;
        canvas = Object.Add<CanvasSJKYEntity>();
        canvas.skinImage.Button.OnClick.Set(ShowSkin);
        Object.OnClick("Top/Back", GoBack);
        Object.Find("Top/Name")?.Get<CanvasText>()?.Text = PublicData.instance.kevrNoun?.nounName ?? "";
        // Both lambdas look up Instance at the time of the key press, so they hold no reference to
        // a view that was closed.
        OlderView.Current.TakeBackKeyWhile(nameof(SJKYUICtrl), () => Instance is not null, () => Instance?.GoBack());
        kevr_Kaya_Nerves = ContentRows.Read<kevr_kaya_nerve>("select * from kevr_kaya_nerve where noun_no = ?", NounNo);
        // The first value of each pair is the key that ClickRMBtn receives, the second is the
        // label.
        canvas.sjUI.Fill(kevr_Kaya_Nerves.Select(nerve => (nerve.nevel_no, nerve.ch_name)), ClickRMBtn);
        ShowKYUI(false);
    }

    /// <summary>
    /// The bar is an object of its own, handed in by Begin, so it has to be destroyed along with
    /// this one.
    /// </summary>
    public void Close()
    {
        bar.Destroy();
        Object.Destroy();
    }

    /// <summary>
    /// Has to follow ShowKYUI, which empties the place menu; in the other order the new rows would
    /// vanish from it.
    /// </summary>
    public void FillPlaces(kevr_kaya_nerve nerve)
    {
        kevr_Kaya_Infos = ContentRows.Read<kevr_kaya_info>("select * from kevr_kaya_info where nevel_no = ?", nerve.nevel_no);
        canvas.kyMenu.Fill(kevr_Kaya_Infos.Select(place => (place.kaya_no, place.kay_ch_name)), SJKY.SelectKY);
    }

    public kevr_kaya_info? findInfoByName(string name) => kevr_Kaya_Infos.Find(place => place.kaya_no == name);

    public void ChangeNameColor(string nerve) => canvas.sjUI.Mark(nerve);

    public void ChangeKYNameColor(string place) => canvas.kyMenu.Mark(place);

    public void MarkSkin(bool isShown) => canvas.skinImage.HasSelectedLook = isShown;

    /// <summary>
    /// Flips the skin. The host hears of it only while SJKY.isShowMuscle holds after the flip.
    /// </summary>
    public void ShowSkin()
    {
        SJKY.ShowSkin(!SJKY.isShowSkin);
        if (SJKY.isShowMuscle)
        {
            Tell("showSkin");
        }
    }

    /// <summary>Between the nerves and the places of one.</summary>
    public void ShowKYUI(bool isShown)
    {
        // The nerve menu and the place parts exclude each other. The place menu is emptied in both
        // directions, so places of an earlier nerve don't linger.
        canvas.sjUI.IsShown = !isShown;
        Array.ForEach(canvas.kyUI, part => part.IsOn = isShown);
        canvas.kyMenu.Fill([], SJKY.SelectKY);
        SJKY.ShowConnectMuscle("");
    }

    /// <summary>Between the places and the areas on the skin.</summary>
    public void ShowQYUI(bool isShown)
    {
        // Places and skin also exclude each other; the muscles of a place are cleared whichever
        // way the change goes.
        Array.ForEach(canvas.kyUI, part => part.IsOn = !isShown);
        SJKY.ShowKaYaMuscle("");
        SJKY.ShowSkin(isShown);
    }

    public void BackSJ()
    {
        // Without places there is no level to leave, so a repeated call changes nothing and sends
        // no message.
        if (SJKY.HasPlaces)
        {
            SJKY.ShowKaYaMuscle("");
            SJKY.BackSJ();
            ShowKYUI(false);
            SJKY.ShowSkin(false);
            Tell("backSJ");
        }
    }

    public void BackKY()
    {
        // Acts on the areas level alone. ShowQYUI(false) then brings the place parts back and
        // hides the skin.
        if (SJKY.HasAreas)
        {
            SJKY.BackKY();
            ShowQYUI(false);
            Tell("backKY");
        }
    }

    /// <summary>Home, after a question.</summary>
    public void ClickHome()
    {
        Tell("clickHome");
        PEWABottomManager.Instance?.showConfirm();
    }

    void ITrappedNerves.ShowKAYAModel() => SJKY.ShowKAYAModel();

    void ITrappedNerves.ShowKaYaMuscle(string muscles) => SJKY.ShowKaYaMuscle(muscles);

    void ITrappedNerves.ShowConnectMuscle(string muscles) => SJKY.ShowConnectMuscle(muscles);

    void ITrappedNerves.ShowQY() => SJKY.ShowQY();

    [HostCommand(
        SceneReactMessage.connectMuscle, SceneReactMessage.consoleConnectMuscle, SceneReactMessage.kayaMuscle,
        SceneReactMessage.consoleKaYaMuscle, SceneReactMessage.kayaModel, SceneReactMessage.yingxiangbuwei)]
    private static void Follow(SceneReactMessage command, string names)
    {
        // Host commands can arrive while the topic is closed; they are dropped then.
        if (Instance is null)
        {
            return;
        }

        // The two console commands ignore their names and pass an empty list, which clears what
        // the matching show command brought.
        switch (command)
        {
            case SceneReactMessage.connectMuscle:
                SJKY.ShowConnectMuscle(names);
                break;
            case SceneReactMessage.consoleConnectMuscle:
                SJKY.ShowConnectMuscle("");
                break;
            case SceneReactMessage.kayaMuscle:
                SJKY.ShowKaYaMuscle(names);
                break;
            case SceneReactMessage.consoleKaYaMuscle:
                SJKY.ShowKaYaMuscle("");
                break;
            case SceneReactMessage.kayaModel:
                SJKY.ShowKAYAModel();
                break;
            case SceneReactMessage.yingxiangbuwei:
                SJKY.ShowQY();
                break;
        }
    }

    private static void Tell(string name)
    {
        kelto_log.kelto_write_log(name);
        EngineMessageManager.SendMessageToRn(name);
    }

    private void ClickRMBtn(string number)
    {
        if (kevr_Kaya_Nerves.Find(nerve => nerve.nevel_no == number) is { } chosen)
        {
            // Logging needs a noun with a number; the nerve is shown with or without it.
            if (PublicData.instance.kevrNoun is { nounNo.Length: > 0 } noun)
            {
                ALiLogDefined.Instance.SendALiLog(noun.sceneType, $"{noun.nounName}-右侧菜单-{chosen.ch_name}", noun.nounNo, "");
            }

            SJKY.ShowSJ(chosen);
        }
    }

    /// <summary>One level up. In portrait the bar leads, since it may have a text open.</summary>
    private void GoBack()
    {
        // The order matters: HasPlaces still holds on the areas level, so HasAreas must be asked
        // before falling through to BackSJ.
        if (!SJKY.HasPlaces)
        {
            ClickHome();
        }
        else if (!Object.IsWide())
        {
            PEWABottomManager.Instance?.clickBack();
        }
        else if (SJKY.HasAreas)
        {
            BackKY();
        }
        else
        {
            BackSJ();
        }
    }
}
