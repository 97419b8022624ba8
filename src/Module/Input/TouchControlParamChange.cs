using System.Globalization;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Fields to try out the speeds of the gestures. They take effect at once and are not saved.</summary>
public sealed class TouchControlParamChange : PanelStack.BasePanel
{
    protected override void Created()
    {
        TouchController gestures = TouchController.instance;
        Join("Param1", gestures.rotateMouseSpeedX, value => gestures.rotateMouseSpeedX = value);
        Join("Param2", gestures.rotateMouseSpeedY, value => gestures.rotateMouseSpeedY = value);
        Join("Param3", gestures.rotateTouchSpeedX, value => gestures.rotateTouchSpeedX = value);
        Join("Param4", gestures.rotateTouchSpeedY, value => gestures.rotateTouchSpeedY = value);
        Join("Param7", ComponentConfig.TouchZoomSpeed, value => ComponentConfig.TouchZoomSpeed = value);
    }

    /// <summary>Text that is no number leaves the value as it is.</summary>
    private void Join(string name, float value, Action<float> change)
    {
        CanvasInput field = Object.AllBelow<CanvasInput>(alsoOff: true).First(part => part.Object.Name == name);
        field.Object.Add<ChangeInputFieldCursor>();
        field.Text = value.ToString(CultureInfo.InvariantCulture);
        field.OnEnded.Add(text =>
        {
            if (float.TryParse(text, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number))
            {
                change(number);
            }
        });
    }
}
