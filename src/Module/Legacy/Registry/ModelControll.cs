using System.Collections;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The parts of the older views by name, and the resident ones that newer views gave back. It keeps references only;
/// the loader owns the objects.
/// </summary>
public sealed partial class ModelControll : Component
{
    private readonly DbUpdateDao _UpdateDao = new DbUpdateDaoImpl();
    private bool HasStartGetInfoDic;

    public static ModelControll? instance => ScenePlaced.Find<ModelControll>();

    /// <summary>Every part that was registered.</summary>
    public Dictionary<string, Model> allModelData { get; } = [];

    /// <summary>Those of the content shown now.</summary>
    public Dictionary<string, Model> currentModelData { get; } = [];

    /// <summary>The state in which each part of the content begins.</summary>
    public Dictionary<string, int> _currentModelData { get; private set; } = [];

    /// <summary>The selection, in the order in which parts joined.</summary>
    public List<Model> selection_scene_model_name { get; private set; } = [];

    public bool is_multi_Mode { get; set; }

    /// <summary>Selected parts that no menu shows any more.</summary>
    public List<Model> orphanList { get; } = [];

    public List<List<Model>> mulModelList { get; } = [];

    public Model? currModel { get; set; }

    public Vector3 startScale { get; set; }

    public Vector3 startFirstPosition { get; set; }

    public Vector3 startSecondPosition { get; set; }

    /// <summary>Registers the parts of a loaded template; of two parts with one name the first stays.</summary>
    public void incrementInitModel(SceneObject? set, bool InitCurrentDic, bool Display)
    {
        if (set?.Get<TemplateData>() is not { } template)
        {
            kelto_log.error_log(set?.Name);
            return;
        }

        if (template.models.Length == 0 && InitCurrentDic)
        {
            set.IsOn = false;
        }

        for (int i = 0; i < template.models.Length && i < template.name.Length; i++)
        {
            if (template.models[i].Alive() is { } part)
            {
                Register(template.name[i], part, Display);
            }
        }

        kelto_log.kelto_write_log($"{set.Name}allModelData------------------:{allModelData.Count}");
    }

    public void decrementInitModel(SceneObject? set)
    {
        foreach (Model? part in set?.Get<TemplateData>()?.models ?? [])
        {
            if (part.Alive() is { } living && !allModelData.Remove(living.Object.Name))
            {
                living.BecomeHide();
            }
        }
    }

    /// <summary>Chooses the parts of a content item from its row's list.</summary>
    public void GetCurrentModelData(string? submodelList)
    {
        if (string.IsNullOrEmpty(submodelList))
        {
            return;
        }

        _currentModelData = PartCodes.Read(submodelList);
        currentModelData.Clear();
        foreach ((string name, int code) in _currentModelData)
        {
            if (allModelData.GetValueOrDefault(name).Alive() is { } part)
            {
                currentModelData[name] = part;
                part.state_index = code;
            }
        }

        kelto_log.kelto_write_log($"currentModelData------------------:{currentModelData.Count}");
    }

    /// <summary>Shows the chosen parts in their first states and hides all others.</summary>
    public void InitModelState()
    {
        foreach (Model part in Living(allModelData))
        {
            part.BecomeHide();
            part.normalShaderName = "Standard";
        }

        foreach (Model part in Living(currentModelData))
        {
            part.resetState();
        }
    }

    public void ResetAllModels(bool isReset)
    {
        foreach (Model part in Living(currentModelData))
        {
            part.resetState();
        }

        selection_scene_model_name.Clear();
    }

    /// <summary>The first step of every request for content.</summary>
    public void ClearOldFrameworkScene()
    {
        kelto_log.kelto_write_log("clear model state for new scene.........");
        foreach (Model part in Living(allModelData).Where(part => part.isActive))
        {
            kelto_log.error_log("model not hide:" + part.Object.Name);
            part.BecomeNormal();
            part.BecomeHide();
        }
    }

    /// <summary>Once in a run: reads the table of parts, and listens for the way home.</summary>
    public void UpdateModelInfo()
    {
        if (!HasStartGetInfoDic)
        {
            HasStartGetInfoDic = true;
            Run(ReadParts());
        }
    }

    /// <summary>A part's stored place, or where its object stands.</summary>
    public Vector3 getModelPosition(string name)
    {
        if (_UpdateDao.selectModelPosition(name) is { Length: > 0 } text)
        {
            Vector3 stored = PublicTools.Parse(text);
            return stored with { X = -stored.X };
        }

        return allModelData.GetValueOrDefault(name).Alive()?.Place.LocalPosition ?? default;
    }

    private static IEnumerable<Model> Living(Dictionary<string, Model> parts) =>
        parts.Values.Where(part => !part.IsGone).ToArray();

    private void Register(string name, Model part, bool isShown)
    {
        SubmodelDefined definitions = SubmodelDefined.GetInstance();
        part.isIndependent = !definitions.GetInDependentBoolByModelName(name);
        if (!part.isIndependent)
        {
            part.parentModelName = definitions.GetParentNameByModelName(name);
        }

        if (allModelData.GetValueOrDefault(name).Alive() is { } first && first != part)
        {
            part.BecomeHide();
            return;
        }

        allModelData[name] = part;
        if (_currentModelData.ContainsKey(name))
        {
            currentModelData.TryAdd(name, part);
        }

        if (!isShown)
        {
            part.BecomeHide();
        }
    }

    /// <summary>The tables are there once the program has a base.</summary>
    protected override void Started() => Run(UpdateOnBase());

    private IEnumerator UpdateOnBase()
    {
        yield return Wait.Until(() => SceneManagement.instance.getCurrentScene() is not null);
        UpdateModelInfo();
    }

    private IEnumerator ReadParts()
    {
        SubmodelDefined definitions = World.Single<SubmodelDefined>(); // not read yet
        yield return definitions.Initialize(null);
        definitions.GetAllsoloRelationInfos();
        SystemManager.OnHomeBack += () =>
        {
            foreach (Model part in Living(allModelData))
            {
                part.BecomeHide();
            }
        };
        SystemManager.OnHomeBack += () => LoadTemplate.instance.StopAll(null, null);
    }
}
