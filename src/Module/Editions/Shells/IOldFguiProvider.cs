using System.Collections;

namespace Kelto.Module;

/// <summary>A function whose page a home takes into one of its tabs.</summary>
public interface IOldFguiProvider
{
    /// <summary>Yields nothing until the page exists, then the page, once.</summary>
    IEnumerator Provide();
}
