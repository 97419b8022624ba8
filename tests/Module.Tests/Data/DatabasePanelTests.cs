/*
 * Breaks the content database in two ways, with a missing table and with an overwritten page, and
 * checks that the shared DBUtils instance reports it on the next read and can read the rows again
 * after its restart. Both tests ask a definition class for rows to provoke the failure. Where the
 * dialog itself matters, Wait runs frames by hand until it has the expected name.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Tests;

public class DatabasePanelTests
{
    [Fact]
    public void The_panel_shows_once_turns_with_the_screen_and_repairs()
    {
        using var content = new ContentCopy("drop table kevr_template");
        Tick.Initialize(new SceneObject("global"));
        _ = World.Current.Single<CanvasWorld>();
        Assert.Empty(KevrTemplateDefined.GetInstance().GetModelNames("GG"));
        _ = KevrTemplateDefined.GetInstance();
        Wait(content, "DbErrorTipDialogPanelV(Clone)");

        UIManager.IsHorizontal = true;
        DBUtils.OnRefreshDbErrorTipUi();
        Wait(content, "DbErrorTipDialogPanelH(Clone)");

        DBUtils._DBInstance.dialogObj!.Find("Total/Confire")!.Get<CanvasButton>()!.OnClick.Call();
        content.World.Frame.RunMany(2);
        Assert.Null(DBUtils._DBInstance.dialogObj);
        Assert.NotEmpty(KevrTemplateDefined.GetInstance().GetModelNames("GG"));
    }

    [Fact]
    public void A_damaged_page_shows_the_panel_and_is_repaired()
    {
        using var content = new ContentCopy();
        _ = World.Current.Single<CanvasWorld>();
        long page = long.Parse(content.Ask("select rootpage from sqlite_master where name = 'kevr_submodel'"));
        int size = int.Parse(content.Ask("pragma page_size"));
        DBUtils._DBInstance.Dispose();
        using (FileStream file = File.OpenWrite(content.Path))
        {
            // SQLite numbers pages from 1, so the root page starts at (page - 1) * size: page 3
            // with 4096-byte pages begins at byte 8192.
            file.Position = (page - 1) * size;
            file.Write(new byte[size]);
        }

        Assert.Empty(SubmodelDefined.GetInstance().GetAllSubModelInfo());
        Assert.NotEqual(0, DBUtils._DBInstance.errorShowNum);

        DBUtils._DBInstance.ReStartBtnClick();
        Assert.NotEmpty(SubmodelDefined.GetInstance().GetAllSubModelInfo());
    }

    private static void Wait(ContentCopy content, string panel)
    {
        // The deadline ends the loop without failing; a panel that never came is reported by the
        // comparison after it, which shows the name found instead.
        DateTime end = DateTime.UtcNow.AddMinutes(2);
        while (DBUtils._DBInstance.dialogObj?.Name != panel && DateTime.UtcNow < end)
        {
            content.World.Frame.Run(1f / 60);
            Thread.Sleep(1);
        }

        content.World.Frame.RunMany(3);
        Assert.Equal(panel, DBUtils._DBInstance.dialogObj?.Name);
    }
}
