namespace Kelto.Module;

public static class DictionaryExtend
{
    public static void AddDictionary<TKey, TValue>(
        this IDictionary<TKey, TValue> target, IEnumerable<KeyValuePair<TKey, TValue>> source)
    {
        foreach ((TKey key, TValue value) in source)
        {
            target[key] = value;
        }
    }
}

public static class ListExtension
{
    public static void AddItem<T>(this IList<T> list, T item)
    {
        if (!list.Contains(item))
        {
            list.Add(item);
        }
    }
}

public static class ArrayExtend
{
    /// <summary>The index of the first text that holds the value as a part; -1 when none does.</summary>
    public static int IndexOfFromItemIndexOf(this string[] items, string value) =>
        Array.FindIndex(items, item => item.Contains(value));
}

public static class DistinctHelper
{
    public static IEnumerable<T> DistinctBy<T, TKey>(IEnumerable<T> items, Func<T, TKey> keyOf) =>
        Enumerable.DistinctBy(items, keyOf);
}

public static class EnumExtend
{
    /// <summary>The text that an enumeration attaches to a value by <see cref="System.ComponentModel.DescriptionAttribute"/>.</summary>
    public static string GetDescName(this Enum value, Func<string, string>? translate = null)
    {
        string name = value.ToString();
        var description = (System.ComponentModel.DescriptionAttribute?)value.GetType().GetField(name)
            ?.GetCustomAttributes(typeof(System.ComponentModel.DescriptionAttribute), false).FirstOrDefault();
        return description is null ? name : translate?.Invoke(description.Description) ?? description.Description;
    }
}
