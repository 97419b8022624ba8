/*
 * Supplies by reflection the arguments and properties that a page, scene or "Build" method needs.
 * Plain words wait in a queue and are used up from the front, while "name=value" words are kept
 * apart for the end. Make chooses a constructor, For finds a value for each parameter, and Fill
 * then sets properties on the new object. The host sets Scene, View and Component before it calls
 * Make, because they take precedence over the words.
 */
using System.Globalization;
using System.Reflection;
using System.Text.Json.Nodes;
using Kelto.Module;

namespace Kelto.Drive;

/// <summary>
/// The words behind the name of a page, in the order in which its constructor or its "Build" takes them. "name=value"
/// sets a property; what no word tells gets a sensible value.
/// </summary>
internal sealed class PageValues
{
    public const string WholeBody = "JCMXST001M";

    /// <summary>
    /// Shared by all the methods here: a word that is taken is gone for later parameters, so one
    /// PageValues serves one opening.
    /// </summary>
    private readonly Queue<string> left;
    private readonly string[][] named;

    public PageValues(string[] words)
    {
        left = new Queue<string>(words.Where(word => !IsNamed(word)));
        // Splits at the first sign only, so "Title=a=b" sets Title to "a=b".
        named = [.. words.Where(IsNamed).Select(word => word.Split('=', 2))];
    }

    public BaseModelView? View { get; set; }

    public BaseKeltoScene? Scene { get; set; }

    /// <summary>The address of the page's component.</summary>
    public string Component { get; set; } = "";

    /// <summary>The next word, as the number of a content.</summary>
    public string NextNoun() => NextOr(WholeBody);

    public string NextOr(string otherwise) => left.TryDequeue(out string? word) ? word : otherwise;

    /// <summary>The same only if there is such a content: else the word means something else.</summary>
    public string NounOr(string otherwise) =>
        left.TryPeek(out string? word) && SceneManagement.instance.GetNounDBData(word) is not null ? left.Dequeue() : otherwise;

    public object Make(Type type)
    {
        // Prefers constructors without a MarkerEntity, then public ones, then the one with the
        // fewest parameters. A public one with two parameters thus wins over a private one with
        // none.
        ConstructorInfo maker = type.GetConstructors(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .OrderBy(each => each.GetParameters().Any(parameter => parameter.ParameterType == typeof(MarkerEntity)))
            .ThenBy(each => !each.IsPublic).ThenBy(each => each.GetParameters().Length).First();
        // The constructor takes its words first; Fill works with what is left.
        object made = maker.Invoke(BindingFlags.DoNotWrapExceptions, null, For(maker), null);
        Fill(made);
        return made;
    }

    /// <summary>
    /// Goes through the parameters from left to right, and each may use up a word, so their order
    /// decides which word goes where.
    /// </summary>
    public object?[] For(MethodBase method) => [.. method.GetParameters().Select(parameter => For(parameter, method.DeclaringType!))];

    private static bool IsNamed(string word) => word.IndexOf('=') is > 0 and int at && word[..at].All(char.IsLetterOrDigit);

    private object? For(ParameterInfo parameter, Type owner)
    {
        Type type = Nullable.GetUnderlyingType(parameter.ParameterType) ?? parameter.ParameterType;
        return type switch
        {
            _ when type.IsInstanceOfType(View) => View,
            _ when type == typeof(List<BaseModelView>) && View is not null => new List<BaseModelView> { View },
            _ when type.IsInstanceOfType(Scene) => Scene,
            _ when type == typeof(string) && Component.Length > 0 && parameter.Name!.StartsWith("package", StringComparison.Ordinal) =>
                Component.Split('/')[^2],
            _ when type == typeof(string) && Component.Length > 0 && parameter.Name!.StartsWith("component", StringComparison.Ordinal) =>
                Component.Split('/')[^1],
            _ when type == typeof(FunctionID) => IdOf(owner),
            _ when type == typeof(List<trigger_submodel>) => CFDSubmodelDefined.GetInstance().GetTriggerSubmodels(["CF001", "CF002", "CF003", "CF004"]),
            _ when type == typeof(AddScentType) => AddScentType.Overlay,
            _ when type == typeof(string) && parameter.Name == "noun" && owner.IsSubclassOf(typeof(BaseFunction)) => WholeBody,
            _ when type == typeof(string) && left.Count == 0 && parameter.Name == "noun" =>
                owner.IsSubclassOf(typeof(RecipeScene)) ? WholeBody : owner.Name,
            _ when left.TryPeek(out string? word) && Read(word, type) is { } value => Taken(value),
            _ when parameter.HasDefaultValue => parameter.DefaultValue,
            _ => Usual(type, parameter.Name!),
        };
    }

    /// <summary>
    /// The word was only peeked at while it was tried; it leaves the queue here, once it has proved
    /// to fit.
    /// </summary>
    private object Taken(object value)
    {
        left.Dequeue();
        return value;
    }

    /// <summary>None when the word means something else.</summary>
    private static object? Read(string word, Type type) => type switch
    {
        _ when type == typeof(string) => word,
        _ when type == typeof(bool) => bool.TryParse(word, out bool truth) ? truth : null,
        _ when type == typeof(DateTime) => DateTime.TryParse(word, CultureInfo.InvariantCulture, out DateTime time) ? time : null,
        _ when type.IsEnum => Enum.TryParse(type, word, true, out object? choice) ? choice : null,
        _ when type.IsPrimitive => double.TryParse(word, CultureInfo.InvariantCulture, out double number)
            ? Convert.ChangeType(number, type, CultureInfo.InvariantCulture) : null,
        _ when type == typeof(kevr_noun) => SceneManagement.instance.GetNounDBData(word) ?? SampleRecords.FindRow(word, type),
        _ when typeof(JsonArray) == type => new JsonArray(word),
        _ when typeof(JsonNode).IsAssignableFrom(type) => SampleRecords.Find(word),
        _ when type.IsAssignableFrom(typeof(List<string>)) && type != typeof(object) => word.Split(',').ToList(),
        _ => SampleRecords.FindRow(word, type) ?? Record(word, type),
    };

    /// <summary>A record that says the word in every text; addresses go where an address belongs.</summary>
    private static object? Record(string word, Type type)
    {
        // Only concrete Kelto classes with a public constructor without parameters can be made up;
        // for others null tells that the word doesn't fit.
        if (type.IsAbstract || type.GetConstructor([]) is null || type.Namespace?.StartsWith("Kelto", StringComparison.Ordinal) != true)
        {
            return null;
        }

        object record = Activator.CreateInstance(type)!;
        bool isAddress = word.Contains("://") || word.StartsWith('/');
        foreach (PropertyInfo text in type.GetProperties().Where(each => each.CanWrite && each.PropertyType == typeof(string)))
        {
            // Sets a property when both sides agree: "/a.png" goes only into names with "url", and
            // "Heart" only into the others.
            if (isAddress == text.Name.Contains("url", StringComparison.OrdinalIgnoreCase))
            {
                text.SetValue(record, word);
            }
        }

        return record;
    }

    /// <summary>
    /// The last resort when neither host, word nor default gives a value. A flag is true only if
    /// its name contains "active". JsonArray stands before JsonNode because it is one, and DateTime
    /// before the value types, which come out zeroed. The last arm may give null.
    /// </summary>
    private static object? Usual(Type type, string name) => type switch
    {
        _ when type == typeof(bool) => name.Contains("active", StringComparison.OrdinalIgnoreCase),
        _ when type == typeof(string) => "",
        _ when type == typeof(PPTRkeyMode) => PPTRkeyMode.CopyPTT,
        _ when type == typeof(DateTime) => DateTime.Now,
        _ when type == typeof(kevr_noun) => SceneManagement.instance.GetNounDBData(WholeBody),
        _ when type == typeof(JsonArray) => new JsonArray(),
        _ when typeof(JsonNode).IsAssignableFrom(type) => new JsonObject(),
        _ when type.IsValueType => Activator.CreateInstance(type),
        _ => Record("", type),
    };

    /// <summary>The number that is named like the function; messages to everybody reach it in any case.</summary>
    private static FunctionID IdOf(Type function)
    {
        // "BaseSceneFunction" becomes "SceneFunction", which the id Scene fits. Of several ids
        // that fit the longest wins, and if none does, the result is All.
        string name = function.Name.StartsWith("Base", StringComparison.Ordinal) ? function.Name["Base".Length..] : function.Name;
        return Enum.GetNames<FunctionID>().Where(id => name.StartsWith(id, StringComparison.Ordinal)).MaxBy(id => id.Length) is { } found
            ? Enum.Parse<FunctionID>(found) : FunctionID.All;
    }

    /// <summary>What a page is given after its construction: its catalogue entry, and the named values.</summary>
    private void Fill(object made)
    {
        if (made is PageFunction page && Component.Length > 0)
        {
            string[] parts = Component.Split('/');
            (page.PackageName, page.ComponentName) = (parts[^2], parts[^1]); // a class may stand for several files
        }

        PropertyInfo[] all = [.. made.GetType().GetProperties().Where(each => each.CanWrite)];
        // The next word goes into "BaseData" or "Data" only if it can be read as that property's
        // type. With no words left the test reads an empty one, and TryDequeue then keeps the
        // property from being set.
        if (all.FirstOrDefault(each => each.Name is "BaseData" or "Data" && Read(left.FirstOrDefault(""), each.PropertyType) is not null)
            is { } data && left.TryDequeue(out string? word))
        {
            data.SetValue(made, Read(word, data.PropertyType));
        }

        // Runs last, so a named value overrides what the constructor or the data word has set, and
        // of two with the same name the later one stays. Names must match in case.
        foreach (string[] pair in named)
        {
            PropertyInfo property = all.FirstOrDefault(each => each.Name == pair[0])
                ?? throw new ArgumentException($"{made.GetType().Name} has no '{pair[0]}' to set");
            property.SetValue(made, Read(pair[1], property.PropertyType));
        }
    }
}
