using System.Collections;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A home that takes the pages of other functions into its tabs.</summary>
public interface IOldFguiHandler
{
    /// <summary>The steps that put a page into a tab, as soon as that exists.</summary>
    IEnumerator Replace(int index, UiComponent page);
}
