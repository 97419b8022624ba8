/*
 * Builds a canvas drop-down by hand in a 1080 by 1920 window and drives it with raw touch events.
 * The constructor nests button, template, content and item, adds three options and runs two
 * frames; the tests then tap or set the value and read the drop-down's state. The shared chosen
 * list records the indexes that onValueChanged reports, so an empty list means that no change was
 * announced.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Tests;

/// <summary>A drop-down on a panel, used with a finger.</summary>
public sealed class DropdownTests : IDisposable
{
    private readonly World world = new();
    private readonly UIDropdown dropdown;
    private readonly List<int> chosen = [];

    public DropdownTests()
    {
        world.Screen.Resize(1080, 1920);
        var panel = new SceneObject("panel");
        panel.Add<CanvasSurface>();
        panel.Add<CanvasTouches>();
        CanvasRect button = Part("button", panel, new Vector2(400, 100), Vector2.Zero);
        CanvasRect template = Part("template", button.Object, new Vector2(400, 300), new Vector2(0, -200));
        CanvasRect content = Part("content", template.Object, new Vector2(400, 100), new Vector2(0, 100));
        CanvasRect item = Part("item", content.Object, new Vector2(400, 100), Vector2.Zero);
        item.Object.Add<CanvasToggle>();
        CanvasText text = new SceneObject("text", item.Object).Add<CanvasText>();
        dropdown = button.Object.Add<UIDropdown>();
        dropdown.template = template;
        dropdown.alphaFadeSpeed = 0; // it counts real seconds
        template.Object.IsOn = false;
        dropdown.itemText = text;
        dropdown.AddOptions(["骨骼", "肌肉", "神经"]);
        dropdown.onValueChanged.Add(chosen.Add);
        world.Frame.RunMany(2);
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void ATapOpensTheListAndAnotherChooses()
    {
        Tap(dropdown.Object);
        Assert.True(dropdown.isShow);
        // The open list names its rows by index and text, so "Item 1: 肌肉" is the second of the
        // three options and must report 1.
        SceneObject muscles = dropdown.m_Dropdown!.AllBelow<CanvasToggle>().First(item => item.Object.Name == "Item 1: 肌肉").Object;
        Assert.Equal("肌肉", muscles.GetBelow<CanvasText>()!.Text);
        Tap(muscles);
        world.Frame.RunMany(20);
        Assert.Equal([1], chosen);
        Assert.Equal((1, false, null), (dropdown.value, dropdown.isShow, dropdown.m_Dropdown.Alive()));
    }

    [Fact]
    public void ATapBesideTheListClosesIt()
    {
        Tap(dropdown.Object);
        Tap(new Vector2(20, 20));
        Assert.False(dropdown.isShow);
        Assert.Empty(chosen);
    }

    [Fact]
    public void AValueSetByCodeWhileClosedIsOnlyKept()
    {
        // The value changes without a callback here: it reads back as 2 while chosen stays empty.
        dropdown.value = 2;
        Assert.Equal(2, dropdown.value);
        Assert.Empty(chosen);
    }

    private static CanvasRect Part(string name, SceneObject parent, Vector2 size, Vector2 place)
    {
        CanvasRect part = new SceneObject(name, parent).Add<CanvasRect>();
        part.SetSize(size);
        part.AnchoredPosition = place;
        part.Object.Add<CanvasBox>();
        return part;
    }

    private void Tap(SceneObject thing)
    {
        // Corners 0 and 2 lie diagonally opposite, so half their sum is the centre: (340, 910) and
        // (740, 1010) give (540, 960).
        Vector3[] corners = thing.Get<CanvasRect>()!.Corners;
        Tap(new Vector2(corners[0].X + corners[2].X, corners[0].Y + corners[2].Y) / 2);
    }

    private void Tap(Vector2 at)
    {
        // Both steps carry Number 1 and so belong to one finger. The frames after each let the
        // press be handled before the release arrives.
        foreach (InputKind step in (InputKind[])[InputKind.TouchBegan, InputKind.TouchEnded])
        {
            world.Input.Add(new InputEvent(step) { Number = 1, Point = at });
            world.Frame.RunMany(2);
        }
    }
}
