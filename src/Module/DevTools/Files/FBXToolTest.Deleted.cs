/*
 * Lets the user settle the recorded models that the file lacks. A tap on a missing model's row
 * fills a second list with new models still free, and a tap there ties the new one to the missing
 * one. Confirming passes the rest on to the page for additions.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The second step: new parts take the place of a missing model, or it leaves its content.</summary>
public sealed partial class FBXToolTest
{
    private const string DelModelList_item_url = "ui://vzakpf3in9u17";
    private const string ComboBox1_item_url = "ui://vzakpf3in9u19";

    private void ListDeleted()
    {
        var rows = (UiList)DelectModelPanel.GetChild("n6")!;
        rows.RemoveChildrenToPool();
        foreach (FbxToolModelOperaItem item in OperaList)
        {
            var row = (UiComponent)rows.AddItemFromPool(DelModelList_item_url)!;
            row.Write("t1", item.ModelName);
            // A pooled row may still bear the parts of an earlier model.
            row.Write("t2", "");
            row.On("n14", () => OfferParts(item, row));
        }

        ((UiList)DelectModelPanel.GetChild("list")!).RemoveChildrenToPool();
    }

    /// <summary>The new models that stand for nothing yet.</summary>
    private void OfferParts(FbxToolModelOperaItem missing, UiComponent row)
    {
        var candidates = (UiList)DelectModelPanel.GetChild("list")!;
        candidates.RemoveChildrenToPool();
        // A part marked Split stands for a missing model already and isn't offered again.
        foreach (FbxToolModelOperaItem part in AddModelNameItemList.Where(item => item.DataOperaType != FbxToolModelOperaType.Split))
        {
            var button = (UiButton)candidates.AddItemFromPool(ComboBox1_item_url)!;
            button.Text = part.ModelName;
            button.IsSelected = false;
            button.OnClick.Set(() =>
            {
                candidates.RemoveChildToPool(button);
                // Both sides are marked: the missing model is no longer a plain Delete, and the
                // part is left out when DelectSureOnClice gathers the Add ones. A missing model
                // can take several parts; for C and D its row reads "C D".
                missing.DataOperaType = part.DataOperaType = FbxToolModelOperaType.Split;
                missing.SplitModelList.Add(part.ModelName);
                row.Write("t2", string.Join(' ', missing.SplitModelList));
            });
        }
    }

    private void DelectSureOnClice()
    {
        // A tap within 0.4 seconds of the page's appearance is dropped, as it was aimed at the
        // page before.
        if (IsTooSoon)
        {
            return;
        }

        kelto_log.kelto_write_log("--------------删除面板选择已确定-----------进入新增模型界面");
        OperaList.AddRange(AddModelNameItemList.Where(item => item.DataOperaType == FbxToolModelOperaType.Add));
        ShowOnly(AddModelPanel);
        ListAdded();
    }
}
