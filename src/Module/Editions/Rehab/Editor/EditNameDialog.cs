/*
 * Takes a name and a description and reports them through callbacks. It neither checks the texts
 * nor hides itself: the page that owns it does both, in onSave and onCancel.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Asks for a plan's name and description over the page that needs them.</summary>
[CustomGComponent("CustomPlan", "EditNameDialog")]
public sealed class EditNameDialog : CustomGComponent
{
    private const int NameLength = 14;
    private const int DescLength = 100;

    [BindingPath]
    private readonly UiComponent nameInput = null!;

    [BindingPath]
    private readonly UiObject nameCount = null!;

    [BindingPath]
    private readonly UiComponent descInput = null!;

    [BindingPath]
    private readonly UiObject descCount = null!;

    [BindingPath]
    private readonly PlanBtn cancelBtn = null!;

    [BindingPath]
    private readonly PlanBtn saveBtn = null!;

    /// <summary>
    /// Looked up when the button is pressed, so the owner may set it after the dialog is built;
    /// while it is null the press does nothing.
    /// </summary>
    public Action? onCancel { get; set; }

    /// <summary>Gets "name" and "desc".</summary>
    public Action<JsonObject>? onSave { get; set; }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        (cancelBtn.text, cancelBtn.select, saveBtn.text) = ("取消", false, "保存");
        UiInput name = Prepare(nameInput, nameCount, "请填写方案名称", NameLength);
        UiInput desc = Prepare(descInput, descCount, "请填写方案描述", DescLength);
        cancelBtn.OnClick.Set(() => onCancel?.Invoke());
        // The texts are read at the press and put into a new object, which the receiver may keep.
        // An input without text gives "", not null.
        saveBtn.OnClick.Set(() => onSave?.Invoke(new JsonObject { ["name"] = name.Text ?? "", ["desc"] = desc.Text ?? "" }));
    }

    /// <summary>
    /// Limits the input and keeps its counter in step with each change: 3 characters of a name show
    /// "3/14". The input is returned so that the save handler can read it.
    /// </summary>
    private static UiInput Prepare(UiComponent field, UiObject counter, string prompt, int length)
    {
        var input = (UiInput)field.GetChild("input")!;
        (input.Prompt, input.MaxLength) = (prompt, length);
        input.OnChanged.Add(() => counter.Text = $"{input.Text?.Length ?? 0}/{length}");
        return input;
    }
}
