using System.Drawing;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>The living model in its window on a page: it can be turned, brought nearer and moved.</summary>
internal sealed class ModelWindowScene(ShotItem record, kevr_noun row, RectangleF window, Action back) : BaseKeltoScene(row)
{
    private const float WindowOrder = 20;

    private BaseModelView? view;
    private bool hasStarted;

    public event Action? Stands;

    public override void SceneBuild()
    {
        MarkerEntity mark = record.MarkerEntity ?? new MarkerEntity
        {
            nounNo = record.content,
            markData = record.mkdata,
            KevrNoun = record.mkdata.Length == 0 ? tempNoun : null,
        };
        string type = record.sceneType.Length > 0 ? record.sceneType : SceneType;
        view = ModelViewFactory.GetModelViewByType(this, mark, type) ?? throw new InvalidDataException($"views of {type} can't be shown on a page");
        view.SetScreenWindow(window);
        view.ViewCamera!.Order = WindowOrder;
        view.AddMoves();
        _ = new PPTModelAnimationFunction(view, (EnumModelRotationMode)record.animModeIndex);
        this.TakeBackKeyWhile(nameof(ModelWindowScene), static () => true, back);
        AddExit(ExitMode.InnerEngine);
    }

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        if (!hasStarted)
        {
            hasStarted = true;
            view!.SendMessageInModelView(FunctionID.Scene, FunctionID.PPTModelAnimation, SceneMessageCMD.PPTModelAnimation, null, true);
            Stands?.Invoke();
        }
    }

    /// <summary>Gives the model another part of the screen.</summary>
    public void Fill(RectangleF pixels)
    {
        if (view?.ViewCamera.Alive() is { } camera)
        {
            view.Window = pixels;
            camera.Viewport = ModelOperatorHandle.ScreenShare(pixels);
        }
    }
}
