using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Words proposed for what is typed, with the typed letters marked.</summary>
[CustomGComponent("SearchPackage(GuanHuai)", "AssociationView")]
[CustomGComponent("SearchPackage", "AssociationView")]
public sealed class AssociationView : UiComponent
{
    private const string Opening = "[color=#07C8FF]";

    public Action<string>? ClickAssociationItem { get; set; }

    public void SearchKeyByBtn(List<string> words, string key)
    {
        var list = (UiList)GetChild("contentList")!;
        list.SetVirtual();
        list.ItemRenderer = (index, row) =>
        {
            string word = words[index];
            string shown = UiPackage.Say(SearchTab.PackageName, word);
            ((UiComponent)row).GetChild("text")!.Text = shown == word ? Mark(word, key) : MarkWhole(shown, key);
            row.OnClick.Set(() => ClickAssociationItem?.Invoke(word));
        };
        list.ItemCount = words.Count;
        list.RefreshVirtualList();
        list.ScrollPane?.ScrollTop();
    }

    /// <summary>Each letter of the key stands out; letters that a mark itself is made of stay as they are.</summary>
    internal static string Mark(string word, string key)
    {
        foreach (char letter in key.Distinct().Where(letter => !Opening.Contains(letter) && !"[/color]".Contains(letter)))
        {
            word = word.Replace($"{letter}", $"{Opening}{letter}[/color]");
        }

        return word;
    }

    /// <summary>Single letters of an alphabet would stand out all over the word.</summary>
    private static string MarkWhole(string word, string key) =>
        word.IndexOf(key, StringComparison.OrdinalIgnoreCase) is >= 0 and var start
            ? $"{word[..start]}{Opening}{word.Substring(start, key.Length)}[/color]{word[(start + key.Length)..]}"
            : word;
}
