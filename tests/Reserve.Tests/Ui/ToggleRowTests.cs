/*
 * Checks a row of toggles that UIToggleManager copies from one hand-made toggle. Fill gives it
 * records and a callback that notes the texts told, so the test sees both which toggle is on and
 * what was reported.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Tests;

public sealed class ToggleRowTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void ARowOfRecordsHasOneOnHoweverOftenItIsTapped()
    {
        UIToggleManager manager = new SceneObject("row").Add<UIToggleManager>();
        manager.toggle = Make();
        // The pattern itself is switched off, so that it doesn't stand among its copies.
        manager.toggle.Object.IsOn = false;
        manager.toggleGroupTrans = manager.Object;
        List<string> told = [];
        Fill("甲", "乙");
        manager.ChangeToggle(0);
        // Switching by code isn't reported; taps are.
        Assert.Empty(told);
        manager.toggles[1].Clicked(new CanvasPointer());
        // The second tap tells "乙" again but doesn't switch it off.
        manager.toggles[1].Clicked(new CanvasPointer());
        Assert.Equal(["乙", "乙"], told);
        Assert.Equal([false, true], manager.toggles.Select(toggle => toggle.isOn));
        Fill("丙");
        Assert.Equal("丙", Assert.Single(manager.toggles).text);
        // The new record has replaced the two old ones, so index 1 is out of range.
        Assert.Throws<ArgumentOutOfRangeException>(() => manager.ChangeToggle(1));

        void Fill(params string[] titles) => manager.CreateUIToggleGroup(
            manager.Object, [.. titles.Select((title, i) => new ToggleDefinition { data = i + 1, title = title })],
            toggle => told.Add(toggle.text));
    }

    private static UIToggle Make(string above = "")
    {
        // The object stays off until its texts and the UIToggle are in place.
        var thing = new SceneObject("toggle") { IsOn = false };
        SceneObject parent = above.Length > 0 ? new SceneObject(above.TrimEnd('/'), thing) : thing;
        foreach (string state in (string[])["On", "Off"])
        {
            new SceneObject("text", new SceneObject(state, parent)).Add<CanvasText>();
        }

        UIToggle toggle = thing.Add<UIToggle>();
        thing.IsOn = true;
        return toggle;
    }
}
