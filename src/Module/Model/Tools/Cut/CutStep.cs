using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Cuts parts of a view along one plane and keeps what lies on one side.</summary>
internal sealed class CutStep(FullAnatomyModelView view, Plane plane, bool keepsPositive)
{
    /// <summary>A hidden copy of a part, whose pieces are being worked out on another thread.</summary>
    public sealed record Waiting(string Name, Model Source, SceneObject Copy, Task Work);

    /// <summary>Skin with some of the fat below it.</summary>
    private const float SheetThickness = 0.003f;

    private readonly Plane[] planes = [plane];
    private readonly ViewLooks before = new(view);
    private readonly HashSet<string> cutNames = [];

    public CutModelBackEvent Record { get; } = new();

    /// <summary>Cuts a part at once.</summary>
    public bool Cut(string name) => Begin(name) is { } work && Finish(work);

    /// <summary>Nothing can be seen of it yet; none without such a part.</summary>
    public Waiting? Begin(string name)
    {
        if (view.GetModelByName(name) is not { IsGone: false } source)
        {
            return null;
        }

        SceneObject copy = CopyOf(source, Above(name, source));
        copy.Get<MeshRenderer>()!.IsOn = false;
        copy.Get<ShatterTool>()!.KeepsPositive = keepsPositive;
        return new Waiting(name, source, copy, copy.Get<ShatterTool>()!.Prepare(planes));
    }

    /// <summary>False when the plane leaves the part as good as whole; then nothing changes.</summary>
    public bool Finish(Waiting work)
    {
        (string name, Model source, SceneObject copy, _) = work;
        SceneObject[] pieces = Split(copy);
        if (pieces.Length < 2)
        {
            Array.ForEach(pieces, piece => piece.Destroy());
            return false;
        }

        (SceneObject kept, SceneObject dropped) = keepsPositive ? (pieces[0], pieces[1]) : (pieces[1], pieces[0]);
        dropped.Destroy();
        PartLook look = source.Look;
        var cut = new CutModel(view, name, Wrap(kept, name, Above(name, source)));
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

    private SceneObject Above(string name, Model source) => (view.GetCutModel(name)?.father ?? source.Object).Parent!;

    /// <summary>The pieces of a copy, the one on the plane's positive side first; the part itself stays.</summary>
    private SceneObject[] Split(SceneObject copy)
    {
        SceneObject[] pieces = [];
        void Take(SceneObject[] made) => pieces = made;
        copy.Get<MeshRenderer>()!.IsOn = true;
        EventCenter.AddListener<SceneObject[]>(EventType.IsCut, Take);
        Guard.Run(copy, () => copy.Send("Split", planes));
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
            BoneMono looks = BoneMono.Of(copy);
            copy.Add(new ShatterTool { fillCut = !looks.IsSheet, Thickness = looks.IsSheet ? SheetThickness : 0 });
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
