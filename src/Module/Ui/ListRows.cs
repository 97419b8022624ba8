using Kelto.Ui.Toolkit;

namespace Kelto.Module;

internal static class ListRows
{
    /// <summary>Replaces a list's rows by one for each entry.</summary>
    public static void Fill<T>(this UiList list, IEnumerable<T> entries, Action<UiObject, T> render)
    {
        list.RemoveChildrenToPool();
        foreach (T entry in entries)
        {
            render(list.AddItemFromPool()!, entry);
        }
    }
}
