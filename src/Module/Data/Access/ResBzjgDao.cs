namespace Kelto.Module;

/// <summary>Landmarks of bones, the coloured areas that stand for them, and materials of parts.</summary>
public interface ResBzjgDao
{
    /// <summary>Rows of a part and of those that are shown together with it; <paramref name="type"/> is "BZ", "JG" or "XT".</summary>
    List<Dictionary<string, object?>> QueryBzjgBySmNameAndType(string smName, string type);

    /// <summary>None when neither a pick mesh nor both other keys are given.</summary>
    List<KevrBzjg>? queryKevrBzjg(string? pzk, string? smName, string? rgb, string splitType);

    List<KevrBzjg>? queryKevrBzjgsByPzk(string? pzk, string splitType);

    List<ModelMatRelation> GetRelationsByType(string type);

    /// <summary>Never none: nothing found leaves its members empty.</summary>
    KevrRgb queryKevrRgb(string pzkOrRgb, string splitType);

    /// <summary>Pick meshes, parted by commas. With <paramref name="isMuilt"/> the name is a list such as 'A','B'.</summary>
    string querypzkBySmName(string smName, string type, bool isMuilt);

    /// <param name="smNames">A list such as 'A','B'.</param>
    /// <param name="type">The kind of coloured area.</param>
    List<ModelRelationMat> queryReplaceModelMatList(string smNames, string type);

    /// <param name="smNames">A list such as 'A','B'.</param>
    /// <param name="type">The kind of landmark.</param>
    List<ModelRelationMat> queryReplaceModelMatsBysmNames(string smNames, string type);
}
