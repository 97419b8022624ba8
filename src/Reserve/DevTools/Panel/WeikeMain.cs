/*
 * Builds its whole page in UiInstance: it adds the package, creates the panel, fills one list with
 * ten titled buttons and sets up a second list that loops through the pictures. Each scroll event
 * then goes through GrowMiddle to PictureRow, which sizes the pictures by their distance from the
 * middle.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// A sample page: a list of buttons, and a row of pictures that goes round and grows towards the middle.
/// </summary>
public sealed class WeikeMain(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseSceneFunction(scene, fid, defaultEventActive)
{
    private const int Order = 20;

    private static readonly string[] pictures = ["ui://Pictures/skull", "ui://Pictures/spine", "ui://Pictures/pelvis"];

    private UiList photos = null!;

    public override void UiInstance(bool isHorizontal)
    {
        UiPackage.Add("fgtest");
        _uiAgent = UiManager.CreateGcomponentAgent(
            this, isHorizontal ? "Package1" : "fgtest", isHorizontal ? "scrollbar" : "imgtest", true, UIDisplayArea.Null, Order, AnchorPoint.Null);
        var mails = (UiList)_uiAgent.TargetPanel.GetChild("mailList")!;
        for (int i = 0; i < 10; i++)
        {
            mails.AddItemFromPool("ui://mbdp5on6btgrh")!.Text = $"title{i}";
        }

        photos = (UiList)_uiAgent.TargetPanel.GetChild("scrollimglist")!;
        // The index picks from the array whose length is the ItemCount set below, so the two have
        // to stay equal.
        photos.ItemRenderer = (index, photo) => photo.Icon = pictures[index];
        photos.SetVirtualAndLoop();
        photos.ItemCount = pictures.Length;
        photos.ScrollPane!.OnScroll.Add(GrowMiddle);
        // Nothing has scrolled yet, so this call gives the pictures their first sizes.
        GrowMiddle();
    }

    private void GrowMiddle() => PictureRow.GrowMiddle(photos, _uiAgent!.TargetPanel);
}
