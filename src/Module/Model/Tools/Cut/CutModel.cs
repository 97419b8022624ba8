using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A piece that a cut left of a part, shown in the part's place.</summary>
public sealed class CutModel
{
    private const string CutEnding = "_C";

    /// <summary>The wrapper's first child is the piece; below it lie the caps of its cut faces.</summary>
    public CutModel(FullAnatomyModelView modelView, string modelName, SceneObject wrapper)
    {
        ModelName = modelName.EndsWith(CutEnding, StringComparison.Ordinal) ? modelName[..^CutEnding.Length] : modelName;
        father = wrapper;
        target = wrapper.Children[0];
        target.Name = target.Name.Replace("(Clone)", "");
        target.SetLayerOfTree(modelView.ModelLayer);
        cutfaceList = [.. target.Children];
        soureModel = modelView.GetModelByName(ModelName);
        CurrentModel = target.Get<Model>();
        if (CurrentModel is not null)
        {
            soureModel?.CopyState(CurrentModel);
        }
    }

    public string ModelName { get; }

    public SceneObject father { get; }

    public SceneObject target { get; }

    public List<SceneObject> cutfaceList { get; }

    /// <summary>The part, or the piece before this cut.</summary>
    public Model? soureModel { get; }

    public Model? CurrentModel { get; }

    public Model? GetModel() => CurrentModel;

    public void ApplyModel(ModelOperaType operation) => CurrentModel.Alive()?.ApplyModel(operation);

    public void Destory()
    {
        cutfaceList.ForEach(face => face.Destroy());
        target.Destroy();
        father.Destroy();
    }
}
