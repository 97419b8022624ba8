namespace Kelto.Module;

/// <summary>A node of the rehabilitation scenes' right menu.</summary>
public class KFRightMenuRoot(string titleName, object? data, bool isFolder)
{
    public string TitleName { get; set; } = titleName;

    public object? Data { get; set; } = data;

    public bool IsFolder { get; set; } = isFolder;

    public List<KFRightMenuRoot> Children { get; } = [];
}
