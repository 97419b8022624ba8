/*
 * Opens a pop-up that offers an update, with its text and its force taken from a JSON record.
 * Check picks the first record, works out whether the update is forced and stores that in the
 * record for Build, which opens the scene. The scene passes both values to its function through
 * MakePage, and the panel copies them from there into its parts when it is bound.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Offers a newer version of the program.</summary>
public sealed class UpdateWindowScene(string description, bool isForced) : BaseFguiKeltoScene("UpdateWindowScene")
{
    protected override bool IsReadable => false;

    /// <summary>Shows the first record, if there is one; only "no" makes it optional.</summary>
    public static void Check(JsonArray? versionInfo)
    {
        if (versionInfo is not { Count: > 0 } || versionInfo[0] is not JsonObject newest)
        {
            return;
        }

        // A record without must_update also counts as forced, since null differs from "no". The
        // comparison is case-sensitive, so "No" forces as well.
        bool isForced = newest["must_update"]?.ToString() != "no";
        newest["forceUpdate"] = isForced;
        if (isForced)
        {
            kelto_log.kelto_write_log("强制更新");
        }

        Build(newest);
    }

    public static void Build(JsonNode update)
    {
        // Without the flag the update is optional, the opposite of Check's default. The value has
        // to be a JSON boolean, as GetValue throws on a string such as "true".
        bool isForced = update["forceUpdate"]?.GetValue<bool>() ?? false;
        var scene = new UpdateWindowScene(update["description"]?.ToString() ?? "", isForced)
        {
            IsNeedHandlePhysicalKeyExit = !isForced,
        };
        SceneManagement.Open(scene, AddScentType.Popup);
    }

    protected override BaseSceneFunction MakePage() =>
        new UpdateWindowFunction(this) { updateDes = description, forceUpdate = isForced };
}

public sealed class UpdateWindowFunction(BaseKeltoScene scene)
    : PageFunction(scene, "TipWindow", "UpdateTip", FunctionID.UpdateWindowFunction)
{
    public string updateDes { get; set; } = "";

    public bool forceUpdate { get; set; }

    protected override bool FillsWindow => true;

    /// <summary>Where this edition's new versions are.</summary>
    public void confirm()
    {
        kelto_log.error_log("跳转应用市场");
        // Unlike cancel, this does not call GotoBack after opening the page.
        CommonWebJump.OpenInBrowser("版本更新", ServerAddresses.Current.WebSite + "h5/keltoApp/index.html");
    }

    public void cancel()
    {
        kelto_log.error_log("取消升级");
        GotoBack();
    }
}

[CustomGComponent("TipWindow", "UpdateTip")]
public sealed class UpdateWindowFgui : GPanel<UpdateWindowFunction>
{
    /// <summary>
    /// Upper limit for the height of the text area, applied in FitCard.
    /// </summary>
    private const float MostWords = 720;

    [BindingPath]
    private readonly UiComponent content = null!;

    [BindingPath("confirm")]
    private readonly UiButton confirmButton = null!;

    [BindingPath("cancel")]
    private readonly UiButton cancelButton = null!;

    [BindingPath]
    private readonly UiController forceCtrl = null!;

    /// <summary>The card's ground, and what stands on it.</summary>
    [BindingPath("n29")]
    private readonly UiObject ground = null!;

    [BindingPath]
    private readonly UiObject card = null!;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        confirmButton.OnClick.Set(BindingFunction.confirm);
        cancelButton.OnClick.Set(BindingFunction.cancel);
        // The text has to be set before FitCard, which measures the title's height.
        content.Text = BindingFunction.updateDes;
        forceCtrl.SelectedIndex = BindingFunction.forceUpdate ? 1 : 0;
        FitCard();
    }

    /// <summary>As high as its words need; a long text scrolls.</summary>
    private void FitCard()
    {
        // A title 300 high gives a content of 300; one of 900 is held at 720.
        content.Height = MathF.Min(content.GetChild("title")!.Height, MostWords);
        ground.Height = card.Height;
        // Centres the ground across the page: with a page 1000 wide and a ground of 600, x is 200.
        ground.SetPosition((Width - ground.Width) / 2, card.Y);
    }
}
