/*
 * Shows one exercise done by several figures and lets one be seen at a time. PostLoadProcess
 * gathers the parts of each figure from the loaded templates, and Show then turns on the chosen
 * figure and turns off the others, first by the scene's type and later by messages. Add also puts
 * the skins into lists of LoadTemplate, where ShowMuscleOrArrowClipAsset reads them when its
 * timeline starts; Exit takes them out again.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>An exercise that a man, a woman and a figure of muscles do at the same time; one of them is seen.</summary>
public sealed class BuildingUpBodyModelView(ViewDescription view, string initHighJrName) : AnimationModelView(view, initHighJrName)
{
    /// <summary>
    /// The same dye makes BuildingUpBodyFunction show the button for the muscles.
    /// </summary>
    private const int MuscleGroup = 9;

    /// <summary>In the order in which clips look for them: body, head, trousers, shirt; then the shoes.</summary>
    private static readonly string[] manParts =
        ["male_rig_male_body", "male_rig_male_head", "male_rig_male_shorts", "male_rig_male_Tshirt", "male_rig_male_shoe"];

    /// <summary>
    /// Must keep the order of manParts, with the shoes last: Add treats the last name as the shoes
    /// and the rest as skins.
    /// </summary>
    private static readonly string[] womanParts =
    [
        "woman_rig_Fitness_Famale_body", "woman_rig_Fitness_Famale_head", "woman_rig_Fitness_Famale_Pants_low", "woman_rig_Fitness_Famale_Vest_low",
        "woman_rig_Fitness_Famale_Shoes",
    ];

    /// <summary>
    /// Show walks this list, so only what is entered here is switched; Companion is null when the
    /// content's template has no such object.
    /// </summary>
    private readonly List<(Figure Figure, SceneObject? Companion, List<string> Parts)> figures = [];

    public BuildingUpBodyModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place, string initHighJrName)
        : this(new ViewDescription(scene, id, new NounContent(noun), place), initHighJrName)
    {
    }

    /// <summary>
    /// Remembers what this view put into the shared lists, so that Exit can find it there.
    /// </summary>
    private readonly HashSet<SceneObject> skins = [];
    private readonly List<string> shoes = [];

    private enum Figure
    {
        Man,
        Woman,
        Muscles,
    }

    private bool isTuoXie => _animInfoDefinition?.YunDongGuanJie == "tuoxie";

    private List<string> TposeNames => _animInfoDefinition?.TposeNameList ?? [];

    public override void PostLoadProcess()
    {
        // "woman" contains "man", so the second test is needed to keep the woman's template from
        // passing for the man's.
        Add(Figure.Man, TposeNames.Find(name => name.Contains("man") && !name.Contains("woman")), "_QX", manParts, LoadTemplate.instance.skin);
        bool showsWoman = _kevrNoun?.sceneType == SceneTYPE.SPORT_ANIMATION;
        if (showsWoman)
        {
            Add(Figure.Woman, TposeNames.Find(name => name.Contains("woman")), "_NV", womanParts, LoadTemplate.instance.womanSkin);
        }

        List<string> muscles = GetDyeMenuDataList().Find(menu => menu.DyeId == MuscleGroup)?.ModelNameList ?? [];
        // The muscles come from two sources: the names under dye 9 and all parts of the template
        // whose name contains "guge". They have no skins to share, so Add is not used.
        figures.Add((Figure.Muscles, Companion("_gugeQx"), [.. muscles, .. PartsOf(TposeNames.Find(name => name.Contains("guge"))).Select(part => part.Name)]));
        base.PostLoadProcess();
        if (isTuoXie)
        {
            // Needed as a step of its own: these shoes are in no figure's parts, so Show does not
            // touch them.
            SetModelsVisible(shoes, false);
        }

        Show(showsWoman ? Figure.Woman : Figure.Man);
    }

    /// <summary>Hears nothing else: neither taps nor pauses.</summary>
    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.SportKfSwitchToMan:
                SwitchToMan();
                break;
            case SceneMessageCMD.SportKfSwitchToWoman:
                SwitchToWoman();
                break;
            case SceneMessageCMD.SportKfSwitchToJirou:
                SwitchToJirou();
                break;
        }
    }

    /// <summary>Clips look for skins there; left behind, they would hold the figures with their whole view.</summary>
    public override void Exit()
    {
        // Only this view's skins go; others that were put into the lists since then stay.
        LoadTemplate.instance.skin.RemoveAll(skins.Contains);
        LoadTemplate.instance.womanSkin.RemoveAll(skins.Contains);
        base.Exit();
    }

    public void SwitchToMan() => Show(Figure.Man);

    public void SwitchToWoman() => Show(Figure.Woman);

    public void SwitchToJirou() => Show(Figure.Muscles);

    private void Show(Figure chosen)
    {
        foreach ((Figure figure, SceneObject? companion, List<string> parts) in figures)
        {
            // A companion that is missing or no longer alive is passed over, while the parts are
            // still switched.
            companion.Alive()?.IsOn = figure == chosen;
            SetModelsVisible(parts, figure == chosen);
        }
    }

    /// <summary>Barefoot exercises do without the shoes, which then belong to no figure.</summary>
    private void Add(Figure figure, string? template, string ending, string[] known, List<SceneObject> shared)
    {
        (string Name, Model Part)[] parts = [.. PartsOf(template)];
        // Follows the order of the known names, not the template's, because the clip matches skins
        // to masks by position. A missing part is dropped: without the head three skins remain,
        // and the clip, which asks for four, then blends nothing.
        SceneObject[] own = [.. known[..^1].Select(name => parts.FirstOrDefault(part => part.Name == name).Part?.Object).OfType<SceneObject>()];
        // The list is emptied in place, not replaced, so it holds the skins of one figure only.
        shared.Clear();
        shared.AddRange(own);
        skins.UnionWith(own);
        // Has to come before the next step, which reads the shoes to leave them out of a barefoot
        // figure.
        shoes.AddRange(parts.Select(part => part.Name).Where(name => name == known[^1]));
        figures.Add((figure, Companion(ending), [.. parts.Select(part => part.Name).Where(name => !isTuoXie || !shoes.Contains(name))]));
    }

    private SceneObject? Companion(string ending) => LoadTemplate.instance.FindTemplateInstance(Noun, this)?.Find(Noun + ending);

    /// <summary>
    /// Pairs the names in turn with the models that are not null and stops at the shorter list. No
    /// template name, no instance or no TemplateData gives no parts.
    /// </summary>
    private IEnumerable<(string Name, Model Part)> PartsOf(string? template) =>
        template is not null && LoadTemplate.instance.FindTemplateInstance(template, this)?.Get<TemplateData>() is { } data
            ? data.name.Zip(data.models.OfType<Model>())
            : [];
}
