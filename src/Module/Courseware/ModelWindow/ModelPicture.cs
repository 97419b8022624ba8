using System.Drawing;
using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>
/// A picture that stands for a saved view: the page shows the living model instead. A double click lets it fill the
/// screen.
/// </summary>
internal sealed class ModelPicture(ImageElement element, PPTController player)
{
    private const string Prefix = "KELTO_MARK_";

    private ModelWindowScene? scene;
    private int visit; // counts, so that a record that comes late opens nothing

    private string HandlerName => "PPTFULLSCREEN" + element.fileName;

    private RectangleF Window => PageWindow.InScreen(element);

    public static bool IsOne(ImageElement element) => element.fileName.StartsWith(Prefix, StringComparison.Ordinal);

    public void Begin()
    {
        ModelDisplayWindow.Open();
        ModelDisplayWindow.SetWithRect(Window);
        EventController.Instance.douleClickEventQueue.addController(HandlerName, _ => FulModelWindow(), WINDOWS_MODE.IN_MODEL_WIN);
        player.ResetModelWindow += RestModeWindow;
        Guard.Follow(player, Open(++visit));
    }

    public void End()
    {
        visit++;
        EventController.Instance.douleClickEventQueue.removeController(HandlerName, static _ => { });
        player.ResetModelWindow -= RestModeWindow;
        if (player.IsModelFullScreen)
        {
            RestModeWindow();
        }

        ModelDisplayWindow.DisableTouchEvent();
        if (scene is { } shown)
        {
            scene = null;
            SceneManagement.instance.RemoveThen(shown, null);
        }
    }

    /// <summary>The window has another size.</summary>
    public void Place()
    {
        if (scene is not null)
        {
            RestModeWindow();
        }
    }

    public void FulModelWindow()
    {
        if (scene is null || player.IsModelFullScreen)
        {
            return;
        }

        kelto_log.kelto_write_log("双击放大模型窗口");
        scene.Fill(new RectangleF(0, 0, PPTGlobal.SLIDE_WIDTH, PPTGlobal.SLIDE_Height));
        ModelDisplayWindow.resetFullScreen();
        player.ShowFullScreen(true);
    }

    public void RestModeWindow()
    {
        scene?.Fill(Window);
        ModelDisplayWindow.SetWithRect(Window);
        player.ShowFullScreen(false);
    }

    private async Task Open(int now)
    {
        ShotItem? record = await MarkRecords.Find(MarkRecords.IdOf(element.fileName));
        if (record is null || now != visit || player.IsGone)
        {
            return;
        }

        if ((record.MarkerEntity?.KevrNoun ?? SceneManagement.instance.GetNounDBData(record.content)) is not { } row)
        {
            kelto_log.error_log($"{element.fileName} shows an unknown content: {record.content}");
            return;
        }

        scene = new ModelWindowScene(record, row, Window, player.ExitButton);
        SceneManagement.Open(scene, AddScentType.Popup);
    }
}
