using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>Texts keep the words that layouts and code give them, and show those of the language.</summary>
public partial class UiObject
{
    /// <summary>The text as it is read.</summary>
    public virtual string? ShownText => Text;

    /// <summary>The package whose file has put the object in its place.</summary>
    internal string PlacedBy { get; set; } = "";

    /// <summary>The language has changed.</summary>
    internal virtual void Retell()
    {
    }

    /// <summary>The nearest package around that has words for a text says it; without any the text stays.</summary>
    private protected string Say(string text)
    {
        if (text.Length == 0 || UiPackage.IsOwnLanguage)
        {
            return text;
        }

        UiPackageShelf shelf = World.Current.Single<UiPackageShelf>();
        string asked = "";
        for (UiObject? at = this; at is not null; at = at.Parent)
        {
            if (at.PlacedBy.Length > 0 && at.PlacedBy != asked && shelf.Say(asked = at.PlacedBy, text) is { } said)
            {
                return said;
            }
        }

        return text;
    }
}
