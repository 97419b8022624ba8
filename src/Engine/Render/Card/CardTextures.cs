/*
 * Finds the card's copy of a Texture, sending the pixels at the first use and again when the
 * version changes. A RenderTexture is looked up among the ids told to SetDrawn, which are not
 * deleted here. Whatever has no picture gets the white one. Ordinary textures are held weakly, so
 * Sweep has to delete the copies of those that were collected or disposed.
 */
using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Kelto.Engine;

/// <summary>The pictures of surfaces on the graphics card, the top row first.</summary>
internal sealed unsafe class CardTextures(GL gl) : IDisposable
{
    private readonly ConditionalWeakTable<Texture, CardTexture> known = [];
    /// <summary>
    /// Holds the ids apart from known, whose entries vanish with their textures and would take the
    /// ids along.
    /// </summary>
    private readonly List<(WeakReference<Texture> Texture, uint Id)> made = [];
    private readonly Dictionary<RenderTexture, uint> drawn = [];
    private readonly Texture white = new(1, 1, [255, 255, 255, 255]);

    private sealed class CardTexture(uint id)
    {
        public uint Id { get; } = id;

        public int Version { get; set; } = -1;
    }

    public void Bind(int unit, Texture? texture)
    {
        // Selected before Find, which may bind a texture to write it and would otherwise disturb
        // another unit.
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(TextureTarget.Texture2D, Find(texture ?? white));
    }

    /// <summary>Tells where a camera's picture lies; 0 when it has gone.</summary>
    public void SetDrawn(RenderTexture texture, uint id)
    {
        if (id == 0)
        {
            drawn.Remove(texture);
        }
        else
        {
            drawn[texture] = id;
        }
    }

    public void Sweep()
    {
        // Runs backwards, so that RemoveAt shifts only entries already looked at.
        for (int i = made.Count - 1; i >= 0; i--)
        {
            if (!made[i].Texture.TryGetTarget(out Texture? texture) || texture.IsDisposed)
            {
                gl.DeleteTexture(made[i].Id);
                made.RemoveAt(i);
                // A disposed texture that still lives must leave known, or Find could return its
                // deleted id. Collected ones leave by themselves.
                if (texture is not null)
                {
                    known.Remove(texture);
                }
            }
        }
    }

    public void Dispose() => made.ForEach(entry => gl.DeleteTexture(entry.Id));

    public uint Find(Texture texture)
    {
        if (texture is RenderTexture target)
        {
            return drawn.TryGetValue(target, out uint id) ? id : Find(white);
        }

        if (texture.Pixels is null)
        {
            return Find(white);
        }

        if (!known.TryGetValue(texture, out CardTexture? card))
        {
            card = new CardTexture(gl.GenTexture());
            known.Add(texture, card);
            made.Add((new WeakReference<Texture>(texture), card.Id));
        }

        if (card.Version != texture.Version)
        {
            Write(card.Id, texture);
            card.Version = texture.Version;
        }

        return card.Id;
    }

    private void Write(uint id, Texture texture)
    {
        gl.BindTexture(TextureTarget.Texture2D, id);
        // Both settings are global to the context. Rows of four-byte pixels lie without gaps, so a
        // 2 by 2 picture needs 16 bytes.
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
        gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
        fixed (byte* from = texture.Pixels)
        {
            gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)texture.Width, (uint)texture.Height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, from);
        }

        TextureWrapMode wrap = texture.Wrap switch
        {
            TextureWrap.Repeat => TextureWrapMode.Repeat,
            TextureWrap.MirrorOnce => TextureWrapMode.MirroredRepeat,
            _ => TextureWrapMode.ClampToEdge,
        };
        Set(TextureParameterName.TextureWrapS, (int)wrap);
        Set(TextureParameterName.TextureWrapT, (int)wrap);
        Set(TextureParameterName.TextureMagFilter, (int)(texture.IsSmooth ? TextureMagFilter.Linear : TextureMagFilter.Nearest));
        Set(TextureParameterName.TextureMinFilter, (int)(texture.IsSmooth ? TextureMinFilter.LinearMipmapLinear : TextureMinFilter.Nearest));
        // The mipmap filter needs the smaller levels too, and only the largest was written above,
        // so they are made anew with each write.
        if (texture.IsSmooth)
        {
            gl.GenerateMipmap(TextureTarget.Texture2D);
        }
    }

    private void Set(TextureParameterName name, int value) => gl.TexParameter(TextureTarget.Texture2D, name, value);
}
