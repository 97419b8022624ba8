using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>Names by which code finds the parts of installed layouts.</summary>
public sealed class LayoutNameTests
{
    /// <summary>Code gets the first child of a name, so a second one is never found: it looks right and does nothing.</summary>
    [Fact]
    public void No_component_has_two_children_of_one_name() => AssertNone(Doubled);

    /// <summary>Whatever a form shows beside a field, its main button stays the only one that the enter key can mean.</summary>
    [Fact]
    public void No_form_leaves_the_enter_key_two_buttons() => AssertNone(static made => made.ResourceUrl?.Contains("Gallery") == true
        ? []
        : States(made).Select(static shown => shown.OfType<UiInput>().Any() ? shown.Where(static part => part.TakesEnterKey) : [])
            .Where(static buttons => buttons.Count() > 1).Select(static buttons => string.Join(", ", buttons.Select(static one => one.Name))).Distinct());

    /// <summary>A panel is found by its class and the form of the window; a layout that the table lacks never opens.</summary>
    [Fact]
    public void Every_panel_opens_in_each_form_that_has_a_layout()
    {
        using var world = new World();
        string panels = world.Folders.InPackage("ui/Panels");
        IEnumerable<string> lost = typeof(BasePanel).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(BasePanel)))
            .SelectMany(type => new[] { type.Name + "H", type.Name + "V" })
            .Where(name => File.Exists(Path.Combine(panels, name + ".ui")) && !UIModuleName.IsHaveField(name));
        Assert.Empty(lost);
    }

    private static void AssertNone(Func<UiObject, IEnumerable<string>> faultsOf)
    {
        using var program = new RunningProgram();
        var faults = new List<string>();
        program.Post(() =>
        {
            string folder = program.World.Folders.InPackage("ui");
            foreach (string file in Directory.EnumerateFiles(folder, "*.ui", SearchOption.AllDirectories))
            {
                string package = Path.GetFileName(Path.GetDirectoryName(file)!);
                if (package != "Panels" && !file.EndsWith(".en.ui", StringComparison.Ordinal))
                {
                    string address = $"ui://{package}/{Path.GetFileNameWithoutExtension(file)}";
                    using UiObject made = UiPackage.Create(address)!;
                    faults.AddRange(faultsOf(made).Select(fault => $"{address}: {fault}"));
                }
            }
        });
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>What can be seen at first, and on each page of each switch.</summary>
    private static IEnumerable<UiObject[]> States(UiObject made)
    {
        yield return [.. Seen(made)];
        UiComponent[] parts = made is UiComponent whole ? [whole, .. PageHands.Parts(whole).OfType<UiComponent>()] : [];
        foreach (UiController by in parts.SelectMany(static part => part.Controllers))
        {
            int before = by.SelectedIndex;
            for (int page = 0; page < by.PageCount; page++)
            {
                by.SetSelectedIndexSilently(page);
                yield return [.. Seen(made)];
            }

            by.SetSelectedIndexSilently(before);
        }
    }

    private static IEnumerable<UiObject> Seen(UiObject at) =>
        !at.IsSeen ? [] : at is UiComponent holder ? holder.Children.SelectMany(Seen).Prepend(at) : [at];

    private static IEnumerable<string> Doubled(UiObject made) => made is UiComponent and not UiList
        ? ((UiComponent)made).Children.Where(child => child.Name.Length > 0).GroupBy(child => child.Name)
            .Where(alike => alike.Count() > 1).Select(alike => alike.Key)
        : [];
}
