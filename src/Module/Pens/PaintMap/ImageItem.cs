using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>A picture that the user has laid over a model. It can be chosen, moved, sized and taken away.</summary>
public sealed class ImageItem : Component, ICanvasPress, ICanvasHover
{
    /// <summary>After a press the model may be picked again in this time.</summary>
    private const float PickAgainSeconds = 0.5f;

    /// <summary>The file on this device; empty while the place is free.</summary>
    public string localUrl { get; set; } = "";

    /// <summary>The address on the server, once it has one.</summary>
    public string url { get; set; } = "";

    public float weith { get; set; }

    public float height { get; set; }

    /// <summary>The frame with its handles.</summary>
    public SceneObject? selectedImg => Object.Find("Selected");

    /// <summary>Owns the picture; without one it lies over an older view.</summary>
    public ImportImageFunction? importImageFunction { get; set; }

    public void Pressed(CanvasPointer pointer)
    {
        Pick(false);
        if (selectedImg is { IsOn: false })
        {
            importImageFunction?.OnImageSeleced(this);
        }
    }

    public void Released(CanvasPointer pointer) => Tick.AddTimeoutInvoke(TurnOnModeCtl, PickAgainSeconds);

    public void Entered(CanvasPointer pointer) => Pick(false);

    public void Left(CanvasPointer pointer) => TurnOnModeCtl();

    public void OnDelete()
    {
        localUrl = "";
        Object.IsOn = false;
        importImageFunction?.OnDeleteImage(this);
    }

    protected override void Started()
    {
        Object.Find("Selected/BtnUR")?.IsOn = false;
        Object.Find("Selected/BtnDL")?.IsOn = false;
        Object.Get<SetBoxColliderPosition>()?.Refrash = true;
    }

    private void TurnOnModeCtl() => Pick(true);

    /// <summary>An older view picks parts by itself.</summary>
    private void Pick(bool isOn)
    {
        if (importImageFunction is null)
        {
            ScenePlaced.FindQuietly<ModelClickController>()?.SetClickActive(isOn);
        }
    }
}
