using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>The mode in which a first touch reads a thing aloud and the next one uses it.</summary>
public sealed class ReadManager
{
    private const string Package = "ReadAudio";
    private const int Front = 999;
    private const float Margin = 36;

    private readonly HashSet<IReadGear> known = [];
    private UiComponent? frame;
    private UiButton? readerButton;
    private bool isActive;

    public static ReadManager Current => World.Current.Single<ReadManager>();

    public bool Active
    {
        get => isActive;
        set
        {
            isActive = value;
            known.Clear();
        }
    }

    /// <summary>Says a text; set by who can speak.</summary>
    public Action<string>? Speak { get; set; }

    public IReadGear? lastReader { get; private set; }

    public IReadGear? currentReader { get; private set; }

    /// <summary>A button over all pages that switches the mode; it can be dragged out of the way.</summary>
    public void CreatAudioReaderBtn()
    {
        if (readerButton is not null || UiPackage.Create(Package, "Reader") is not UiButton button)
        {
            return;
        }

        UiRoot root = UiRoot.Current;
        readerButton = button;
        button.Mode = UiButtonMode.Check;
        button.SortingOrder = Front;
        button.SetPosition(root.Width - button.Width - Margin, (root.Height - button.Height) / 2);
        button.IsDraggable = true;
        button.DragBounds = (0, 0, root.Width, root.Height);
        button.OnChanged.Set(() => Active = button.IsSelected);
        root.AddChild(button);
    }

    /// <summary>Puts a frame around what is being read.</summary>
    public void CreateSelectFrame(object? target)
    {
        if (target is not IReadGear || (frame is not { IsDisposed: false } && !MakeFrame()))
        {
            return;
        }

        switch (target)
        {
            case UiComponent component:
                Choose((IReadGear)component);
                component.AddChild(frame!);
                Place(component.Size, Vector2.Zero);
                break;
            case UiText { Parent: { } parent } text:
                parent.AddChildAt(frame!, Math.Max(0, parent.GetChildIndex(text) - 1));
                Place(text.Size, text.Position);
                break;
            case UiText:
                Log.Error("无法选中阅读文本");
                break;
        }
    }

    internal void Read(string text)
    {
        Speak?.Invoke(text);
        Log.Info("发音--" + text);
    }

    /// <summary>True when the touch was used up for reading. A button reads again after it was used, a text doesn't.</summary>
    internal bool Takes(IReadGear gear)
    {
        if (!known.Add(gear))
        {
            if (gear is UiButton)
            {
                known.Remove(gear);
            }

            return false;
        }

        CreateSelectFrame(gear);
        gear.ReadText();
        return true;
    }

    private bool MakeFrame()
    {
        frame = UiPackage.Create(Package, "frame") as UiComponent;
        return frame is not null;
    }

    private void Choose(IReadGear gear)
    {
        if (currentReader is { } before)
        {
            before.Select = false;
            lastReader = before;
        }

        currentReader = gear;
        gear.Select = true;
    }

    private void Place(Vector2 size, Vector2 at)
    {
        frame!.IsTouchable = false;
        frame.SetSize(size.X, size.Y);
        frame.GetChild("n0")?.SetSize(size.X, size.Y);
        frame.SetPosition(at.X, at.Y);
    }
}
