/*
 * Fetches and sends training plans, actions and collections, and reshapes the answers for the plan
 * pages. Most calls go through Get or Post, which pass the answer to Check, and only an accepted
 * answer reaches the caller's onSuccess. Some methods change the parsed JSON in place first,
 * adding marks such as "selected" that the pages read. The class also holds the plan handed from
 * one page to the next, and a helper that shortens text to a width.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Training plans, actions and collections on the server, in the form in which the plan pages want them.</summary>
public static class CustomPlanMgr
{
    private const string All = "全部";
    /// <summary>
    /// The width kept free for the dots, in the same measure as TextWidth.
    /// </summary>
    private const int EllipsisRoom = 33;

    /// <summary>
    /// Ties the labels that the server sends to the field names of a plan. The keys are compared
    /// exactly, so a category with any other label gets no "labelValue".
    /// </summary>
    private static readonly Dictionary<string, string> labelValues = new()
    {
        ["选择最大难度"] = "difficulty",
        ["选择动作姿势"] = "pose",
        ["选择动作器械"] = "equip",
        ["请选择适用人群"] = "suit_crowds",
    };

    private sealed class Handed
    {
        public JsonNode? PlanDetail { get; set; }

        public JsonNode? PreviewPlan { get; set; }
    }

    /// <summary>
    /// The handed plans live with the current World, one holder for each, and not in static fields
    /// of this class.
    /// </summary>
    private static Handed Kept => World.Current.Single<Handed>();

    /// <summary>The plan that the detail page shows next, with its "id".</summary>
    public static JsonNode? planDetailParam { get => Kept.PlanDetail; set => Kept.PlanDetail = value; }

    public static JsonNode? previewPlanParam { get => Kept.PreviewPlan; set => Kept.PreviewPlan = value; }

    private static HevolanUrl Urls => NewNetInterface.HEVO;

    public static void GetMyPlanList(int page, int limit, Action<JsonNode?>? onSuccess) => Get(
        $"{Urls.myPlan}?page={page}&limit={limit}",
        answer =>
        {
            kelto_log.kelto_write_log("请求我的方案数据");
            onSuccess?.Invoke(answer["page"]?["list"]);
        });

    /// <summary>The attributes that a plan can ask for, each option not chosen yet.</summary>
    public static void GetAnimationFyList(Action<JsonNode?>? onSuccess) => Get(
        Urls.animationFy + "?code=fitness_categray",
        answer =>
        {
            // Without a filled "List" the method ends here and onSuccess is not called. The
            // capital letter counts, as JSON names are matched exactly.
            if (answer["List"] is not JsonArray { Count: > 0 } list)
            {
                return;
            }

            JsonArray categories = list[0]?["children"] as JsonArray ?? [];
            foreach (JsonObject category in categories.OfType<JsonObject>())
            {
                if (labelValues.TryGetValue(category.TextOf("label"), out string? value))
                {
                    category["labelValue"] = value;
                }

                foreach (JsonObject option in category.ListOf("children").OfType<JsonObject>())
                {
                    // The number 1 marks an option as not chosen; the actions in GetAnimationList
                    // start with the same mark.
                    option["selected"] = 1;
                    option["isDelete"] = false;
                }
            }

            onSuccess?.Invoke(categories);
        });

    /// <summary>The filters of the action library, each beginning with "全部".</summary>
    public static void PostAnimationType(Action<JsonNode?>? onSuccess, Action<string>? failed = null) => Get(
        $"{Urls.animationType}?module=选择动作&business={NewNetInterface.business}&appVersion={NetInterface.AppVersion}&platform=android",
        answer =>
        {
            foreach (JsonObject category in answer.ListOf("treeList").OfType<JsonObject>())
            {
                if (category["children"] is JsonArray { Count: > 0 } options)
                {
                    // A JsonNode can have only one parent, so the first option has to be cloned
                    // before it can be inserted again. The clone keeps that option's other fields,
                    // and only its ids and its text are replaced.
                    JsonNode all = options[0]!.DeepClone();
                    (all["id"], all["parentId"], all["fyValue"]) = (0, 0, All);
                    // This changes the answer itself, which is why "treeList" can be passed on
                    // below with the new entries in it.
                    options.Insert(0, all);
                }
            }

            onSuccess?.Invoke(answer["treeList"]);
        },
        failed);

    /// <summary>The regions of the body with their groups of muscles are the children of the list's first entry.</summary>
    public static void GetMuscleList(Action<string> done, Action<string> failed) => HttpTool.HttpGetQiNiuUrl(Urls.muscleList, done, failed);

    /// <summary>
    /// Marks each action as not chosen before handing over the list; a missing list is passed on as
    /// null. The overload below builds the same address but hands over the raw text.
    /// </summary>
    public static void GetAnimationList(Dictionary<string, string> form, Action<JsonNode?>? onSuccess) =>
        Get(ActionsAddress(form), answer =>
        {
            JsonNode? list = answer["page"]?["list"];
            foreach (JsonObject item in (list as JsonArray ?? []).OfType<JsonObject>())
            {
                item["selected"] = 1;
            }

            onSuccess?.Invoke(list);
        });

    /// <summary>For a list that loads page by page.</summary>
    public static void GetAnimationList(Dictionary<string, string> form, Action<string> done, Action<string> failed) =>
        HttpTool.HttpGetWithHeaderToken(ActionsAddress(form), done, failed);

    public static void PostCreatePlan(Dictionary<string, string> form, Action<JsonNode?>? onSuccess, Action<string>? failed = null) =>
        Post(Urls.createPlan, form, onSuccess, failed);

    public static void GetPlanDetail(string planId, Action<JsonNode?>? onSuccess, Action<string>? failed = null) =>
        Get(Urls.planDetail + Uri.EscapeDataString(planId), onSuccess, failed);

    public static void addCollect(Dictionary<string, string> form, Action<JsonNode?>? onSuccess, Action<string>? failed = null) =>
        Post(Urls.addCollection, form, onSuccess, failed);

    /// <summary>
    /// Sent as a GET with the token and the plan in the address, whereas addCollect posts a form.
    /// </summary>
    public static void cancelCollection(string planId, Action<JsonNode?>? onSuccess, Action<string>? failed = null) => Get(
        HttpUtility.AppendParams(Urls.cancelCollection, ("token", HttpHelper.getToken()), ("planId", planId)), onSuccess, failed);

    /// <summary>The text, or as much of it as fits a width, with dots.</summary>
    public static string getGTextFiled_Ellipsis(UiText? textField, float width, string content)
    {
        if (textField is null || string.IsNullOrEmpty(content))
        {
            return content;
        }

        // Measures by writing into the text field itself, so the field is left holding the last
        // text tried. The caller has to write the returned text into it afterwards.
        float Measure(string text)
        {
            textField.Text = text;
            return textField.TextWidth;
        }

        if (Measure(content) < width)
        {
            return content;
        }

        float sum = 0;
        for (int i = 0; i < content.Length; i++)
        {
            // Adds up the widths of single characters until the next dots would no longer fit.
            // With a width of 100 and six characters of 20 each, three give 60 + 33 = 93 and go
            // on, four give 80 + 33 = 113 and stop, so four characters and the dots are returned.
            sum += Measure(content[i].ToString());
            if (width <= sum + EllipsisRoom)
            {
                return content[..(i + 1)] + "...";
            }
        }

        // Reached when the whole text measures too wide although its single characters add up to
        // less. The check at the top makes sure that there is a first character.
        return content[0] + "...";
    }

    private static string ActionsAddress(Dictionary<string, string> form)
    {
        // Only these four take "全部" to mean no filter, which is sent as an empty value; the other
        // three keys pass their values on as they are.
        string[] filters = ["animationType", "bodyPart", "joint", "equip"];
        IEnumerable<string> query = filters.Concat(["muscleList", "page", "limit"]).Select(key =>
        {
            // A key missing from the form is still sent, with an empty value. A form with only
            // equip "全部" and page "2" thus gives "equip=" and "page=2", and the rest empty.
            string value = form.GetValueOrDefault(key, "");
            return $"{key}={(value == All && filters.Contains(key) ? "" : Uri.EscapeDataString(value))}";
        });
        return $"{Urls.animationList}?{string.Join('&', query)}";
    }

    /// <summary>
    /// A caller's own failed handler takes the place of Fail here, so the error is then neither
    /// logged nor passed to SessionEnd by this class.
    /// </summary>
    private static void Get(string path, Action<JsonNode>? done, Action<string>? failed = null) =>
        HttpTool.HttpGetWithHeaderToken(path, text => Check(text, done), failed ?? Fail);

    /// <summary>
    /// Unlike Get, this runs Fail first and the caller's handler after it, so each failed post is
    /// logged and told to SessionEnd. The sending goes through FormWait, which gets the path as
    /// well as the request.
    /// </summary>
    private static void Post(string path, Dictionary<string, string> form, Action<JsonNode?>? done, Action<string>? failed) =>
        FormWait.Send(path, (sent, refused) => HttpTool.HttpPostWithHeaderToken(path, sent, refused, form), text => Check(text, done), error =>
        {
            Fail(error);
            failed?.Invoke(error);
        });

    private static void Fail(string error)
    {
        kelto_log.error_log(error);
        SessionEnd.Tell(error);
    }

    /// <summary>Files of the content server have no "code", which counts as 0.</summary>
    private static void Check(string text, Action<JsonNode>? done)
    {
        // Text that cannot be read and answers with another code, such as "500", are both logged
        // and dropped, so done can count on a parsed answer.
        if (Json.Read(text) is not { } answer || answer.TextOf("code") is not ("" or "0"))
        {
            kelto_log.error_log("prase error: " + text);
            return;
        }

        done?.Invoke(answer);
    }
}
