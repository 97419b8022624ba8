/*
 * Builds, places and fades a single toast, a rounded box with a text in it. Created makes both,
 * and InitToast, Move and FadeOut rely on them. ToastManager sizes the toast with InitToast, sends
 * it on with Move whenever the stack changes, and lets FadeOut end it after its first arrival.
 * Move and Arrive share the arrived callback, which outlives a move that is cut short.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>One of the toasts that stack.</summary>
public sealed class ToastHandler : Component
{
    private const int MostInLine = 20;
    private const int LetterWidth = 15;
    private const int LineHeight = 30;
    private const float MoveSeconds = 0.5f;

    private CanvasBox image = null!;
    private CanvasText text = null!;
    private bool isHide;
    private Action? arrived;

    public float fadeTime { get; set; } = 2;

    public string Text => text.Text;

    /// <summary>Makes room for the text: lines of at most 20 letters.</summary>
    public void InitToast(string str)
    {
        text.Text = str;
        // 20 letters give 400 by 70; 25 letters keep the width and add 25 / 20 = 1 line, so 400 by
        // 100.
        image.Rect.SetSize(new Vector2(
            (LetterWidth * Math.Min(str.Length, MostInLine)) + 100,
            (str.Length <= MostInLine ? 0 : LineHeight * (str.Length / MostInLine)) + 70));
    }

    /// <summary>Goes to a place counted in own heights from the middle.</summary>
    public void Move(int targetPos, Action? callback)
    {
        Vector3 to = Place.LocalPosition with { Y = targetPos * image.Rect.Height };
        arrived = callback ?? arrived; // also when it is sent on before it is there
        // Only tweens on Place are named here; FadeOut runs on text and image, so a toast can be
        // pushed up while it fades.
        Tween.Kill(Place);
        Tween.MoveLocal(Place, to, MoveSeconds).Then(Arrive);
    }

    /// <summary>Fades, tells, and is gone.</summary>
    public void FadeOut(Action? callback)
    {
        Tween.Number(text, () => text.Shine, 0, fadeTime, value => text.Shine = value);
        // The ending hangs on one of the two equally long fades, so it runs once. The callback
        // comes before Destroy, so ToastManager drops the toast from its list first.
        Tween.Number(image, () => image.Shine, 0, fadeTime, value => image.Shine = value).Then(() =>
        {
            callback?.Invoke();
            Object.Destroy();
        });
    }

    /// <summary>Slides out at the left, or comes back at once.</summary>
    public void HideOrShowThisByRight(float duration, Action? callback)
    {
        float way = image.Rect.Width + 50;
        Vector3 to = Place.LocalPosition + new Vector3(isHide ? way : -way, 0, 0);
        Tween.MoveLocal(Place, to, isHide ? 0 : duration).Then(() => isHide = !isHide);
        callback?.Invoke();
    }

    protected override void Created()
    {
        image = Object.Add<CanvasBox>();
        image.TakesTouches = false;
        image.Look = new BoxLook { Shape = BoxShape.RoundedRectangle, Corners = new Corners(14) };
        CanvasTone.Set(image, "notice", ToneUse.Fill);
        text = new SceneObject("Text", Object).Add<CanvasText>();
        text.TakesTouches = false;
        text.FontSize = LetterWidth;
        text.LineHeight = LineHeight;
        text.Align = text.VerticalAlign = Alignment.Middle;
        text.Rect.Fill();
        text.Rect.SizeDelta = new Vector2(-90, 0);
        CanvasTone.Set(text, "notice-text", ToneUse.Colour);
        PanelGround.Suit(Object);
    }

    private void Arrive()
    {
        // Emptied before the call, so a callback that starts another Move can leave a new one
        // here.
        Action? callback = arrived;
        arrived = null;
        callback?.Invoke();
    }
}
