/*
 * Shows a picture found by its url. The Url setter looks it up once and keeps the result for
 * Picture; Icon reads and writes the same url, with null turned into an empty one.
 */
namespace Kelto.Ui.Toolkit;

/// <summary>A picture of a package.</summary>
public class UiImage : UiPictureObject
{
    private string url = "";
    private Picture? picture;

    /// <summary>"ui://Package/Picture", or its ids.</summary>
    public string Url
    {
        get => url;
        set
        {
            if (url != value)
            {
                url = value;
                picture = UiPackage.FindPicture(value);
                KeepForPage(UiTrait.Icon);
                Invalidate();
            }
        }
    }

    public override string? Icon
    {
        get => url;
        set => Url = value ?? "";
    }

    public override Picture? Picture => picture;
}
