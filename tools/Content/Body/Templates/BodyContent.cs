namespace Kelto.Content.Modelling;

/// <summary>
/// One kind of content that shows the body: tables, and a class that turns their rows into templates. A class that derives
/// from this one is found by itself and becomes a step of the build, which runs when its tables or its code have changed.
/// It stands under Body/Kinds in a file or a folder of its name.
/// </summary>
public abstract class BodyContent
{
    private const string Code = "tools/Content/Body/";

    /// <summary>The tables under content/body that it reads, without ending.</summary>
    public abstract string[] Tables { get; }

    /// <summary>Files and folders of the repository, besides its tables and its own code, after whose change it is made anew.</summary>
    public virtual string[] OtherSources => [];

    private static readonly Type[] types =
        [.. typeof(BodyContent).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(BodyContent)) && !type.IsAbstract).OrderBy(type => type.Name)];

    public static HashSet<string> Kinds { get; } = [.. types.Select(type => type.Name)];

    public static IEnumerable<Step> Steps { get; } = [.. types.Select(type => ((BodyContent)Activator.CreateInstance(type)!).Step)];

    private string Name => GetType().Name;

    private Step Step => new(
        "body " + Name,
        [
            SurfaceStep.Stamp, Code + "Templates", Code + "Areas", Code + "Places", $"{Code}Kinds/{Name}.cs", $"{Code}Kinds/{Name}", "content/body/colours.tsv",
            .. Tables.Select(table => $"content/body/{table}.tsv"), .. OtherSources,
        ],
        (root, target) =>
        {
            BodyTemplate[] templates = [.. Make(BodyKit.Of(root))];
            Parallel.ForEach(templates, template => template.Write(target));
            MadeParts.Write(target, Name, templates);
        });

    public abstract IEnumerable<BodyTemplate> Make(BodyKit body);
}
