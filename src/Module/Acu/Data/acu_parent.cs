/*
 * Carries SearchAcuParent's result; the property names equal the column aliases in its statement.
 */
namespace Kelto.Module;

/// <summary>An acupoint with its meridian.</summary>
public sealed class acu_parent
{
    public string acuName { get; set; } = "";

    public string jmName { get; set; } = "";

    public string jmNo { get; set; } = "";

    public string qiuNo { get; set; } = "";
}
