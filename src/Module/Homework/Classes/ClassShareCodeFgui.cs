/*
 * Shows a class's names with a QR code of its whole record, and can read the card back from the
 * screen as a picture. The card owns the texture it drew last and disposes of it when replaced or
 * closed.
 */
using System.Numerics;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

/// <summary>A card with a class's names and its code.</summary>
[CustomGComponent(ClassPageFunction.Package, "ClassShareCode")]
public sealed class ClassShareCodeFgui : CustomGComponent
{
    private static readonly JsonSerializerOptions readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    [BindingPath]
    private readonly UiText _school = null!;

    [BindingPath]
    private readonly UiText _class = null!;

    [BindingPath]
    private readonly UiText _cource = null!;

    [BindingPath]
    private readonly UiLoader _code = null!;

    private Texture? drawn;

    /// <summary>What the code says: the class's record.</summary>
    public string Code { get; private set; } = "";

    public void ShowInfo(JsonObject info)
    {
        _school.Text = info.TextOf("schoolName");
        _class.Text = info.TextOf("className");
        _cource.Text = info.TextOf("courseName");
        Code = info.ToJsonString(readable);
        // Disposed only after the loader has the new texture, so it is not left holding a dead
        // one.
        Texture? before = drawn;
        _code.Texture = drawn = QrCode.Draw(Code);
        before?.Dispose();
    }

    /// <summary>The card as it stands on the screen.</summary>
    public Texture Picture()
    {
        UiRoot root = UiRoot.Current;
        Screen screen = World.Current.Screen;
        var scale = new Vector2(screen.Width / root.Width, screen.Height / root.Height);
        Vector2 from = ToRoot(Vector2.Zero) * scale;
        Vector2 to = ToRoot(Size) * scale;
        // The reader counts from the bottom: on a screen 1920 high, a lower edge at 1500 gives y =
        // 420.
        return ScreenReader.Read((int)from.X, (int)(screen.Height - to.Y), (int)(to.X - from.X), (int)(to.Y - from.Y));
    }

    public override void Dispose()
    {
        base.Dispose();
        drawn?.Dispose();
    }
}
