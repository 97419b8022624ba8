using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Turns the button on its object into a switch of multi-selection.</summary>
public sealed class EnterMutiClick : Component
{
    protected override void Created() => Object.Get<CanvasButton>()!.OnClick.Set(() =>
        UIFunction.instance?.OpenMultiChoose(ModelControll.instance is { is_multi_Mode: false }));
}
