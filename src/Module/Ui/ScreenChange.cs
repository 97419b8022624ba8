using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Gives the older views the things of the orientation of now, and knows whether the device is a tablet. Each pair
/// has the portrait thing first, then the landscape one.
/// </summary>
public sealed class ScreenChange : Component
{
    private bool _isPad;

    public static ScreenChange? instance => ScenePlaced.Find<ScreenChange>();

    public SceneObject?[] mainUICanvers { get; set; } = new SceneObject?[2];

    public SceneObject?[] Logos { get; set; } = new SceneObject?[2];

    public SceneObject?[] ImageNoModel { get; set; } = new SceneObject?[2];

    public SceneObject?[] gameBoxTriggers { get; set; } = new SceneObject?[2];

    public bool IsTablet() => _isPad;

    public void SetIsPad(bool isPad) => _isPad = isPad;

    public void SetHorzontal() => Change(1);

    public void SetVerical() => Change(0);

    private void Change(int form)
    {
        Switch(mainUICanvers[1 - form], false);
        if (UIFunction.instance is { } canvas)
        {
            Switch(canvas.Logo, false);
            canvas.Logo = Logos[form];
            Switch(canvas.Logo, true);
            canvas.ImageNoModel = ImageNoModel[form];
        }

        ScenePlaced.Find<BoxControll>()?.BoxTemplate = gameBoxTriggers[form];
    }

    private static void Switch(SceneObject? thing, bool isOn) => thing.Alive()?.IsOn = isOn;
}
