using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The way to the content database.</summary>
public sealed class DBUtils
{
    public static DBUtils _DBInstance => World.Current.Single<DBUtils>();

    public List<T> GetDataByProperty<T>(string text, params object?[] values)
        where T : new() => [];
}
