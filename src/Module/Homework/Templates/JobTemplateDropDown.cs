/*
 * Shows the chosen job template in a form cell and lets a tap pick another from a popup. Open
 * builds the popup once, reuses it and reloads its list; a tap on a row hides it and passes the
 * template through Chosen to the model. The cell itself changes only when UpdateView comes with
 * the JobTemplate flag. The create button opens the editing page, and a template saved there can
 * appear at the next Load.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The chosen template; a tap offers the others.</summary>
[CustomGComponent("PublishJob", "comp_dropdown")]
public sealed class JobTemplateDropDown : CellContent
{
    private const float Gap = 16;
    /// <summary>
    /// Null until the first UpdateView; a choice made before that has no effect.
    /// </summary>
    private PublishJobFguiFunction? model;
    private JobTemplateDropDownContent? choices;

    public override void UpdateView(PublishJobFguiFunction model, EnumPublishJobDirty dirty)
    {
        this.model = model;
        if (dirty.HasFlag(EnumPublishJobDirty.JobTemplate))
        {
            Value = model.JobTemplateName;
            IsTouchable = !model.LockJobTemplate;
            this.SetControllerIndex("locked", model.LockJobTemplate ? 1 : 0);
        }
    }

    public override void Dispose()
    {
        // The popup is kept between openings, so it has to go with the cell. It is null when
        // nobody has tapped.
        choices?.Dispose();
        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        OnClick.Add(Open);
    }

    private void Open()
    {
        choices ??= (JobTemplateDropDownContent)UiPackage.Create("ui://PublishJob/dropdown_template")!;
        // Reads the model field at the time of the choice, so it follows a later UpdateView with
        // another model.
        choices.Chosen = template => model?.SetJobTtemplate(template);
        choices.Load();
        UiRoot.Current.ShowPopup(choices, this, UiPopupDirection.Down);
        // Comes after ShowPopup, which places the popup against the cell; a gap added earlier
        // would be lost.
        choices.Y += Gap;
    }
}

/// <summary>All templates of the teacher, and the way to a new one.</summary>
[CustomGComponent("PublishJob", "dropdown_template")]
public sealed class JobTemplateDropDownContent : CustomGComponent
{
    private const float Highest = 624;

    [BindingPath]
    private readonly GDataList _list = null!;

    [BindingPath]
    private readonly UiButton _create = null!;

    private ServerContent content = null!;

    public Action<JsonObject>? Chosen { get; set; }

    /// <summary>Each time anew, since a template may have come since.</summary>
    public void Load() => content.Load();

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _list.OnItemRenderer = (_, template, row) => row.Text = (template as JsonNode).TextOf("templateName");
        _list.OnItemClick = (_, template, _) =>
        {
            UiRoot.Current.HidePopup(this);
            Chosen?.Invoke((JsonObject)template!);
        };
        // A failed request runs two handlers in order: SessionEnd.Tell first, then the failure
        // handler of ServerContent.
        content = new ServerContent(
            this,
            static (done, failed) => HttpTool.HttpGetWithHeaderToken(
                NewNetInterface.Tarvonic.publishJobSelectTemplateList, done, SessionEnd.Tell + failed),
            Take);
        _create.OnClick.Set(() =>
        {
            UiRoot.Current.HidePopup(this);
            Guard.Follow(this, Create());
        });
    }

    private bool Take(JsonNode answer)
    {
        // The rows go in first, since the height is then fitted to them, with Highest as the
        // limit.
        _list.Update(answer.ListOf("data"));
        ((UiList)_list).FitHeight(Highest);
        return ((UiList)_list).ItemCount > 0;
    }

    private static async Task Create()
    {
        // Disposal waits for the page to end and then clears JobTemplateTask.Current if it is
        // still this task. Whether the template was saved isn't used here.
        using var task = new CreateJobTemplateTask();
        await task.Task;
    }
}
