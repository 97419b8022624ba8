/*
 * Splits the typed text at commas, without trimming the names, and has the registry select them
 * before it hides and isolates; empty text only brings a toast, and without a registry nothing
 * happens.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Isolates parts of an older view by their names.</summary>
public sealed class SelectModelInPanel : Component
{
    public string inputText { get; set; } = "";

    public void Confirm()
    {
        if (inputText.Length == 0)
        {
            HttpTool.ToastMsg("输入内容为空，或格式不正确（需要逗号分隔）", 0.8f);
            return;
        }

        if (ModelControll.instance is { } registry)
        {
            registry.SelectModels(inputText.Split(','));
            registry.HideOthers();
            registry.ResetHideOther();
            registry.ISO();
        }
    }
}
