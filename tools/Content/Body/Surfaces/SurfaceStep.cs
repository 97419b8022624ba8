namespace Kelto.Content.Modelling;

/// <summary>Makes the surfaces of the body and keeps them, since that takes long and most steps only use them.</summary>
public static class SurfaceStep
{
    public const string Name = "surfaces";

    /// <summary>Stands for all surfaces in the sources of other steps.</summary>
    public const string Stamp = "artifacts/stamps/" + Name;

    public static Step Step { get; } = new(
        Name,
        [
            .. ((string[])["parts", "bones", "organs", "muscles", "muscle-ends", "tubes", "skin", "regions", "patches", "tints", "wholes"])
                .Select(name => $"content/body/{name}.tsv"),
            .. ((string[])["Flesh", "Shapes", "Surfaces"]).Select(folder => "tools/Content/Body/" + folder),
        ],
        (root, _) => SurfaceFile.Write(PathIn(root), BodyBuild.Run(Path.Combine(root, "content/body")).Surfaces.Values));

    public static string PathIn(string root) => Path.Combine(root, "artifacts/body/surfaces");
}
