namespace Kelto.Engine;

/// <summary>The 32 layers by which cameras and rays choose objects.</summary>
public static class Layers
{
    private static readonly string[] names =
    [
        "Default", "Ignore Raycast", "IgnoreRender", "Surface", "Content", "Guide", "UI", "SystemAlert", "Model",
        "ModelViewOne", "ModelViewTwo", "ModelViewThree", "LittleMap", "Ult", "Login", "acuqiu",
    ];

    public const int All = -1;

    /// <summary>The number of a layer; -1 for an unknown name.</summary>
    public static int Number(string name) => Array.IndexOf(names, name);

    public static string Name(int layer) => layer >= 0 && layer < names.Length ? names[layer] : "";

    /// <summary>One bit per named layer; unknown names add nothing.</summary>
    public static int Mask(params ReadOnlySpan<string> layers)
    {
        int mask = 0;
        foreach (string name in layers)
        {
            int layer = Number(name);
            mask |= layer < 0 ? 0 : 1 << layer;
        }

        return mask;
    }
}
