/*
 * Tests UIToggle by itself and within a UIToggleGroup. Make builds the objects by hand: a child On
 * and a child Off, each with a text, optionally one level deeper, and the toggle shows one of them
 * according to its state.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Tests;

/// <summary>Switches on panels, alone, in a group and in a row made from records.</summary>
public sealed class ToggleTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void ASwitchShowsItsStateAndCaptionInTwoObjects()
    {
        UIToggle toggle = Make("Bg/");
        toggle.text = "骨骼";
        // The caption goes into both children, so alsoOff is needed to find the one that is
        // switched off.
        Assert.Equal(["骨骼", "骨骼"], toggle.Object.AllBelow<CanvasText>(alsoOff: true).Select(text => text.Text));
        toggle.isOn = true;
        Assert.Equal((true, false), (toggle.On!.IsOn, toggle.Off!.IsOn));
        // Without notice the state still changes and the shown child with it.
        toggle.SetIsOnWithoutNotify(false);
        Assert.Equal((false, true), (toggle.isOn, toggle.On.IsOn));
    }

    [Fact]
    public void AGroupKeepsOneSwitchOn()
    {
        UIToggleGroup group = new SceneObject("group").Add<UIToggleGroup>();
        UIToggle[] toggles = [Make(), Make(), Make()];
        foreach (UIToggle toggle in toggles)
        {
            toggle.group = group;
        }

        toggles[1].isOn = true;
        List<bool> told = [];
        toggles[1].onValueChangedbyBool.Add(told.Add);
        // Nothing else in the group is on, so the switch stays on, and its listener is told true,
        // not false.
        toggles[1].isOn = false;
        Assert.Equal([true], told);
        toggles[2].isOn = true;
        Assert.Equal([toggles[2]], group.ActiveToggles());
        // A toggle that never joined the group is refused.
        Assert.Throws<ArgumentException>(() => group.NotifyToggleOn(Make(), true));
    }

    private static UIToggle Make(string above = "")
    {
        // The object stays off until its children and the toggle are in place, so the toggle first
        // wakes with everything it looks for.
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
