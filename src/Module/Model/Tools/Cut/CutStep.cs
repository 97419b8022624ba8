using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Cuts parts of a view along one plane and keeps what lies on one side.</summary>
internal sealed class CutStep(FullAnatomyModelView view, Plane plane, bool keepsPositive)
{
    private readonly ViewLooks before = new(view);
    private readonly HashSet<string> cutNames = [];

    public CutModelBackEvent Record { get; } = new();

    /// <summary>False when the plane leaves the part as good as whole; then nothing changes.</summary>
    public bool Cut(string name)
    {
        if (view.GetModelByName(name) is not { IsGone: false } source)
        {
            return false;
        }

        SceneObject above = (view.GetCutModel(name)?.father ?? source.Object).Parent!;
        SceneObject[] pieces = Split(source, above);
        if (pieces.Length < 2)
        {
            Array.ForEach(pieces, piece => piece.Destroy());
            return false;
        }

        (SceneObject kept, SceneObject dropped) = keepsPositive ? (pieces[0], pieces[1]) : (pieces[1], pieces[0]);
        dropped.Destroy();
        PartLook look = source.Look;
        var cut = new CutModel(view, name, Wrap(kept, name, above));
        view.CutModelManager.Add(cut);
        cut.CurrentModel!.Look = look;
        Record.Result.Add(cut);
        cutNames.Add(name);
        return true;
    }

    /// <summary>Hides a part that wasn't cut when its middle lies on the side that is let go.</summary>
    public void HideBeyond(string name)
    {
        if (!cutNames.Contains(name) && view.GetModelByName(name) is { IsGone: false, isActive: true } part
            && part.Object.Get<MeshRenderer>() is { } shown
            && Plane.DotCoordinate(plane, shown.WorldBox.Centre) > 0 != keepsPositive)
        {
            part.HideAlone();
        }
    }

    /// <summary>Tells everybody of the step; it can be undone when it changed anything.</summary>
    public void End()
    {
        Record.Changes = before.Changes();
        view.SendMessageInModelView(FunctionID.All_Exclude_Myself, FunctionID.All, SceneMessageCMD.CutDown, null);
        if (Record.Changes.Count > 0)
        {
            view.SendMessageInModelView(
                view.Id, FunctionID.All_Exclude_Myself, SceneMessageCMD.RecordOneEvent,
                new EventRecord(FunctionID.Cut, CutModelBackEvent.CutBackEventString, Record));
        }

        view.UpdateDisplayModelsListInformation();
        view.CountLayers();
        view.SendMessageInModelView(FunctionID.Cut, FunctionID.All_Exclude_Myself, SceneMessageCMD.OneOperaEventEnd, null);
    }

    /// <summary>The pieces of a copy, the one on the plane's positive side first; the part itself stays.</summary>
    private SceneObject[] Split(Model source, SceneObject above)
    {
        SceneObject[] pieces = [];
        void Take(SceneObject[] made) => pieces = made;
        SceneObject copy = CopyOf(source, above);
        EventCenter.AddListener<SceneObject[]>(EventType.IsCut, Take);
        Guard.Run(source, () => copy.Send("Split", new[] { plane }));
        EventCenter.RemoveListener<SceneObject[]>(EventType.IsCut, Take);
        copy.Destroy();
        return pieces;
    }

    private static SceneObject CopyOf(Model source, SceneObject above)
    {
        SceneObject copy = source.Object.Copy(above);
        copy.Name = source.Object.Name;
        Model part = copy.Get<Model>()!;
        part.modelRenderCtrl = null; // the source's one shows and hides the source
        part.curMeshCollider = null;
        part.isIndependent = true;
        if (source.Object.Get<SkinnedRenderer>() is { } bent)
        {
            copy.Get<SkinnedRenderer>()!.DestroyNow();
            copy.GetOrAdd<MeshHolder>().Mesh = bent.TakePose();
            copy.GetOrAdd<MeshRenderer>().Materials = bent.Materials;
        }

        if (copy.Get<ShatterTool>() is null)
        {
            BoneMono looks = BoneMono.Add(copy);
            copy.Add(new ShatterTool { fillCut = !looks.IsSheet });
        }

        return copy;
    }

    private static SceneObject Wrap(SceneObject kept, string name, SceneObject above)
    {
        var wrapper = new SceneObject(name + "_C", above);
        kept.SetParent(wrapper, keepWorldPlace: false);
        return wrapper;
    }
}
