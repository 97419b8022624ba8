/*
 * Counts per template name in a dictionary; addTemplate returns the raised count, so a name's
 * first call gives 1.
 */
namespace Kelto.Module;

/// <summary>How often each template was found unused.</summary>
public sealed class TemplateUnload
{
    private readonly Dictionary<string, int> times = [];

    public int addTemplate(string name) => times[name] = times.GetValueOrDefault(name) + 1;

    public void clearTemplate(string name) => times.Remove(name);

    public void clear() => times.Clear();
}
