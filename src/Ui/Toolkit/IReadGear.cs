namespace Kelto.Ui.Toolkit;

/// <summary>Something on a page that can be read aloud.</summary>
public interface IReadGear
{
    string? Text { get; set; }

    /// <summary>What it is and what a touch does.</summary>
    string TypeText { get; }

    /// <summary>It is the one being read.</summary>
    bool Select { get; set; }

    string GetText() => $"{Text} {TypeText}";

    void ReadText() => ReadManager.Current.Read(GetText());
}
