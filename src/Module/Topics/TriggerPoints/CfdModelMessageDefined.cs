using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The information menus of a trigger point.</summary>
public sealed class CfdModelMessageDefined
{
    public static CfdModelMessageDefined Instance => World.Current.Single<CfdModelMessageDefined>();

    public List<ModelMenu> getMenuList(string modelName) => ModelMessageDefined.MenusOf(GetSimpleCfdSubmodel(modelName), modelName);

    /// <summary>The web entries of a trigger point, grouped by the names of their classes.</summary>
    public List<EntryGroup> GetSimpleCfdSubmodel(string cfdId)
    {
        IEnumerable<string> ids = WebEntries.IdsOf(cfdId).Select(id => id.Trim()).Where(id => id.Length > 0);
        return EntryGroup.GroupByName(WebEntries.Read([.. ids]));
    }
}
