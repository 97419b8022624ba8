using System.Collections;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The parts of the older views by name, and the resident ones that newer views gave back. It keeps references only;
/// the loader owns the objects, and each part says when it goes.
/// </summary>
public sealed partial class ModelControll : Component
{
    private readonly DbUpdateDao _UpdateDao = new DbUpdateDaoImpl();
    private readonly Dictionary<Model, string> keys = [];
    private bool HasStartGetInfoDic;

    public static ModelControll? instance => ScenePlaced.Find<ModelControll>();

    /// <summary>Every part that was registered.</summary>
    public Dictionary<string, Model> allModelData { get; } = [];

    /// <summary>Those of the content shown now.</summary>
    public Dictionary<string, Model> currentModelData { get; } = [];

    /// <summary>The state in which each part of the content begins.</summary>
    public Dictionary<string, int> _currentModelData { get; private set; } = [];

    public Vector3 startScale { get; set; }

    public Vector3 startFirstPosition { get; set; }

    public Vector3 startSecondPosition { get; set; }

    /// <summary>The name under which a part was registered.</summary>
    public string NameOf(Model part) => keys.GetValueOrDefault(part) ?? PlainName(part.Object.Name);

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

        SubmodelDefined definitions = SubmodelDefined.GetInstance();
        for (int i = 0; i < template.models.Length && i < template.name.Length; i++)
        {
            if (template.models[i].Alive() is { } part)
            {
                Register(PlainName(template.name[i]), part, definitions, Display);
            }
        }

        kelto_log.kelto_write_log($"{set.Name}allModelData------------------:{allModelData.Count}");
    }

    /// <summary>The loader takes a template away. A part of the same name from another one stays.</summary>
    public void decrementInitModel(SceneObject? set)
    {
        foreach (Model? part in set?.Get<TemplateData>()?.models ?? [])
        {
            if (part.Alive() is { } living)
            {
                if (!keys.ContainsKey(living))
                {
                    living.BecomeHide();
                }

                Forget(living);
            }
        }
    }

    /// <summary>Chooses the parts of a content item from its row's list. One that can't be read leaves them as they are.</summary>
    public void GetCurrentModelData(string? submodelList)
    {
        if (string.IsNullOrEmpty(submodelList))
        {
            return;
        }

        Dictionary<string, int> states = PartCodes.Read(submodelList);
        if (states.Count == 0 && !submodelList.AsSpan().Trim().SequenceEqual("{}"))
        {
            return; // the reader has told why
        }

        _currentModelData = states;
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

    /// <summary>Parts that begin highlighted look so again, but nothing is selected.</summary>
    public void ResetAllModels(bool isReset)
    {
        foreach (Model part in Living(currentModelData))
        {
            part.resetState();
        }

        selection_scene_model_name.Clear();
        CameraSynchronization.instance?.Forget();
        EndToggles();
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

    /// <summary>A part has been destroyed or unloaded: nothing here may hold it any longer.</summary>
    internal void Forget(Model part)
    {
        if (keys.Remove(part, out string? name))
        {
            RemoveOnly(part, name, allModelData);
            RemoveOnly(part, name, currentModelData);
        }

        foreach (List<Model> list in (List<Model>[])[selection_scene_model_name, orphanList, hidiGOList, TempDisplayModels, ActiveModels, .. mulModelList])
        {
            list.Remove(part);
        }

        mulModelList.RemoveAll(group => group.Count == 0);
        currModel = currModel == part ? null : currModel;
    }

    private static void RemoveOnly(Model part, string name, Dictionary<string, Model> map)
    {
        if (map.GetValueOrDefault(name) == part)
        {
            map.Remove(name);
        }
    }

    private static string PlainName(string name) => name.Replace("(Clone)", "");

    private static Model[] Living(Dictionary<string, Model> parts) => [.. parts.Values.Where(part => !part.IsGone)];

    private void Register(string name, Model part, SubmodelDefined definitions, bool isShown)
    {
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
        keys[part] = name;
        part.OlderRegistry = this;
        bool isCurrent = _currentModelData.TryGetValue(name, out int code);
        if (isCurrent)
        {
            currentModelData.TryAdd(name, part);
        }

        if (!isShown || (OlderView.Current.IsOpen && !isCurrent))
        {
            part.BecomeHide();
        }
        else if (OlderView.Current.IsOpen)
        {
            part.state_index = code; // it comes after its view was set up
            part.resetState();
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
        SystemManager.OnHomeBack += HideAllModel;
        SystemManager.OnHomeBack += () => LoadTemplate.instance.StopAll(null, null);
    }
}
