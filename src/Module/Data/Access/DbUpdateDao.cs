using System.Collections;

namespace Kelto.Module;

/// <summary>Downloads, templates and single facts on parts and content items.</summary>
public interface DbUpdateDao
{
    /// <summary>The older update of two acupuncture tables; run it as a routine.</summary>
    IEnumerator updateDB();

    void clearKevrTemplate(string templateName);

    void insertKevrTemplate(string templateName, List<string> modelNames);

    List<Dictionary<string, object?>> GetNounList();

    /// <summary>Empty for a part without a template.</summary>
    string GetTemplateNameBySmName(string smName);

    DownloadFileInfo? getDownloadFileInformation(string assetName);

    /// <summary>Names without a file on the server are missing: those assets are installed.</summary>
    List<DownloadFileInfo> GetDownloadFileInformations(List<string> assetNames);

    /// <summary>The part's own rotation centre; none when it has none.</summary>
    string? selectModelPosition(string modelName);

    Task updateKevrSubmodel();

    /// <summary>The kind of part: 3 is a muscle, 0 unknown.</summary>
    int GetModelType(string modelName);

    bool IsExistAnimOnKevrNoun(string nounNo);

    List<Dictionary<string, object?>> GetCnAndEnNameByModelName(string modelName);

    List<Dictionary<string, object?>> GetTemptBookmarkById(int id);

    kevr_gupen_animation? GetGuPenAnimByAmNo(string amNo);
}
