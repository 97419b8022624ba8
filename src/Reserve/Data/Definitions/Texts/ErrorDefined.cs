/*
 * Looks up error descriptions by number. GetInstance returns the world's single table and fills it
 * from the archive's text when DefinedManager reports that it is not parsed yet.
 */
using System.Xml;
using Kelto.Engine;

namespace Kelto.Module;

public sealed class ErrorDefinition
{
    public string des { get; set; } = "";

    /// <summary>The error is shown without a sub-title.</summary>
    public bool unShowSub { get; set; }
}

/// <summary>Descriptions of errors by number, from the configuration archive.</summary>
public sealed class ErrorDefined
{
    public const string error = "error";

    private readonly Dictionary<int, ErrorDefinition> _map = [];

    public static ErrorDefined GetInstance()
    {
        ErrorDefined defined = World.Current.Single<ErrorDefined>();
        if (!DefinedManager.IsParsed(error, ".xml"))
        {
            defined.Initialize(DefinedManager.GetText(error, ".xml"));
        }

        return defined;
    }

    public void Initialize(string xml)
    {
        // Emptying first keeps entries of an earlier text from surviving a reload.
        _map.Clear();
        foreach (XmlElement element in XmlTexts.Elements(xml, "//error", error))
        {
            // Of two elements with the same id, the later one wins.
            _map[element.GetAttribute("id").ToInt32()] = new ErrorDefinition
            {
                des = LangDefined.GetText(element.GetAttribute("des")),
                unShowSub = element.GetAttribute("hideSub").ToBool(),
            };
        }
    }

    public string GetDetails(int errorId) => _map.GetValueOrDefault(errorId)?.des ?? "";

    public string GetSubTitle(int protocol, int errorId, out string errorDes)
    {
        ErrorDefinition? known = _map.GetValueOrDefault(errorId);
        errorDes = known?.des ?? "";
        // An unknown error still gets a sub-title, such as "protocol:12 code:7", with an empty
        // description.
        return known is { unShowSub: true } ? "" : $"protocol:{protocol} code:{errorId}";
    }
}
