/*
 * Shows the courses of one subject in a virtual list that a ServerList fills.
 * ConstructFromResource only settles how a cell is drawn; nothing is asked until InstanceRequest
 * brings the subject, which RequestData then puts into the query. A record becomes a WkItem when
 * its cell is rendered, and a tap on the cell opens that course.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The courses of one subject, page by page.</summary>
[CustomGComponent("WkPackage", "WkListView")]
[CustomGComponent("WkPackage", "WkListViewV")]
public sealed class WkListView : CustomGComponent
{
    private const int PageSize = 20;

    [BindingPath]
    private readonly GDataList List = null!;

    [BindingPath]
    private readonly FailedNotice _failed = null!;

    [BindingPath]
    private readonly UiObject _nullDataTip = null!;

    /// <summary>
    /// Null until the first InstanceRequest, which is how a repeated call is recognised.
    /// </summary>
    private ServerList? rows;
    private string subject = "";

    /// <summary>The first call asks for the subject's courses; later ones do nothing.</summary>
    public void InstanceRequest(string tabName)
    {
        if (rows is null)
        {
            // Has to be set before Load, because RequestData reads it for the query.
            subject = tabName;
            rows = new ServerList(List, RequestData) { PageSize = PageSize, Failed = _failed, Nothing = isEmpty => _nullDataTip.IsVisible = isEmpty };
            rows.Load();
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        List.SetVirtual();
        List.OnItemRenderer = (_, record, cell) =>
        {
            var course = new WkItem((JsonObject)record!);
            CourseCell.Show(cell, course);
            cell.OpensOnTap(() => WkDetailScene.Build(course.id));
        };
    }

    private void RequestData(int page, Action<string> done, Action<string> failed) => HttpTool.HttpGetWithHeaderToken(
        $"{NewNetInterface.Tarvonic.WKList}?page={page}&limit={PageSize}&business={NetInterface.business}&wkType={Uri.EscapeDataString(subject)}",
        done, failed);
}
