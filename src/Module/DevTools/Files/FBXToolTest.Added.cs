/*
 * Lists the models marked Add in OperaList, one pooled row per model, and keeps the rows in
 * addedRows so that ShowContent can rewrite a row's text later. A row opens the window that places
 * content, copies its entries, or pastes those copied before.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The third step: each new model gets the content in which it is to appear.</summary>
public sealed partial class FBXToolTest
{
    private const string AddModelList_item_url = "ui://vzakpf3ilje4t";

    private readonly Dictionary<FbxToolModelOperaItem, UiComponent> addedRows = [];
    private List<FbxToolNounDefinition> CopyDataList = [];

    private void ListAdded()
    {
        var rows = (UiList)AddModelPanel.GetChild("n21")!;
        rows.RemoveChildrenToPool();
        addedRows.Clear();
        foreach (FbxToolModelOperaItem item in OperaList.Where(item => item.DataOperaType == FbxToolModelOperaType.Add))
        {
            var row = (UiComponent)rows.AddItemFromPool(AddModelList_item_url)!;
            addedRows[item] = row;
            row.Write("t1", item.ModelName);
            row.On("n17", () => OpenWindowsView(item));
            // A new list is taken, so ResetView can clear this model's entries without emptying
            // what was copied.
            row.On("n18", () => CopyDataList = [.. item.NounDefinitionList]);
            row.On("n19", () => Paste(item));
            ShowContent(item);
        }
    }

    /// <summary>Copies of the entries: each model keeps its own states.</summary>
    private void Paste(FbxToolModelOperaItem item)
    {
        if (CopyDataList.Count > 0)
        {
            // AddModelToView changes State in place, so models that shared an entry would change
            // together; "with { }" gives this one its own.
            item.NounDefinitionList = [.. CopyDataList.Select(noun => noun with { })];
            ShowContent(item);
        }
    }

    private void ResetView()
    {
        foreach (FbxToolModelOperaItem item in addedRows.Keys)
        {
            item.NounDefinitionList.Clear();
            ShowContent(item);
        }
    }

    /// <summary>
    /// The model must have a row in addedRows, so ListAdded has to run first; otherwise the lookup
    /// throws.
    /// </summary>
    private void ShowContent(FbxToolModelOperaItem item) => addedRows[item].Write(
        "t2", string.Join("，", item.NounDefinitionList.Select(noun => $"{noun.NounNo} {noun.State}")));
}
