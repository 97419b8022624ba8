namespace Kelto.Module;

/// <summary>Meridians and their acupoints.</summary>
public interface AcuDao
{
    List<Dictionary<string, object?>> GetAllAcuWithJlNo(string jlNo);

    /// <summary>The meridians of a product, each once.</summary>
    List<Dictionary<string, object?>> GetAllJlList(string jl);

    /// <param name="jlNos">A list such as 'A','B'.</param>
    /// <param name="str">Part of a point's name.</param>
    List<Dictionary<string, object?>> QueryAllAcuWithStr(string jlNos, string str);

    /// <summary>A point's meridian and ball; none for a point without a meridian of its own.</summary>
    Dictionary<string, object?>? getSearchAcuData(string acuName, string nonoNo);

    List<AcuDaoImpl.AcuGroup> searchAcu(string key, string currJM);

    acu_parent? SearchAcuParent(string zhenName, string nounNo);
}
