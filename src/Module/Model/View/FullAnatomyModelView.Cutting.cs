using Kelto.Engine;

namespace Kelto.Module;

/// <summary>While cutting, whole models stand in for their pieces.</summary>
public partial class FullAnatomyModelView
{
    private readonly Dictionary<string, string> CutSpecialModelDic = [];
    private IReadOnlyList<(string Whole, string[] Pieces)> wholes = [];

    /// <summary>The whole models stand in the table of parts.</summary>
    public bool IsCutting { get; private set; }

    public List<string> CutSpecailModelList { get; } = [];

    /// <summary>Parts of templates that can be cut.</summary>
    public List<string> CanCutedModelsList { get; } = [];

    public List<string> CanCutedAssetList { get; } = [];

    /// <summary>The form, whole or pieces, that is not in the table of parts.</summary>
    public Dictionary<string, Model> SpecialCurrentModelData { get; } = [];

    public override void LoadAssetAfter(SceneObject? root)
    {
        base.LoadAssetAfter(root);
        if (root?.Get<TemplateData>() is { } template && CanCutedAssetList.Contains(root.Name.Replace("(Clone)", "")))
        {
            CanCutedModelsList.AddRange(template.models.OfType<Model>().Select(part => part.Object.Name));
        }
    }

    public void AddModelWithCutVersion(string asset)
    {
        CanCutedAssetList.Add(asset);
        if (asset is WholeModels.Bones or WholeModels.Muscles)
        {
            CanCutedAssetList.Add(WholeModels.CutPrefix + asset);
        }
    }

    /// <summary>Pieces of which some are hidden, faded or cut stay as they are.</summary>
    public void ReplaceModelForEnterCuting()
    {
        IsCutting = true;
        foreach ((string whole, string[] pieces) in wholes)
        {
            if (SpecialCurrentModelData.TryGetValue(whole, out Model? model) && GetCutModel(whole) is null && CommonLook(pieces) is { } look)
            {
                CurrentModelData[whole] = model;
                model.Look = look;
                foreach (string piece in pieces)
                {
                    SetModelVisible(piece, false);
                    CurrentModelData.Remove(piece, out Model? part);
                    SpecialCurrentModelData.TryAdd(piece, part!);
                }
            }
        }
    }

    public void ReplaceModelForExitCuting()
    {
        RecoeryCurrentModelDataForExitCutting();
        IsCutting = false;
    }

    public bool isSpecialCutModel(string name) => CutSpecailModelList.Contains(name);

    public bool isSpecialModel(string name) => CutSpecailModelList.Contains(name);

    public bool IsRelationToSpecialModel(string name) => CutSpecialModelDic.ContainsKey(name);

    public List<string> GetSpecialModelChildren(string name) => [.. PiecesOf(name)];

    /// <summary>Puts pieces in the place of whole models.</summary>
    public string ReplaceSpecialModelList(string commaList)
    {
        string[] names = commaList.Split(',');
        return string.Join(
            ',', [.. names.Where(name => !isSpecialModel(name)), .. names.Where(isSpecialModel).SelectMany(PiecesOf)]);
    }

    public void Repair_CurrentModelData(string cutName)
    {
        string name = cutName.EndsWith("_C", StringComparison.Ordinal) ? cutName[..^2] : cutName;
        foreach (string piece in PiecesOf(name))
        {
            _CurrentModelData.Remove(piece);
        }
    }

    /// <summary>Puts whole models that were cut in the place of their pieces.</summary>
    public void ReplaceSpecialModelInCutMode(List<string> names)
    {
        foreach (string cut in CutModelManager.CutModelDic.Keys)
        {
            if (names.RemoveAll(PiecesOf(cut).Contains) > 0)
            {
                names.Add(cut);
            }
        }
    }

    /// <summary>A step meets the parts that it was made on: a cut whole models, all others their pieces.</summary>
    internal override void Replay(EventRecord step, Action replay)
    {
        bool wasCutting = IsCutting;
        bool isCut = step.data is CutModelBackEvent;
        SwitchCutting(isCut);
        replay();
        SwitchCutting(wasCutting);
        if (isCut || wasCutting)
        {
            UpdateDisplayModelsListInformation();
            CountLayers();
        }
    }

    /// <summary>Puts a saved piece in the place of the part that it was cut from.</summary>
    internal void ShowCutPiece(string name, SceneObject wrapper)
    {
        if (wrapper.Children.Count == 0 || wrapper.Children[0].Get<Model>() is not { } part)
        {
            return;
        }

        part.CurrentModelView = this;
        var cut = new CutModel(this, name, wrapper);
        part.state_index = cut.soureModel?.state_index ?? PartState.Shown;
        CutModelManager.Add(cut);
        part.resetState();
        foreach (CullFaceVectorMono face in cut.cutfaceList.Select(face => face.Get<CullFaceVectorMono>()).OfType<CullFaceVectorMono>())
        {
            Guard.Follow(face, face.ReadPicture($"{PublicData.instance.cutMeshPath.TrimEnd('/')}/{GetCutTimeStamp()}"));
        }
    }

    public void NoticeIsCanCut()
    {
        IEnumerable<string> templates = (_kevrNoun?.secondLoad ?? "").Split(':', ',');
        SendMessageInModelView(
            Id, FunctionID.All_Exclude_Myself, SceneMessageCMD.IsCanCut, templates.Any(CanCutedAssetList.Contains));
    }

    public bool GetIsCanCut() =>
        CurrentDisplayModelList.Count > 0 && CurrentDisplayModelList.TrueForAll(CanCutedModelsList.Contains);

    public List<string> GetCanCutModelsList() => CanCutedModelsList;

    private void SwitchCutting(bool isCutting)
    {
        if (isCutting && !IsCutting)
        {
            ReplaceModelForEnterCuting();
        }
        else if (IsCutting && !isCutting)
        {
            ReplaceModelForExitCuting();
        }
    }

    /// <summary>None when the pieces differ, or aren't all there.</summary>
    private PartLook? CommonLook(string[] pieces)
    {
        List<Model> parts = [.. pieces.Where(piece => GetCutModel(piece) is null).Select(CurrentModelData.GetValueOrDefault).OfType<Model>()];
        return parts.Count == pieces.Length && parts.TrueForAll(part => (part.isActive, part.isTranslucent) == (parts[0].isActive, parts[0].isTranslucent))
            ? parts[0].Look
            : null;
    }

    private string[] PiecesOf(string whole) => wholes.FirstOrDefault(row => row.Whole == whole).Pieces ?? [];

    /// <summary>The systems of the body can be cut; the whole models of bones and muscles are loaded where the content has them.</summary>
    private void AddCutModel()
    {
        foreach (string template in (_kevrNoun?.secondLoad ?? "").Split(':', ','))
        {
            if (WholeModels.CanBeCut(template))
            {
                AddModelWithCutVersion(template);
            }
        }

        wholes = WholeModels.Of(CanCutedAssetList);
        foreach ((string whole, string[] pieces) in wholes)
        {
            CutSpecailModelList.Add(whole);
            _CurrentModelData.TryAdd(whole, PartState.Hidden);
            foreach (string piece in pieces)
            {
                CutSpecialModelDic[piece] = whole;
            }
        }

        IEnumerable<string> assets = CanCutedAssetList
            .Where(name => name.StartsWith(WholeModels.CutPrefix, StringComparison.Ordinal) && Catalogue.Current.Has(name));
        foreach (string asset in assets.Concat(CutSpecialAsset))
        {
            AddTemplateToLoadList(true, asset, false);
        }
    }

    private void ConstruuctSpecialCurrentModelData()
    {
        foreach (string whole in CutSpecailModelList)
        {
            if (CurrentModelData.TryGetValue(whole, out Model? model))
            {
                SpecialCurrentModelData[whole] = model;
            }
        }
    }

    private void RecoeryCurrentModelDataForExitCutting()
    {
        foreach ((string whole, string[] pieces) in wholes)
        {
            if (GetCutModel(whole) is not null)
            {
                SetModelsVisible(pieces, false); // what the cut left stands for them
                Array.ForEach(pieces, piece => CurrentModelData.Remove(piece));
            }
            else if (SpecialCurrentModelData.TryGetValue(whole, out Model? model))
            {
                bool wasShown = model.isActive;
                SetModelVisible(whole, false);
                CurrentModelData.Remove(whole);
                BringBack(pieces, wasShown);
            }
        }
    }

    private void BringBack(string[] pieces, bool isShown)
    {
        foreach (string piece in pieces)
        {
            if (SpecialCurrentModelData.TryGetValue(piece, out Model? part))
            {
                CurrentModelData.TryAdd(piece, part);
            }

            if (isShown)
            {
                SetModelVisible(piece, true);
            }
        }
    }
}
