namespace Kelto.Module;

/// <summary>One part and the template that holds it.</summary>
public sealed class KevrTemplateDefinition
{
    public string template_name { get; set; } = "";

    public string model_name { get; set; } = "";
}

/// <summary>Which parts each template holds, and from that which templates a view needs at once.</summary>
public sealed class KevrTemplateDefined : TableDefined
{
    private const string LeftOut = "SJ_kaya_mesh";

    private readonly OrderedDictionary<string, List<KevrTemplateDefinition>> diclist = [];

    protected override string ParsedName => "kevr_template";

    public static KevrTemplateDefined GetInstance() => Loaded<KevrTemplateDefined>();

    public void Initialize(string sencetype) => Load();

    public List<string> GetModelNames(string templateName) =>
        [.. (GetModelsByTemplateName(templateName) ?? []).Select(row => row.model_name)];

    /// <summary>The templates that hold at least one of the parts.</summary>
    public List<string> GetTemplateNamesByModelNames(IEnumerable<string> modelList)
    {
        var wanted = modelList.ToHashSet();
        return [.. diclist.Where(template => template.Value.Exists(row => wanted.Contains(row.model_name))).Select(template => template.Key)];
    }

    public List<KevrTemplateDefinition>? GetModelsByTemplateName(string templateName) => diclist.GetValueOrDefault(templateName);

    /// <summary>
    /// The templates of shown parts, a colon, then those that hold only hidden ones; from part names and display states.
    /// </summary>
    public string GetSecondLoad(IReadOnlyDictionary<string, int>? currentModelData)
    {
        if (currentModelData is null || currentModelData.Count == 0)
        {
            return "";
        }

        List<string> shown = TemplatesOf(currentModelData, state => state is -4 or -3 or -2 or -1 or 1 or 2 or 3);
        List<string> hidden = [.. TemplatesOf(currentModelData, state => state is 0 or 4).Except(shown)];
        string first = string.Join(",", Sorted(shown));
        string later = string.Join(",", Sorted(hidden));
        return first.Length == 0 ? later
            : later.Length == 0 ? first
            : $"{first}:{later}";
    }

    protected override void Load()
    {
        diclist.Clear();
        foreach (KevrTemplateDefinition row in RowsOf<KevrTemplateDefinition>(ParsedName))
        {
            if (!diclist.TryGetValue(row.template_name, out List<KevrTemplateDefinition>? rows))
            {
                diclist[row.template_name] = rows = [];
            }

            rows.Add(row);
        }
    }

    protected override void Empty() => diclist.Clear();

    private List<string> TemplatesOf(IReadOnlyDictionary<string, int> parts, Func<int, bool> isMeant) =>
        GetTemplateNamesByModelNames(parts.Where(part => isMeant(part.Value)).Select(part => part.Key));

    /// <summary>Names of letters and digits come first, the others follow by their last character.</summary>
    private static IEnumerable<string> Sorted(List<string> templates) =>
        templates.Where(name => name.Length > 0 && name != LeftOut)
            .OrderBy(name => name.All(char.IsAsciiLetterOrDigit) ? -1 : name[^1]);
}
