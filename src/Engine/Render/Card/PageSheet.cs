/*
 * Keeps a page painter's output in a card texture and repaints only the damaged area. Update
 * resizes if needed, paints through a Skia surface and tells whether anything was painted. With a
 * card context the surface draws straight into the kept texture; without one it lies in memory and
 * HandOver uploads the damaged part.
 */
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Kelto.Engine;

/// <summary>
/// The kept picture of one page painter. A graphics card paints it itself; where there is none the processor
/// does, which is faster there, and only what has changed is handed over.
/// </summary>
internal sealed class PageSheet(GL gl, GRContext? card) : IDisposable
{
    private KeptPicture? kept;
    private SKSurface? surface;

    /// <summary>
    /// Zero before the first Update. A resize makes another texture, so read this again after each
    /// Update.
    /// </summary>
    public uint Texture => kept?.Texture ?? 0;

    /// <summary>Paints what has changed; true when anything had.</summary>
    public bool Update(IPagePainter painter, int width, int height)
    {
        SKRectI damage = painter.Damage;
        if (kept is null || kept.Width != width || kept.Height != height)
        {
            Resize(width, height);
            // A new picture holds nothing yet, so all of it must be painted.
            damage = new SKRectI(0, 0, width, height);
        }

        // Keeps the area within the sheet, since HandOver turns it into a memory address.
        damage = SKRectI.Intersect(damage, new SKRectI(0, 0, width, height));
        if (damage.IsEmpty)
        {
            return false;
        }

        SKCanvas canvas = surface!.Canvas;
        canvas.Save();
        canvas.ClipRect(damage);
        canvas.Clear();
        Guard.Run("pages", () => painter.Paint(canvas));
        // Drops every saved state, also those that the painter left open, so the clip does not
        // reach into the next call.
        canvas.RestoreToCount(1);
        surface.Flush();
        if (card is null)
        {
            HandOver(damage);
        }

        return true;
    }

    public void Dispose()
    {
        // The surface may draw into the kept texture, so it goes first.
        surface?.Dispose();
        kept?.Dispose();
    }

    private void Resize(int width, int height)
    {
        Dispose();
        kept = new KeptPicture(gl, width, height);
        if (card is null)
        {
            surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
            return;
        }

        // Making the kept picture changed GL bindings behind Skia's back, so Skia must forget the
        // state it remembers.
        card.ResetContext();
        using var texture = new GRBackendTexture(
            width, height, false, new GRGlTextureInfo((uint)TextureTarget.Texture2D, kept.Texture, (uint)InternalFormat.Rgba8));
        surface = SKSurface.Create(card, texture, GRSurfaceOrigin.TopLeft, SKColorType.Rgba8888);
    }

    private void HandOver(SKRectI damage)
    {
        using SKPixmap pixels = surface!.PeekPixels();
        gl.BindTexture(TextureTarget.Texture2D, kept!.Texture);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, kept.Width);
        // In a sheet 100 wide, damage from left 10 and top 2 starts at (200 + 10) * 4 = 840 bytes.
        // The row length set above then skips the rest of each row.
        nint from = pixels.GetPixels() + (((damage.Top * kept.Width) + damage.Left) * 4);
        unsafe
        {
            gl.TexSubImage2D(
                TextureTarget.Texture2D, 0, damage.Left, damage.Top, (uint)damage.Width, (uint)damage.Height,
                PixelFormat.Rgba, PixelType.UnsignedByte, (void*)from);
        }

        // Back to the default, or later uploads would step by this sheet's width.
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
    }
}
