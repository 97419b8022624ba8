namespace Kelto.Module;

/// <summary>How a list with two levels is shown; the number is its select button's page.</summary>
public enum MuiltStyle
{
    /// <summary>One group: the select button opens and closes its items.</summary>
    SINGLE,

    /// <summary>Several groups: the select button opens them, a group opens its items.</summary>
    MULT,

    /// <summary>One group that stays open.</summary>
    SIMPLE,
}
