using Kelto.Engine;

namespace Kelto.Module.Narvo.Utils;

/// <summary>Finds what a bundle was made for.</summary>
public static class AssetBundleUtil
{
    /// <summary>The template or picture that is called like its file; else the first template. None of another kind.</summary>
    public static async Task<T?> GetMainAsset<T>(Bundle bundle)
        where T : class
    {
        string name = Path.GetFileNameWithoutExtension(bundle.Path);
        if (typeof(T) == typeof(Texture))
        {
            return await bundle.ReadPicture(name + ".png").ConfigureAwait(false) as T;
        }

        string? template = bundle.TemplateNames.Contains(name) ? name : bundle.TemplateNames.FirstOrDefault();
        return template is null ? null : await bundle.Read(template).ConfigureAwait(false) as T;
    }
}
