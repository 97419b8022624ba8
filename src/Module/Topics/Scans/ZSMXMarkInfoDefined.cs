using System.ComponentModel.DataAnnotations.Schema;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A mark on a scanned model, or a group of marks.</summary>
public sealed class zsmx_mark_info
{
    public string name { get; set; } = "";

    public string ch_name { get; set; } = "";

    /// <summary>The place in its group; 0 for a mark without a number.</summary>
    public int sort { get; set; }

    public string en_name { get; set; } = "";

    /// <summary>The group's name; "root" for a group.</summary>
    public string parent_name { get; set; } = "";

    /// <summary>The scanned model's content number; "root" for what all models share.</summary>
    public string nounNo { get; set; } = "";

    public string icon_url { get; set; } = "";

    public string camera_params { get; set; } = "";

    public string description { get; set; } = "";

    [NotMapped]
    public List<zsmx_mark_info> children { get; set; } = [];
}

/// <summary>The marks of a scanned model, read anew at every call.</summary>
public sealed class ZSMXMarkInfoDefined : SingletonBase<ZSMXMarkInfoDefined>
{
    private const string Root = "root";

    public void Initialize()
    {
    }

    /// <summary>The groups, each with its marks in their order.</summary>
    public List<zsmx_mark_info> GetZSBBSubsignByNounNo(string nounNo)
    {
        List<zsmx_mark_info> marks = DBUtils._DBInstance.GetDataByField<zsmx_mark_info>(
            "select * from zsmx_mark_info where nounNo = ? or nounNo = ?", nounNo, Root);
        var groups = new List<zsmx_mark_info>();
        foreach (var members in marks.Where(mark => mark.parent_name != Root).GroupBy(mark => mark.parent_name))
        {
            if (marks.Find(mark => mark.name == members.Key) is not { } group)
            {
                Log.Error("视野填写异常，请检查----" + nounNo);
                continue;
            }

            group.children = [.. members.OrderBy(mark => mark.sort)];
            groups.Add(group);
        }

        return groups;
    }

    public zsmx_mark_info? GetMarkInfoByName(string name) =>
        ContentRows.Read<zsmx_mark_info>("select * from zsmx_mark_info where name = ?", name).LastOrDefault();
}
