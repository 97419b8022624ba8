/*
 * Tests the tool bar by tapping its buttons: modes that exclude each other, the clear screen, the
 * tray of rare tools, saving a view, and the cursor that is dragged over the model. Buttons inside
 * the tray need a tap on "tool" first. The last two tests leave the bar and check how HostVoice
 * decodes and splits texts for speech.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

public sealed class ToolBarTests
{
    [Fact]
    public void OneModeAtATimeAndEachCanBeUndone()
    {
        using var body = new OpenBody();
        UiComponent bar = body.Page("3D_L");
        (UiButton split, UiButton cursor) = ((UiButton)bar.GetChild("Split")!, (UiButton)bar.GetChild("Cursor")!);
        body.Tap(split);
        // Both buttons are compared as one pair, since split mode must also lock the cursor.
        Assert.Equal((true, false), (split.IsSelected, cursor.IsEnabled));
        body.Send(FunctionID.LeftMenu, FunctionID.Record, SceneMessageCMD.ExecuteUndoCmd);
        Assert.Equal((false, true), (split.IsSelected, cursor.IsEnabled));
        body.Send(FunctionID.LeftMenu, FunctionID.Record, SceneMessageCMD.ExecuteRedoCmd);
        Assert.Equal((true, false), (split.IsSelected, cursor.IsEnabled));
        // Undo and redo move through the one entry that the tap made and add none of their own.
        Assert.Single(body.Function<RecordFunction>().recordManager[0].TwoWayEventStack);

        body.Tap(bar.GetChild("reset"));
        Assert.Equal((false, true), (split.IsSelected, cursor.IsEnabled));
        // After a reset nothing is left to undo, so the button for it is gone.
        Assert.False(bar.GetChild("Previous")!.IsShown);
    }

    [Fact]
    public void OnlyTheToolsStayOnAClearScreen()
    {
        using var body = new OpenBody();
        UiComponent bar = body.Page("3D_L");
        body.Tap(bar.GetChild("tool"));
        body.Tap(bar.GetChild("simple"));
        UiComponent systems = body.Page("3DRightMenu_V");
        Assert.Equal((false, true), (systems.IsShown, bar.IsShown));
        body.Tap(bar.GetChild("whole"));
        Assert.True(systems.IsShown);
    }

    [Fact]
    public void TheTrayOfRareToolsClosesWithTheNextTouch()
    {
        using var body = new OpenBody();
        UiComponent bar = body.Page("3D_L");
        // One place lies outside the bar and one on it; the tray has to close for both and is
        // opened anew in each round.
        foreach (UiObject? elsewhere in (UiObject?[])[body.Page("3DRightMenu_V").GetChild("content"), bar.GetChild("Rotate")])
        {
            body.Tap(bar.GetChild("tool"));
            Assert.True(bar.GetChild("model")!.IsShown);
            body.Tap(elsewhere);
            Assert.False(bar.GetChild("model")!.IsShown);
        }
    }

    /// <summary>An upright window's view goes to the host with a picture, of which the device keeps the last.</summary>
    [Fact]
    public void ASavedViewLeavesOnePictureAndOneThatFindsNoRoomIsTold()
    {
        using var body = new OpenBody();
        UserSystem.Instance.MemberInfo = new JsonObject { ["mbId"] = 7, ["isYouke"] = "no", ["mbIdentity"] = "1" };
        string folder = Path.Combine(body.World.Folders.Writable, "img");
        // A plain file under the name of the folder makes every attempt to store a picture there
        // fail.
        File.WriteAllText(folder, "stands in the way");
        Save();
        // There may be no dialog yet, and the comparison with true counts that as not told.
        body.Until(() => TipDialog.Instance?.TipToastStr.StartsWith("图片没有保存") == true, "the note");

        File.Delete(folder);
        string older = Path.Combine(folder, "bookmark_202401011200007.png");
        // The folder is gone at this point, so this relies on SafeFile.Write to create it.
        SafeFile.Write(older, []);
        Save();
        // The pattern asks for exactly one picture that is not the older one, so the new one must
        // have come and the old one must have gone.
        body.Until(() => Directory.GetFiles(folder, "*.png") is [var last] && last != older, "the picture");

        void Save()
        {
            body.Tap(body.Page("3D_L").GetChild("tool"));
            body.Tap(body.Page("3D_L").GetChild("save"));
        }
    }

    [Fact]
    public void TheCursorNamesThePartUnderItsAimAndPicksIt()
    {
        using var body = new OpenBody();
        body.World.Settings.Set("CsHelp", 1);
        body.Tap(body.Page("3D_L").GetChild("Cursor"));
        SceneObject handle = body.World.Objects.AllComponents<CursorUIDrag>().Single().Object;
        Vector3 tip = handle.Get<CanvasRect>()!.Corners[1];
        // The finger holds the handle 200 below the aim, so that it does not cover what it points
        // at.
        var grip = new Vector2(tip.X, tip.Y - 200);
        // The way is measured from the aim, not from the finger: on a screen of 900 by 1600 the
        // aim ends at 450, 1120 and the finger 200 below.
        var move = new Vector2(body.World.Screen.Width / 2f, body.World.Screen.Height * 0.7f) - new Vector2(tip.X, tip.Y);
        Touch(InputKind.TouchBegan, grip);
        Touch(InputKind.TouchMoved, grip + (move / 2));
        Touch(InputKind.TouchMoved, grip + move);
        SceneObject label = handle.Find("Name")!;
        string part = body.View.CursorOverModel;
        Assert.True(body.IsShown(part), part);
        Assert.Equal(
            (true, SubmodelDefined.GetInstance().GetDefByName(part)!.sm_ch_name),
            (label.IsOn, label.Find("Text")!.Get<CanvasText>()!.Text));
        Touch(InputKind.TouchEnded, grip + move);
        Assert.False(label.IsOn);
        // Lifting the finger picks the part that was named last.
        Assert.Equal([part], body.View.SelectManager.GetCurrentSelectionInformation()!.SelectionModelNameList);
        // The handle has moved, so its corner must be read again.
        Vector3 aim = handle.Get<CanvasRect>()!.Corners[1];
        Assert.False(TouchOrder.Current.IsOverPage(new Vector2(aim.X, aim.Y))); // what lies under the ring can be tapped

        void Touch(InputKind kind, Vector2 at)
        {
            body.World.Input.Add(new InputEvent(kind) { Number = 1, Point = at });
            // The frames let the event take effect before the next one is added or a result is
            // read.
            body.World.Frame.RunMany(2);
        }
    }

    /// <summary>
    /// Underscores part the units, each a hexadecimal character code: 8089 is 肉 and 61 is a.
    /// </summary>
    [Theory]
    [InlineData("53", "S")]
    [InlineData("8089_61", "肉a")]
    [InlineData("", "")]
    public void SpokenTextsComeAsHexadecimalUnits(string units, string text) => Assert.Equal(text, HostVoice.Read(units));

    [Fact]
    public void ChineseAndEnglishAreSpokenByVoicesOfTheirOwn()
    {
        using var world = new Kelto.Engine.World();
        // Each "#" ends a phrase and stays in its text. Chinese becomes pinyin with tone numbers
        // and keeps its punctuation, English stays as it is, and the voice changes with the
        // language.
        Assert.Equal(
            ["san1 jiao3 ji1 #|cmn-latn-pinyin", "Deltoid#|en", "wai4 zhan3 ，shou3 bi4 。|cmn-latn-pinyin"],
            HostVoice.Phrases("三角肌#Deltoid#外展，手臂。").Select(phrase => $"{phrase.Text}|{phrase.Voice}"));
    }
}
