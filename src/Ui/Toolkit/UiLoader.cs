using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Toolkit;

/// <summary>How a loader's picture fits its frame.</summary>
public enum UiFit
{
    /// <summary>Whole, in the middle.</summary>
    Whole,

    /// <summary>Covers the frame; what is too much is cut.</summary>
    Cover,

    /// <summary>Stretched to the frame.</summary>
    Free,

    /// <summary>The picture's own size, in the middle.</summary>
    Own,
}

/// <summary>
/// Shows the picture at an address: an item of a package, or what <see cref="LoadExternal"/> fetches. A class of
/// one's own overrides that and <see cref="FreeExternal"/>, and answers through <see cref="Finish"/> or <see cref="Fail"/>.
/// </summary>
public class UiLoader : UiPictureObject
{
    private string url = "";
    private Texture? texture;
    private Texture? external;
    private Picture? picture;
    private UiFit fit;
    private int shownVersion;

    public string Url
    {
        get => url;
        set
        {
            value ??= "";
            if (url != value)
            {
                url = value;
                Load();
                if (IsOptional)
                {
                    VisibilityChanged();
                }
            }

            KeepForPage(UiTrait.Icon);
        }
    }

    public override string? Icon
    {
        get => url;
        set => Url = value ?? "";
    }

    public UiFit Fit
    {
        get => fit;
        set
        {
            fit = value;
            Invalidate();
        }
    }

    /// <summary>Keeps the place of a picture that hasn't come yet, or can't be had.</summary>
    public Colour Ground
    {
        get;
        set
        {
            field = value;
            Invalidate();
        }
    }

    /// <summary>An engine texture shown as it is; the loader never frees it.</summary>
    public Texture? Texture
    {
        get => texture;
        set
        {
            if (texture != value)
            {
                Release();
                texture = value;
                picture = value is null ? null : new TexturePicture(value);
                shownVersion = value?.Version ?? 0;
                Root?.Watch(this);
                Invalidate();
            }
        }
    }

    public override Picture? Picture => picture;

    /// <summary>The size of the picture itself.</summary>
    public float SourceWidth => picture?.Width ?? 0;

    public float SourceHeight => picture?.Height ?? 0;

    /// <summary>The picture has arrived, or could not be had.</summary>
    public UiEvent OnLoaded => Event("loaded");

    internal override bool IsEmpty => url.Length == 0 && texture is null;

    private protected override SKRect PictureFrame
    {
        get
        {
            if (picture is null || fit == UiFit.Free || picture.Width <= 0 || picture.Height <= 0)
            {
                return new SKRect(0, 0, Width, Height);
            }

            float across = Width / picture.Width;
            float down = Height / picture.Height;
            float scale = fit switch
            {
                UiFit.Whole => Math.Min(across, down),
                UiFit.Cover => Math.Max(across, down),
                _ => 1,
            };
            float width = picture.Width * scale;
            float height = picture.Height * scale;
            return SKRect.Create((Width - width) / 2, (Height - height) / 2, width, height);
        }
    }

    public override void Dispose()
    {
        base.Dispose();
        Release();
    }

    /// <summary>Shows what a camera or a film has drawn since; false once the texture isn't shown any more.</summary>
    internal bool FollowTexture()
    {
        if (texture is null || !IsOnStage)
        {
            return false;
        }

        if (shownVersion != texture.Version)
        {
            shownVersion = texture.Version;
            Invalidate();
        }

        return true;
    }

    protected override void StageEntered()
    {
        base.StageEntered();
        if (texture is not null)
        {
            Root!.Watch(this);
        }
    }

    /// <summary>Fetches a picture from outside the packages; this one reads the program's own resources.</summary>
    protected virtual void LoadExternal()
    {
        if (BuiltIn.Load<Texture>(url) is { } found)
        {
            Finish(found, url);
        }
        else
        {
            Fail(url);
        }
    }

    /// <summary>Called exactly once for each texture given to <see cref="Finish"/>.</summary>
    protected virtual void FreeExternal(Texture loaded)
    {
    }

    /// <summary>The picture for an address has come; for an address that was left meanwhile it is freed at once.</summary>
    protected void Finish(Texture loaded, string forUrl)
    {
        if (IsDisposed || forUrl != url)
        {
            FreeExternal(loaded);
            return;
        }

        Release();
        external = loaded;
        picture = new TexturePicture(loaded);
        Invalidate();
        FireKnown("loaded");
    }

    protected void Fail(string forUrl)
    {
        if (!IsDisposed && forUrl == url)
        {
            FireKnown("loaded");
        }
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (picture is null)
        {
            new BoxLook { Shape = BoxShape.RoundedRectangle, Corners = Corners, Fill = Ground }.Draw(canvas, new SKRect(0, 0, Width, Height));
            return;
        }

        canvas.Save();
        if (fit == UiFit.Cover)
        {
            canvas.ClipRect(new SKRect(0, 0, Width, Height));
        }

        base.Draw(canvas);
        canvas.Restore();
    }

    private void Load()
    {
        Release();
        Invalidate();
        if (url.Length == 0)
        {
            return;
        }

        if (url.StartsWith("ui://", StringComparison.Ordinal))
        {
            picture = UiPackage.FindPicture(url);
            FireKnown("loaded");
        }
        else
        {
            LoadExternal();
        }
    }

    private void Release()
    {
        Texture? old = external;
        external = null;
        texture = null;
        picture = null;
        if (old is not null)
        {
            FreeExternal(old);
        }
    }
}
