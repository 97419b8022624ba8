namespace Kelto.Module;

/// <summary>
/// The information on parts, acupoints, meridians, nerves and sections, as groups that become menus, and small look-ups.
/// </summary>
public interface ResRelationDao
{
    /// <param name="smName">The part; for an acupoint its needle.</param>
    /// <param name="type">"acu", "model" or "gdfc".</param>
    /// <param name="notPonit">"True" leaves out the needling motion.</param>
    List<EntryGroup> QueryRelationBySmName(string smName, string type, string notPonit);

    List<EntryGroup> QueryRelationBySmName(string smName);

    /// <summary>The entries of one part with the description of another.</summary>
    List<EntryGroup> QueryRelationByRelSmName(string smName, string infoSmName);

    List<EntryGroup> QueryRelationBySmName(string smName, string type);

    /// <summary>At most 100 parts whose Chinese name holds a text.</summary>
    List<Dictionary<string, object?>> LikeSubmodel(string keyName);

    List<Dictionary<string, object?>> LikeSubmodelByprefix(string prefix, string keyName);

    /// <summary>Basic and clinical models from the content server; none when it has no list.</summary>
    Task<ModelLibrary?> GetModelLibList();

    List<Dictionary<string, object?>> getSubmodelList(string key);

    void saveErrData(string smName, string reamrk);

    List<Dictionary<string, object?>> getErrorList();

    List<EntryGroup> QueryRelationByJLNo(string nounNo);

    string getGDBZChName(string modelName);

    string getDongAcuGDBZChName(string modelName);

    List<EntryGroup> QueryNevelMenu(string nevelNo);

    List<EntryGroup> QueryKayaMenu(string kayaNo);

    List<Dictionary<string, object?>> getFaultRGBList(string pouMianNo);

    List<EntryGroup> getPouMianMenuList(string? rgbKey);

    string getJinLuoName(string acuMessage);

    List<EntryGroup> QueryInfoMenu(string toString, string info);

    /// <summary>The description of a part.</summary>
    string getModelNote(string smName);

    /// <summary>Gives bookmarks of the older edition today's names and numbers; none for an empty list.</summary>
    List<BookMarkEntity>? Convert3DToCorvalis(List<BookMarkEntity> list);

    List<Dictionary<string, object?>> queryKqpmContent(string smName);

    /// <summary>Adds the installed sports videos of a part that are of one kind.</summary>
    List<InfoEntry> QueryKevrContent(string smName, string menuType, List<InfoEntry> resultList, Dictionary<string, EntryClass> iconList);
}
