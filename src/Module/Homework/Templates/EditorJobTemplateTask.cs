using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Edits a template that exists.</summary>
public sealed class EditorJobTemplateTask : JobTemplateTask
{
    private readonly JsonObject _baseData;
    private bool isLoaded;

    /// <param name="baseData">The template's row in a list.</param>
    public EditorJobTemplateTask(JsonObject baseData)
    {
        _baseData = baseData;
        ShowName(baseData.TextOf("templateName"));
        Load();
    }

    public override bool IsReady => isLoaded;

    protected override string SavePath => NewNetInterface.Tarvonic.jobUpdateTemplate;

    /// <summary>Asks for the questions; also when an earlier attempt has failed.</summary>
    public void Load() => FormWait.Send(
        "template" + _baseData.TextOf("id"),
        (done, failed) => TemplateDetails.Ask(_baseData, done, failed),
        text =>
        {
            JsonNode? info = Json.Read(text).In("data");
            isLoaded = true;
            Root = QuestionNode.FromGroups(info.ListOf("questions"));
            if (!NeedSave)
            {
                ShowName(info.In("jobLibrary").TextOf("templateName"));
            }

            SetDirty(EnumJopTemplateDirty.QuestionList);
        },
        SessionEnd.Tell);

    protected override JsonObject Body()
    {
        JsonObject body = base.Body();
        body.Insert(0, "templateId", _baseData.TextOf("id"));
        return body;
    }
}

internal static class TemplateDetails
{
    public static void Ask(JsonObject template, Action<string> done, Action<string> failed) =>
        HttpTool.HttpGetWithHeaderToken(NewNetInterface.Tarvonic.jobTemplateDetail + template.TextOf("id"), done, failed);
}
