using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The numbers of the layers.</summary>
public static class LayerId
{
    public static readonly int Default = Layers.Number(LayerName.Default);
    public static readonly int IgnoreRaycast = Layers.Number(LayerName.IgnoreRaycast);
    public static readonly int IgnoreRender = Layers.Number(LayerName.IgnoreRender);
    public static readonly int Surface = Layers.Number(LayerName.Surface);
    public static readonly int Content = Layers.Number(LayerName.Content);
    public static readonly int Guide = Layers.Number(LayerName.Guide);
    public static readonly int UI = Layers.Number(LayerName.UI);
    public static readonly int SystemAlert = Layers.Number(LayerName.SystemAlert);
    public static readonly int Ult = Layers.Number(LayerName.Ult);
    public static readonly int Login = Layers.Number(LayerName.Login);
    public static readonly int ModelViewOne = Layers.Number(LayerName.ModelViewOne);
    public static readonly int ModelViewTwo = Layers.Number(LayerName.ModelViewTwo);
    public static readonly int ModelViewThree = Layers.Number(LayerName.ModelViewThree);
    public static readonly int LittleMap = Layers.Number(LayerName.LittleMap);
}
