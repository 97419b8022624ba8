using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>One layer menu of a content item, and how far it is open.</summary>
public sealed class KeltoRightMenuDefinition
{
    public int TotalLayer { get; set; }

    /// <summary>Counts from 1; 0 shows no layer.</summary>
    public int NowLayerNo { get; set; }

    public int InitLayerNo { get; set; }

    public int RmId { get; set; }

    public string RmName { get; set; } = "";

    public string IconUrl { get; set; } = "";

    /// <summary>The layers' numbers as texts, in order.</summary>
    public List<string> LayerStrList { get; set; } = [];

    public List<KeltoRightMenuDataDefinition> KeltoRightMenuDataDefinitions { get; set; } = [];
}

/// <summary>The name and icon of a layer menu.</summary>
public sealed class RightMenuInfoDefinition
{
    [Column("rm_id")]
    public int RmId { get; set; }

    [Column("rm_name")]
    public string RmName { get; set; } = "";

    [Column("normal_img")]
    public string NormalImgUrl { get; set; } = "";
}

/// <summary>The parts of one layer of a layer menu.</summary>
public sealed class KeltoRightMenuDataDefinition
{
    private string modelStrList = "";

    [Column("id")]
    public int Id { get; set; }

    [Column("rm_id")]
    public int RmId { get; set; }

    [Column("layer_no")]
    public int LayerNo { get; set; }

    /// <summary>Part names, parted by commas.</summary>
    [Column("model_list")]
    public string ModelStrList
    {
        get => modelStrList;
        set => (modelStrList, ModelNameList) = (value, [.. value.Split(',')]);
    }

    [NotMapped]
    public List<string> ModelNameList { get; set; } = [];

    [Column("rm_name")]
    public string RmName { get; set; } = "";

    /// <summary>The templates that hold the parts.</summary>
    [Column("template_list")]
    public string TemplateStrList { get; set; } = "";
}
