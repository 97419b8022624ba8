namespace Kelto.Module;

/// <summary>The tables that the older update brings up to date one by one.</summary>
public class TabList
{
    public const string acu_fault_rgb = "acu_fault_rgb";
    public const string acu_submodel = "acu_submodel";
    public const string kevr_submodel = "kevr_submodel";
}
