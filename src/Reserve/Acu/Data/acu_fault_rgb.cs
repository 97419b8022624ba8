/*
 * Carries one record as plain settable properties without logic; apart from the whole-number id,
 * each is text that starts empty rather than null.
 */
namespace Kelto.Module;

/// <summary>A coloured area of an acupoint's cross-section.</summary>
public sealed class acu_fault_rgb
{
    public int id { get; set; }

    public string no { get; set; } = "";

    public string name { get; set; } = "";

    public string r { get; set; } = "";

    public string g { get; set; } = "";

    public string b { get; set; } = "";

    public string description { get; set; } = "";

    public string rgb_key { get; set; } = "";
}
