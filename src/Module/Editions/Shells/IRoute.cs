using System.Collections;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>A page of a home that can be sent to one of its places.</summary>
public interface IRoute
{
    /// <summary>The steps that show the place that <see cref="RouteDataUtility"/> has written down.</summary>
    IEnumerator AsyncGoto(JsonNode? routeData);
}
