using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A list of names on a canvas, under a head that folds it away. The chosen one is marked.</summary>
public sealed class NameMenu
{
    private readonly SceneObject panel;

    public NameMenu(SceneObject panel)
    {
        this.panel = panel;
        panel.OnClick("Head", () => Rows.IsOn = !Rows.IsOn);
    }

    public bool IsShown
    {
        get => panel.IsOn;
        set => panel.IsOn = value;
    }

    private SceneObject Rows => panel.Find("Rows")!;

    private UiList List => Rows.Shown<UiList>()!;

    /// <param name="names">What each entry is called, by its key.</param>
    /// <param name="choose">Gets the key of a tapped entry.</param>
    public void Fill(IEnumerable<(string Key, string Name)> names, Action<string> choose)
    {
        List.Empty();
        foreach ((string key, string name) in names)
        {
            var row = (UiButton)List.AddItemFromPool()!;
            (row.Name, row.Text, row.IsSelected) = (key, name, false);
            row.OnClick.Set(() => choose(key));
        }

        Rows.IsOn = true;
        List.ResizeToFit();
        Rows.SetHeight(List.Height);
    }

    /// <summary>None takes the mark away.</summary>
    public void Mark(string? key)
    {
        foreach (UiButton row in List.Children.OfType<UiButton>())
        {
            row.IsSelected = row.Name == key;
        }
    }
}
