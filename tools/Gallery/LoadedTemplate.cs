using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Gallery;

/// <summary>Makes an installed template for those who have nothing else to do meanwhile.</summary>
public static class LoadedTemplate
{
    public static SceneObject Make(World world, string key)
    {
        AssetLoad load = Catalogue.Current.Create(key);
        while (!load.IsDone)
        {
            world.Frame.Run(0.001f);
            Thread.Sleep(1);
        }

        return load.Instance?.Get<TemplateData>()?.Object ?? throw new InvalidOperationException(load.Error);
    }
}
