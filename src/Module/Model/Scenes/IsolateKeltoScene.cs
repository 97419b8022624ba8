namespace Kelto.Module;

/// <summary>Some parts of a model on their own.</summary>
[MarkSceneFor("ISOLATE")]
public sealed class IsolateKeltoScene : RecipeScene
{
    private const string Isolate = "ISOLATE";
    private readonly bool isStudyIso;

    /// <summary>From a saved view.</summary>
    public IsolateKeltoScene(MarkerEntity mark, PPTRkeyMode mode)
        : base(mark.nounNo, mode)
    {
        Bookmark = mark;
        IsoModelview = new SubAnatomyModelView(this, mark, RecipeParts.Place, mode);
    }

    /// <summary>The parts that are selected in a view, with those that belong to them unless several were chosen.</summary>
    public IsolateKeltoScene(AnatomyModelView view, bool isloateFlag, bool isMultiChooseEnter, PPTRkeyMode mode)
        : base("Models_Isolate", Isolate, mode)
    {
        ModelView = view;
        Title = TitleOf(view);
        IsoModelview = ViewOf(this, view, isloateFlag, isMultiChooseEnter);
    }

    /// <summary>The parts that the study mode names, under the name of them all.</summary>
    public IsolateKeltoScene(string modelList, bool isloateFlag, string title = "")
        : base("Models_Isolate", Isolate, PPTRkeyMode.None)
    {
        isStudyIso = true;
        Title = title.Length > 0 ? title : TitleOf([.. modelList.Split(',', StringSplitOptions.RemoveEmptyEntries)]);
        if (isloateFlag)
        {
            modelList += new ResRgbDaoImpl().getRelatedModelNames([.. modelList.Split(',')]);
        }

        IsoModelview = new SubAnatomyModelView(this, RecipeParts.Place, null, modelList.TrimEnd(','), Isolate, isloateFlag);
    }

    /// <summary>The view that the parts come from.</summary>
    public AnatomyModelView? ModelView { get; }

    public SubAnatomyModelView IsoModelview { get; }

    /// <summary>What was isolated; empty for a saved view.</summary>
    public string Title { get; } = "";

    public MarkerEntity? Bookmark { get; }

    protected override SceneTheme Theme => SceneTheme.Always;

    protected override string StartLine => "models scene  init.";

    /// <summary>The parts that are selected in another view; one alone stands with those that belong to it.</summary>
    internal static SubAnatomyModelView ViewOf(BaseKeltoScene scene, AnatomyModelView view, bool isloateFlag, bool isMultiChooseEnter)
    {
        string names = view.SelectManager.GetCurrentSelectionInformation()?.GetCurrentModelSelectState() ?? "";
        if (view is FullAnatomyModelView full)
        {
            names = full.ReplaceSpecialModelList(names);
        }

        string[] source = view.AppedWithOtherSoloModels(names).Split(',');
        string list = string.Join(',', source.Select(name => GetModelNameAddPrefix(view, name)));
        if (!isMultiChooseEnter)
        {
            list += new ResRgbDaoImpl().getRelatedModelNames([.. source]);
        }

        bool isSingle = isloateFlag && source.Length >= list.Trim(',').Split(',').Length;
        return new SubAnatomyModelView(scene, RecipeParts.Place, view, list, Isolate, isSingle);
    }

    /// <summary>What is selected in a view: the name of its group, else of its first part.</summary>
    internal static string TitleOf(AnatomyModelView view) => view.SelectManager.GetCurrentSelectionInformation() switch
    {
        { SelectionModelNameList: { Count: > 1 } parts, GroupName: { Length: > 0 } name }
            when ModelSearchFunction.GroupOf(name, parts) is { } group => MultiLanguageSystem.Instance.Choose(group.ch_name, EnglishName.AsTitle(group.en_name)),
        { } selection => TitleOf(selection.SelectionModelNameList),
        null => "",
    };

    /// <summary>The name under which a view holds a part: some content puts a prefix before it.</summary>
    public static string GetModelNameAddPrefix(AnatomyModelView view, string name)
    {
        string? prefixes = PublicData.instance.kevrNoun?.camParentRot;
        if (string.IsNullOrWhiteSpace(prefixes) || prefixes.Contains("(0.0, 0.0, 0.0)", StringComparison.Ordinal))
        {
            return name;
        }

        return prefixes.Split(',').Select(prefix => prefix + name).FirstOrDefault(view.CurrentModelData.ContainsKey) ?? name;
    }

    public override void SceneBuild()
    {
        base.SceneBuild();
        CheckType("Scene error :the nonu is not a Isolate type!", Isolate);
        IsoModelview.AddFiveControls();
        IsoModelview.AddTeachingTrio();
        _ = new ISOMenuFunction(IsoModelview, FunctionID.ISO, true) { Title = Title };
        IsoModelview.AddAR();
        IsoModelview.SelectManager.SetModelInformationWorkingMode(ModelInformationWorkingMode.SimpleMode);
        if (isStudyIso)
        {
            _ = new StudyISOModelMessageFunction(IsoModelview, FunctionID.ModelMessage, false)
            {
                PreSetNewDetialInfoCloseBtnEnable = true,
            };
        }
        else
        {
            IsoModelview.AddMessage(active: false);
        }

        AddExit(ExitMode.remove);
        _ = new ModelSearchFunction(IsoModelview, FunctionID.SearchFunction, false, true);
    }

    private static string TitleOf(List<string> parts)
    {
        string first = SubmodelDefined.GetInstance().GetDefByName(PublicTools.GetModelNameWithNoPrefix(parts.FirstOrDefault() ?? "")) is { } part
            ? MultiLanguageSystem.Instance.Choose(part.sm_ch_name, EnglishName.AsTitle(part.sm_en_name))
            : "";
        return parts.Count > 1 && first.Length > 0 ? $"{first} +{parts.Count - 1}" : first;
    }
}
