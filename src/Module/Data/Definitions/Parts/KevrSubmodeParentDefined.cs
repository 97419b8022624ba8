/*
 * Maps a parent name to the part names stored for it as one comma-separated text. GetInstance
 * gives the shared instance, and GetChildModelListByParentName searches its rows.
 */
using System.ComponentModel.DataAnnotations.Schema;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A model that consists of parts.</summary>
public sealed class KevrSubmodeParentDefinition
{
    [Column("parent")]
    public string Parent { get; set; } = "";

    [Column("parent_ch_name")]
    public string ParentChName { get; set; } = "";

    /// <summary>Part names, parted by commas.</summary>
    [Column("model_list")]
    public string ModelList { get; set; } = "";
}

public sealed class KevrSubmodeParentDefined : ListDefined<KevrSubmodeParentDefinition>
{
    protected override string ParsedName => "kevr_submode_parent";

    protected override bool FollowsLanguage => true;

    /// <summary>
    /// With false no load is asked for, so the list may still be empty.
    /// </summary>
    public static KevrSubmodeParentDefined GetInstance(bool isInit = true) =>
        isInit ? Loaded<KevrSubmodeParentDefined>() : World.Current.Single<KevrSubmodeParentDefined>();

    /// <summary>
    /// The first row with exactly this parent counts: "a,b" gives two names. An unknown parent
    /// gives an empty array.
    /// </summary>
    public string[] GetChildModelListByParentName(string parentName) =>
        list.Find(row => row.Parent == parentName)?.ModelList.Split(',') ?? [];
}
