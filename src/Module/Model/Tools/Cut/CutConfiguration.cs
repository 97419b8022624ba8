using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The tissue that shows where organs are cut.</summary>
public sealed record MatList(bool IsCutting, List<string> ModelName, string Mat_A, string Mat_N);

public sealed record MatData(List<MatList> matList);

/// <summary>Parts that are open sheets: a cut leaves them an edge and no face.</summary>
public sealed record OneSideModel(List<string> modelname);

/// <summary>What the package says of cut faces, read once.</summary>
public sealed class CutConfiguration
{
    public static CutConfiguration Current => World.Current.Single<CutConfiguration>();

    public MatData data { get; } = Read<MatData>("CuttingConfig.json") ?? new MatData([]);

    public OneSideModel sideModel { get; } = Read<OneSideModel>("OneSideModel.json") ?? new OneSideModel([]);

    public bool IsOpen(string part) => sideModel.modelname.Contains(part);

    public MatList? TissueOf(string part) => data.matList.Find(tissue => tissue.ModelName.Contains(part));

    /// <summary>None for a file that is missing or can't be read: its parts then get the usual faces.</summary>
    private static T? Read<T>(string file)
        where T : class
    {
        T? read = null;
        Guard.Run(file, () =>
        {
            string path = World.Current.Folders.InPackage(Path.Combine("Cut", file));
            read = File.Exists(path) ? JsonSerializer.Deserialize<T>(File.ReadAllText(path)) : null;
        });
        return read;
    }
}
