namespace Kelto.Module;

public static class DictionaryExtension
{
    /// <summary>Adds the entry or replaces the value of a key that is there.</summary>
    public static void AddValue<TKey, TValue>(this IDictionary<TKey, TValue> map, TKey key, TValue value) =>
        map[key] = value;

    /// <summary>The key's value, or the type's default when it is missing.</summary>
    public static TValue? GetValue<TKey, TValue>(this IDictionary<TKey, TValue> map, TKey key) =>
        map.TryGetValue(key, out TValue? value) ? value : default;
}
