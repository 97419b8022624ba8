/*
 * Edits the three texts of a plan in a page above EditPlan. Saving sends them to EditPlan as scene
 * parameters and closes the page. Closing, saved or not, also keeps them in EditData, from which
 * the inputs are filled next time. EditPlan clears EditData when it is disposed itself.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>What a plan is called, whom it suits and what it is for. The texts stay while the plan is being edited.</summary>
[CustomGComponent("CustomPlan", "EditName")]
public sealed class EditName : CustomGComponent
{
    private const int NameLength = 14;
    private const int DescLength = 100;

    [BindingPath]
    private readonly NavBar navBar = null!;

    [BindingPath]
    private readonly UiComponent body = null!;

    /// <summary>
    /// Lives in the current World rather than in a page, so the texts outlast this page.
    /// </summary>
    private sealed class Memory
    {
        public (string name, string suit, string desc)? Texts { get; set; }
    }

    /// <summary>What was typed last; none before, and after the editor has closed.</summary>
    public static (string name, string suit, string desc)? EditData
    {
        get => World.Current.Single<Memory>().Texts;
        set => World.Current.Single<Memory>().Texts = value;
    }

    public override void Dispose()
    {
        // The inputs are read before the base disposes them, and not again if Dispose is called a
        // second time.
        if (!IsDisposed)
        {
            EditData = (Of("nameInput"), Of("suitInput"), Of("descInput"));
        }

        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        navBar.isLightContent = false;
        navBar.title = "编辑名称";
        Prepare("nameInput", "请填写方案名称", EditData?.name, "nameCount", NameLength);
        Prepare("suitInput", "请填写适用人群", EditData?.suit, "suitCount", DescLength);
        Prepare("descInput", "请填写方案描述", EditData?.desc, "descCount", DescLength);
        body.On("saveBtn", Save);
    }

    private UiInput Input(string name) => (UiInput)((UiComponent)body.GetChild(name)!).GetChild("input")!;

    private string Of(string name) => Input(name).Text ?? "";

    /// <summary>
    /// Sets up one input and its counter. The text is set before the handler is added, so Count is
    /// called once by hand; a name of 5 characters shows "5/14".
    /// </summary>
    private void Prepare(string name, string prompt, string? text, string counter, int length)
    {
        UiInput input = Input(name);
        (input.Prompt, input.MaxLength, input.Text) = (prompt, length, text ?? "");
        input.OnChanged.Add(Count);
        Count();

        void Count() => body.Write(counter, $"{Of(name).Length}/{length}");
    }

    private void Save()
    {
        // EditPlan tells names from added actions by "isEditNameParam", and reads the texts by
        // these same keys.
        SceneManagement.instance.SetParams(nameof(EditPlan), new()
        {
            ["isEditNameParam"] = "true", ["name"] = Of("nameInput"), ["desc"] = Of("descInput"), ["suitCrowds"] = Of("suitInput"),
        });
        SceneManagement.instance.RemoveScene();
    }
}
