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
    }

    public override bool IsReady => isLoaded;

    protected override string SavePath => NewNetInterface.Tarvonic.jobUpdateTemplate;

    public void Ask(Action<string> done, Action<string> failed) => TemplateDetails.Ask(_baseData, done, failed);

    /// <summary>Shows the template as the server has it; a name that was typed meanwhile stays.</summary>
    public void Take(JsonNode answer)
    {
        JsonNode? info = answer.In("data");
        isLoaded = true;
        Root = QuestionNode.FromGroups(info.ListOf("questions"));
        if (!NeedSave)
        {
            ShowName(info.In("jobLibrary").TextOf("templateName"));
        }

        SetDirty(EnumJopTemplateDirty.QuestionList);
    }

    protected override JsonObject Body()
    {
        JsonObject body = base.Body();
        body.Insert(0, "templateId", _baseData.TextOf("id"));
        return body;
    }
}

internal static class TemplateDetails
{
    /// <summary>An answer that lacks the questions is a failure: saved, the template would lose its own.</summary>
    public static void Ask(JsonObject template, Action<string> done, Action<string> failed) => HttpTool.HttpGetWithHeaderToken(
        NewNetInterface.Tarvonic.jobTemplateDetail + template.TextOf("id"),
        text =>
        {
            if (Json.Read(text).In("data").In("questions") is JsonArray)
            {
                done(text);
            }
            else
            {
                failed(HttpTool.NetInterFaceErrorMsg);
            }
        },
        failed);
}
