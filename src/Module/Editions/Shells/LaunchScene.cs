using System.Collections;
using Kelto.Engine;

// The rehabilitation edition has a launch scene of the same name.
namespace Kelto.Module.CommonUI;

/// <summary>The base of the other editions: restores the user's session, then opens the shared home page.</summary>
public sealed class LaunchScene() : BaseKeltoScene("Launch", "NULL")
{
    /// <summary>Without an answer the app goes on as a guest who is offline.</summary>
    private const float LoginSeconds = 8;

    public static void Goto()
    {
        Splash.Show();
        SceneManagement.instance.AddScene(new LaunchScene(), AddScentType.Overlay, 0);
    }

    /// <summary>Nothing about the device goes out before the user has agreed, which the home asks for.</summary>
    public override void Init()
    {
        base.Init();
        UIManager.StatusBarHeight = Module.LaunchScene.LeastTop;
        UserSystem.Instance.Init();
        LoadTemplate.instance.loadPase = LOAD_PHASE.NORMAL;
        if (UserSystem.GlobalAgree)
        {
            SessionCheck.Start(Process());
        }
        else
        {
            EditionHome.Open();
            SessionCheck.Start();
        }
    }

    private static IEnumerator Process()
    {
        bool isValid = false;
        IEnumerator check = UserSystem.Instance.CheckToken();
        while (check.MoveNext())
        {
            isValid = check.Current is true;
            yield return null;
        }

        if (!isValid)
        {
            bool hasAnswer = false;
            double latest = World.Current.Clock.GameTime + LoginSeconds;
            LoginSystem.Instance.LoginByTourist(() => hasAnswer = true, () => hasAnswer = true);
            yield return Wait.Until(() => hasAnswer || World.Current.Clock.GameTime >= latest);
        }

        EditionHome.Open();
    }
}
