namespace Kelto.Module;

internal static class NameList
{
    /// <summary>Takes the first occurrence of each name out of a list, however long both are.</summary>
    public static void Remove(List<string> from, IReadOnlyCollection<string> names)
    {
        if (from.Count == 0 || names.Count == 0)
        {
            return;
        }

        var left = new Dictionary<string, int>(names.Count);
        foreach (string name in names)
        {
            left[name] = left.GetValueOrDefault(name) + 1;
        }

        from.RemoveAll(name =>
        {
            if (!left.TryGetValue(name, out int count) || count == 0)
            {
                return false;
            }

            left[name] = count - 1;
            return true;
        });
    }
}
