namespace Kelto.Module;

/// <summary>A list of groups and their items.</summary>
public class MultiStyleList
{
    public string defaultName { get; set; } = "";

    public List<MultiStyleListSecondaryData> multiStyleLists { get; set; } = [];

    /// <summary>One group with an entry for each row; none without rows.</summary>
    public static MultiStyleList? OneGroup<T>(string title, List<T>? rows, Func<T, (string Key, string Name)> names)
    {
        if (rows is not { Count: > 0 })
        {
            return null;
        }

        var group = new MultiStyleListSecondaryData { name = "1", ch_name = title };
        group.children =
        [
            .. rows.Select(row => new MultiStyleListSecondaryData { name = names(row).Key, ch_name = names(row).Name, data = row, parent = group }),
        ];
        return new MultiStyleList { defaultName = title, multiStyleLists = [group] };
    }
}
