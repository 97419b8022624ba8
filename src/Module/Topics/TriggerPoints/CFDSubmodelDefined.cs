namespace Kelto.Module;

/// <summary>A trigger point: a marker on the body, its muscles and where it hurts.</summary>
public sealed class trigger_submodel
{
    public int trigger_id { get; set; }

    public string en_name { get; set; } = "";

    public string ch_name { get; set; } = "";

    /// <summary>Where the pain spreads.</summary>
    public string tenton_quyu { get; set; } = "";

    public string camera_params { get; set; } = "";

    /// <summary>The point's key, also its marker's name.</summary>
    public string trigger_no { get; set; } = "";

    public string noun_no { get; set; } = "";

    /// <summary>Muscles hidden with the point, parted by commas.</summary>
    public string hide_muscle { get; set; } = "";

    /// <summary>Muscles lit with the point, parted by commas.</summary>
    public string height_muscle { get; set; } = "";

    public string icon_url { get; set; } = "";
}

public sealed class CFDSubmodelDefined : KeyedDefined<trigger_submodel>
{
    protected override string ParsedName => "trigger_submodel";

    public static CFDSubmodelDefined GetInstance() => Loaded<CFDSubmodelDefined>();

    /// <summary>In the table's order, whatever the order of the numbers.</summary>
    public List<trigger_submodel> GetTriggerSubmodels(ICollection<string> triggerNoList) =>
        [.. Rows.Where(row => triggerNoList.Contains(row.trigger_no))];

    public trigger_submodel? GetTriggerSubmodel(string triggerNo) => Find(triggerNo);

    protected override string KeyOf(trigger_submodel row) => row.trigger_no;
}
