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
            ((UiComponent)row).GetChild("text")!.Text = Mark(word, key);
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
}
