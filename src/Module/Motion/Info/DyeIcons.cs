namespace Kelto.Module;

/// <summary>The icons of a motion's groups of muscles.</summary>
internal static class DyeIcons
{
    /// <summary>The address without "_sel" and ending; a group that has no icon of its own gets that of muscles.</summary>
    public static string Of(int dye) => ServerAddresses.Current.Content + "icon/" + dye switch
    {
        4 => "an_yd",
        5 => "an_xt",
        6 => "an_jk",
        _ => "muscle",
    };
}
