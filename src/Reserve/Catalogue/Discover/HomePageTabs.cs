namespace Kelto.Module;

/// <summary>A tab of a home that is one ready page without data of its own.</summary>
public abstract class HomeTabFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive, string component)
    : BaseSceneFunction(scene, fid, defaultEventActive)
{
    public override void UiInstance(bool isHorizontal) => _uiAgent = PortraitPage.Create(this, "HomePage", component);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.GHomePage && para is bool isShown)
        {
            UiDisplay(isShown);
        }
    }

    /// <summary>The home itself shows and hides its tabs.</summary>
    public override void UiDisplay(bool visible)
    {
    }
}

/// <summary>The case library.</summary>
public sealed class CaseLibPageFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : HomeTabFunction(scene, fid, defaultEventActive, "CaseLibPageContent");

/// <summary>The digital books.</summary>
public sealed class DigitalBooksPageFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : HomeTabFunction(scene, fid, defaultEventActive, "DigitalBooksPageContent");
