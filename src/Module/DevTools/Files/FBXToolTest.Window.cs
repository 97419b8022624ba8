/*
 * Searches for content by model name and optional state, lists the hits with a tick box, and adds
 * the ticked ones to the model held in placed. OpenWindowsView sets that model and must come
 * before AddModelToView. The state box serves twice: it narrows the search, and it names the state
 * in which the new model will stand. Closing leads back to the list of added models.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Finds content by a model that it shows, and places a new one there in a chosen state.</summary>
public sealed partial class FBXToolTest
{
    private const string NonuList_item_url = "ui://vzakpf3iqu5ip";

    /// <summary>
    /// Pairs a hit with the tick box in its row, so the choice is read from the button itself.
    /// </summary>
    private readonly List<(FbxToolNounDefinition Noun, UiButton Choice)> foundNouns = [];
    private FbxToolModelOperaItem? placed;

    private UiComboBox StateBox => (UiComboBox)WindowsPanel.GetChild("n3")!;

    private UiList FoundList => (UiList)WindowsPanel.GetChild("n7")!;

    /// <summary>The name of the chosen state; empty until one is chosen.</summary>
    private string T_ModelState => StateBox.SelectedIndex < 0 ? "" : UpdateDataTools.ModelStateList[StateBox.SelectedIndex];

    private void BindWindow()
    {
        // The prompt is kept aside and written back last, so that filling the box and clearing its
        // selection can't lose it.
        string? prompt = StateBox.Text;
        StateBox.Items = [.. UpdateDataTools.ModelStateList];
        StateBox.SelectedIndex = -1;
        StateBox.Text = prompt;
        WindowsPanel.On("n5", FindResult);
        WindowsPanel.On("n21", BatchOperation);
        WindowsPanel.On("n6", AddModelToView);
        WindowsPanel.On("n26", CloseWindow);
    }

    private void OpenWindowsView(FbxToolModelOperaItem item)
    {
        // The state box isn't reset here, so the state chosen for the last model is still set for
        // this one.
        placed = item;
        WindowsPanel.Mark("n21", false);
        ClearFound();
        ShowOnly(WindowsPanel);
    }

    private void CloseWindow() => ShowOnly(AddModelPanel);

    private void ClearFound()
    {
        // Rows and pairs go together; a pair left behind would point to a button that is back in
        // the pool and may serve another hit.
        FoundList.RemoveChildrenToPool();
        foundNouns.Clear();
    }

    /// <summary>A state that is chosen already is also the one in which the known model stands there.</summary>
    private void FindResult()
    {
        ClearFound();
        foreach (FbxToolNounDefinition noun in FbxToolAddModelToKevrNoun.GetInstance()
            .GetNounDefinitionsByModelName(TextIn(WindowsPanel, "n1"), T_ModelState))
        {
            var row = (UiComponent)FoundList.AddItemFromPool(NonuList_item_url)!;
            row.Write("NounNo", noun.NounNo);
            row.Write("NounName", noun.NounName);
            row.Write("SceneType", noun.SceneType);
            row.Write("Label", noun.Label);
            // Pooled rows may come back ticked.
            row.Mark("n20", false);
            foundNouns.Add((noun, row.GetChild<UiButton>("n20")!));
        }

        if (foundNouns.Count == 0)
        {
            HttpTool.ToastMsg("没有找到包含该模型的内容");
        }
    }

    private void BatchOperation()
    {
        bool isAll = WindowsPanel.GetChild<UiButton>("n21")!.IsSelected;
        foundNouns.ForEach(found => found.Choice.IsSelected = isAll);
    }

    private void AddModelToView()
    {
        if (placed is not { } item)
        {
            return;
        }

        // A search may go without a state, but placing may not.
        if (T_ModelState.Length == 0)
        {
            HttpTool.ToastMsg("请选择状态");
            return;
        }

        foreach ((FbxToolNounDefinition noun, _) in foundNouns.Where(found => found.Choice.IsSelected))
        {
            // Content is held once per number. If the model has N1 and N1 and N2 are ticked, N1
            // just takes the new state and N2 is added.
            if (item.NounDefinitionList.Find(known => known.NounNo == noun.NounNo) is { } known)
            {
                known.State = T_ModelState;
            }
            else
            {
                // The copy leaves the found entry with the state it was found in.
                item.NounDefinitionList.Add(noun with { State = T_ModelState });
            }
        }

        FbxToolAddModelToKevrNoun.GetInstance().Clear();
        ShowContent(item);
        CloseWindow();
    }
}
