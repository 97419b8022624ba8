namespace Kelto.Content;

/// <summary>
/// Draws the icons of the content server a second time, in white, for menus that are chosen: those are deep blue on
/// every ground. The grey of the others is seen on white and on black.
/// </summary>
public static class ChosenIcons
{
    private const string Grey = "#8496A3";
    private const string White = "#FFFFFF";

    public static void Build(string root, string target)
    {
        string to = Path.Combine(target, "served/icon");
        Directory.CreateDirectory(to);
        foreach (string icon in Directory.GetFiles(Path.Combine(root, "content/server/files/icon"), "*.svg"))
        {
            string drawing = File.ReadAllText(icon).Replace(Grey, White);
            File.WriteAllText(Path.Combine(to, Path.GetFileNameWithoutExtension(icon) + "_select.svg"), drawing);
        }
    }
}
