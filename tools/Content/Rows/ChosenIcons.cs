namespace Kelto.Content;

/// <summary>Draws the icons of the content server a second time, in blue, for menus that are chosen.</summary>
public static class ChosenIcons
{
    private const string Ink = "#333333";
    private const string Blue = "#0094E5";

    public static void Build(string root, string target)
    {
        string to = Path.Combine(target, "served/icon");
        Directory.CreateDirectory(to);
        foreach (string icon in Directory.GetFiles(Path.Combine(root, "content/server/files/icon"), "*.svg"))
        {
            string drawing = File.ReadAllText(icon).Replace(Ink, Blue);
            File.WriteAllText(Path.Combine(to, Path.GetFileNameWithoutExtension(icon) + "_select.svg"), drawing);
        }
    }
}
