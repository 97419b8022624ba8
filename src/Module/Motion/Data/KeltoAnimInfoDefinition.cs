using System.ComponentModel.DataAnnotations.Schema;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>A motion of a model: its window on the timeline and all that its panel shows.</summary>
public sealed class KeltoAnimInfoDefinition : BaseDefinition
{
    public KeltoAnimInfoDefinition()
    {
    }

    /// <summary>From a row whose members bear the columns' names.</summary>
    public KeltoAnimInfoDefinition(JsonObject row)
    {
        foreach (RowColumn column in RowColumn.Of(typeof(KeltoAnimInfoDefinition)))
        {
            column.Property.SetValue(this, row.TextOf(column.Name));
        }
    }

    /// <summary>Members and the columns that they mirror.</summary>
    public static IReadOnlyDictionary<string, string> filedTableNameDic { get; } =
        RowColumn.Of(typeof(KeltoAnimInfoDefinition)).ToDictionary(column => column.Property.Name, column => column.Name);

    /// <summary>The motion's number, also the number of the content item that opens it.</summary>
    [Column("am_no")]
    public string AmNo { get; set; } = "";

    [Column("am_ch_name")]
    public string AmChName { get; set; } = "";

    /// <summary>The camera while the motion is mirrored.</summary>
    [Column("camera_params_L")]
    public string CameraParamsL { get; set; } = "";

    [Column("camera_params_R")]
    public string CameraParamsR { get; set; } = "";

    [Column("start_time")]
    public string StartTimeStr { get; set; } = "";

    [Column("end_time")]
    public string EndTimeStr { get; set; } = "";

    /// <summary>"y" plays at once.</summary>
    [Column("is_play")]
    public string IsPlay { get; set; } = "";

    [Column("is_loop")]
    public string IsLoop { get; set; } = "";

    [Column("range")]
    public string Range { get; set; } = "";

    /// <summary>The joint that moves.</summary>
    [Column("yundongguanjie")]
    public string YunDongGuanJie { get; set; } = "";

    [Column("description")]
    public string AmDescription { get; set; } = "";

    [Column("arrow_model")]
    public string ArrowModel { get; set; } = "";

    [Column("dye_menu_id_list")]
    public string DyeMenuIdList { get; set; } = "";

    /// <summary>A group of part names for each dye menu, such as "(a,b):(c)".</summary>
    [Column("dye_menu_model_list")]
    public string DyeMenuModelList { get; set; } = "";

    [Column("tpose")]
    public string TposeList { get; set; } = "";

    [Column("track_list")]
    public string TrackList { get; set; } = "";

    [Column("icon_url")]
    public string AmIconUrl { get; set; } = "";

    [Column("is_delete")]
    public string IsDelete { get; set; } = "";

    [Column("update_time")]
    public string UpdateTime { get; set; } = "";

    public string db_versions { get; set; } = "";

    /// <summary>Seconds; 0 when the row names none.</summary>
    public float StartTime => StartTimeStr.ToFloat();

    public float EndTime => EndTimeStr.ToFloat();

    /// <summary>None when the row names no template.</summary>
    public List<string>? TposeNameList => Names(TposeList);

    public List<string>? TrackNameList => Names(TrackList);

    /// <summary>Set by the view that shows the motion.</summary>
    [NotMapped]
    public bool IsMirror { get; set; }

    [NotMapped]
    public kevr_noun? AnimNoun { get; set; }

    [NotMapped]
    public List<KeltoRightMenuDefinition>? KeltoRightMenuDefinitions { get; set; }

    [NotMapped]
    public List<KeltoAnimDyeMenuDefinition>? KeltoAnimDyeMenuDefinitions { get; set; }

    [NotMapped]
    public List<KeltoAnimDyRangeDefinition>? KeltoAnimDyRangeDefinitions { get; set; }

    internal KeltoAnimInfoDefinition Copy() => (KeltoAnimInfoDefinition)MemberwiseClone();

    private static List<string>? Names(string text) => string.IsNullOrWhiteSpace(text) ? null : [.. text.Split(',')];
}
