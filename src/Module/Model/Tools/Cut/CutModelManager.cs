using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The cuts of one view: the newest piece of a part stands in the part's place.</summary>
public sealed class CutModelManager(FullAnatomyModelView view)
{
    public Dictionary<string, CutModelInfo> CutModelDic { get; } = [];

    /// <summary>Told how far an upload is: 0 at its start, 1 at its end.</summary>
    public Action<float>? Progress { get; set; }

    public void Add(CutModel cut)
    {
        if (!CutModelDic.TryGetValue(cut.ModelName, out CutModelInfo? history))
        {
            if (!view.CurrentModelData.TryGetValue(cut.ModelName, out Model? source))
            {
                return;
            }

            source.isCut = true;
            CutModelDic[cut.ModelName] = history = new CutModelInfo(cut.ModelName);
        }

        history.Add(cut);
        PutInPlace(cut.ModelName, cut.CurrentModel);
    }

    /// <summary>Takes a cut back; its objects stay with the caller.</summary>
    public void Remove(CutModel cut)
    {
        if (!CutModelDic.TryGetValue(cut.ModelName, out CutModelInfo? history))
        {
            return;
        }

        history.Remove(cut);
        if (history.GetCurrent() is { } before)
        {
            PutInPlace(cut.ModelName, before.CurrentModel);
            return;
        }

        CutModelDic.Remove(cut.ModelName);
        if (cut.soureModel.Alive() is { } source)
        {
            source.isCut = false;
            PutInPlace(cut.ModelName, source);
        }
    }

    /// <summary>Saves what the view shows of its cuts, for a mark; answers none when that has failed.</summary>
    public void UploadModel(Action<MarkerCutEntity?> callback)
    {
        Progress?.Invoke(0);
        var upload = new CutUpload([.. CutModelDic.Values.Select(history => history.GetCurrent()).OfType<CutModel>()]);
        Tick.StartRoutineInvoke(upload.Send(record =>
        {
            Progress?.Invoke(1);
            callback(record);
        }));
    }

    /// <summary>All cuts and their objects go.</summary>
    public void Clear()
    {
        foreach (CutModelInfo history in CutModelDic.Values.ToArray())
        {
            while (history.GetCurrent() is { } cut)
            {
                Remove(cut);
                cut.Destory();
            }
        }
    }

    private void PutInPlace(string name, Model? part)
    {
        if (part.Alive() is { } living)
        {
            view.ReplaceCurrentModelData(name, living);
        }
    }
}
