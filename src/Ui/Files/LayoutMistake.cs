namespace Kelto.Ui;

/// <summary>Something in a layout file that can't be right: says where and what.</summary>
public sealed class LayoutMistake(string file, int line, string element, string what)
    : Exception($"{file}:{line}: {(element.Length > 0 ? $"'{element}': " : "")}{what}")
{
}
