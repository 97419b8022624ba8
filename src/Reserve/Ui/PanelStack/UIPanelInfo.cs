/*
 * Holds pairs of panel type and path in a list.
 */
namespace Kelto.Module.PanelStack;

public sealed record UIPanelInfo(string panelType, string path);

public sealed class UIPanelInfoList
{
    public List<UIPanelInfo> panelInfoList { get; set; } = [];
}
