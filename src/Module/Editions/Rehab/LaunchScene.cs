namespace Kelto.Module;

/// <summary>The base of the stack in the rehabilitation edition.</summary>
public sealed class LaunchScene() : BaseKeltoScene("Launch", "NULL")
{
    public static void Goto() => SceneManagement.instance.AddScene(new LaunchScene(), AddScentType.Overlay, 0);
}
