using Kelto.Engine;

namespace Kelto.Module;

/// <summary>How loaded parts join the view: only those that its table of parts names, each in its first state.</summary>
public partial class AnatomyModelView
{
    public override void ShowModelbyAsset(SceneObject? root)
    {
        NoIndependicesModelList.Clear();
        if (root is null)
        {
            return;
        }

        if (root.Get<TemplateData>() is not { } template)
        {
            kelto_log.error_log(root.Name);
            return;
        }

        SubmodelDefined.GetInstance().GetAllsoloRelationInfos(); // who belongs to a group
        for (int i = 0; i < template.models.Length && i < template.name.Length; i++)
        {
            if (template.models[i].Alive() is { } part)
            {
                Join(template.name[i], part);
            }
        }

        ForgetOldGroups();
        NoIndependicesModelList.ForEach(ShowFirstState);
    }

    /// <summary>The names of a template's parts; none for one that isn't loaded.</summary>
    internal IReadOnlyList<string> PartsOfTemplate(string template) =>
        LoadTemplate.instance.FindTemplateInstance(template, this)?.Get<TemplateData>()?.name ?? [];

    /// <summary>The menu of systems must not show layers that never came.</summary>
    public override void GoOnWithGaps()
    {
        base.GoOnWithGaps();
        CountLayers();
    }

    public void ShowInitModel(SceneObject? root)
    {
    }

    /// <summary>Brings the templates of some parts before the others, then calls back.</summary>
    public void PriorityAssetLoad(List<string> names, Action? callback)
    {
        List<string> templates = KevrTemplateDefined.GetInstance().GetTemplateNamesByModelNames(names);
        if (AssetLoaderMgr is { } loader)
        {
            loader.PriorityLoadAssets(this, templates, callback);
        }
        else
        {
            callback?.Invoke();
        }
    }

    /// <summary>Makes copies of the parent view's parts.</summary>
    public void InstObjctsFromParentModelView()
    {
        if (!IsInheritModelView || !IsLoadInheritModel)
        {
            return;
        }

        foreach ((string name, int code) in _CurrentModelData)
        {
            if (InheritParent?.GetModelByName(name) is not { } source)
            {
                continue;
            }

            if (CurrentModelData.ContainsKey(name))
            {
                Log.Error($"{name}  在submodellist中重复了！");
                continue;
            }

            SceneObject copy = source.Object.Copy(ModelOperatorHandle!.modelParent);
            copy.Name = copy.Name.Replace("(Clone)", "");
            copy.SetLayerOfTree(ModelLayer);
            Model part = copy.Get<Model>()!;
            part.modelRenderCtrl = null; // the source's one shows and hides the source
            part.curMeshCollider = null;
            CurrentModelData[name] = part;
            Adopt(part, code, name);
            part.resetState();
        }
    }

    /// <summary>Puts another part in the place of the one of that name, which is hidden.</summary>
    public void ReplaceCurrentModelData(string name, Model part)
    {
        if (CurrentModelData.TryGetValue(name, out Model? former))
        {
            CurrentModelData[name] = part;
            if (former != part)
            {
                former.Alive()?.HideAlone();
            }
        }
    }

    /// <summary>Parts that the list doesn't name are hidden.</summary>
    protected void ResetDisplayByAnimSubmodelList(string? json)
    {
        Dictionary<string, int> codes = StringUtils.isNull(json) ? [] : PartCodes.Read(json);
        foreach ((string name, Model part) in CurrentModelData)
        {
            part.Alive()?.resetState(codes.GetValueOrDefault(name));
        }
    }

    protected void ResetDisplayByFbxName(string templateName, int code)
    {
        HideAllModels();
        if (LoadTemplate.instance.FindTemplateInstance(templateName, this)?.Get<TemplateData>() is not { } template)
        {
            return;
        }

        for (int i = 0; i < template.models.Length; i++)
        {
            if (CurrentModelData.ContainsKey(template.name[i]))
            {
                template.models[i].Alive()?.resetState(code);
            }
        }
    }

    private void Join(string fullName, Model part)
    {
        part.Object.Layer = ModelLayer;
        bool isKnown = _CurrentModelData.TryGetValue(fullName, out int code);
        if (!isKnown || CurrentModelData.GetValueOrDefault(fullName).Alive() is not null)
        {
            part.BecomeHide(); // it is no part of the view, or a second copy that nothing would control
            return;
        }

        CurrentModelData[fullName] = part;
        string shortName = PublicTools.GetModelNameWithNoPrefixInScene(fullName, _kevrNoun?.camParentRot);
        Adopt(part, code, shortName.Length > 0 ? shortName : part.Object.Name);
        if (part.Object.Name != fullName)
        {
            part.modelAliasName = fullName;
        }

        if (part.isIndependent)
        {
            ShowFirstState(part);
            return;
        }

        if (shortName.Length > 0)
        {
            part.isPrefix = true;
            part.prefix = fullName.Replace(shortName, "");
        }

        NoIndependicesModelList.Add(part);
    }

    private void Adopt(Model part, int code, string plainName)
    {
        SubmodelDefined definitions = SubmodelDefined.GetInstance();
        part.state_index = code;
        part.CurrentModelView = this;
        part.IgnoreInitRenderType = AnimationFlag;
        part.isIndependent = !definitions.GetInDependentBoolByModelName(plainName);
        if (!part.isIndependent)
        {
            part.parentModelName = definitions.GetParentNameByModelName(plainName);
        }
    }

    private void ShowFirstState(Model part)
    {
        if (AnimationFlag)
        {
            part.BecomeHide();
        }
        else
        {
            part.resetState();
        }
    }

    /// <summary>Pieces that came with an earlier template learn of their new siblings.</summary>
    private void ForgetOldGroups()
    {
        var groups = NoIndependicesModelList.Select(part => part.parentModelName).ToHashSet();
        if (groups.Count == 0)
        {
            return;
        }

        foreach (Model part in CurrentModelData.Values)
        {
            if (!part.isIndependent && groups.Contains(part.parentModelName))
            {
                part.modelRenderCtrl = null;
            }
        }
    }
}
