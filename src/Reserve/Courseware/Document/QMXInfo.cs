/*
 * Carries one stored courseware file's details, filled either from a JSON node of the server or
 * property by property. Sizes, versions and times stay as the texts received; nothing here parses
 * them.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module.Courseware;

/// <summary>A courseware file that a member keeps on the server.</summary>
public sealed class QMXInfo
{
    /// <summary>
    /// Declared because the other constructor removes the implicit one; texts then start empty and
    /// numbers at 0.
    /// </summary>
    public QMXInfo()
    {
    }

    /// <summary>
    /// The property names serve as the JSON keys, so renaming a property also changes which key is
    /// read.
    /// </summary>
    public QMXInfo(JsonNode node)
    {
        (id, status, deleteStatus) = (node.NumberOf(nameof(id)), node.NumberOf(nameof(status)), node.NumberOf(nameof(deleteStatus)));
        (mbId, name, resource) = (node.TextOf(nameof(mbId)), node.TextOf(nameof(name)), node.TextOf(nameof(resource)));
        (resourceSize, details, version) = (node.TextOf(nameof(resourceSize)), node.TextOf(nameof(details)), node.TextOf(nameof(version)));
        (platform, business, extractCode) = (node.TextOf(nameof(platform)), node.TextOf(nameof(business)), node.TextOf(nameof(extractCode)));
        (addTime, updateTime) = (node.TextOf(nameof(addTime)), node.TextOf(nameof(updateTime)));
    }

    public int id { get; set; }

    /// <summary>The owner.</summary>
    public string mbId { get; set; } = "";

    public string name { get; set; } = "";

    /// <summary>Where it is stored.</summary>
    public string resource { get; set; } = "";

    public string resourceSize { get; set; } = "";

    public string details { get; set; } = "";

    public int status { get; set; }

    public int deleteStatus { get; set; }

    public string version { get; set; } = "";

    public string platform { get; set; } = "";

    public string addTime { get; set; } = "";

    public string updateTime { get; set; } = "";

    /// <summary>The edition that it was made for.</summary>
    public string business { get; set; } = "";

    /// <summary>By which others get it.</summary>
    public string extractCode { get; set; } = "";

    /// <summary>
    /// Not read from the JSON node, so it is false until code sets it.
    /// </summary>
    public bool isPreCreate { get; set; }
}
