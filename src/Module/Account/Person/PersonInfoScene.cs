using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Name, picture, sex and identity of the member.</summary>
public sealed class PersonInfoScene() : BaseFguiKeltoScene("PersonInfoScene")
{
    /// <summary>The member's "mbName", "mbHeadUrl", "mbSex", "identityTitle" and "mbId".</summary>
    public required JsonNode?[] userInfo { get; init; }

    public override void SceneBuild()
    {
        base.SceneBuild();
        _ = new PersonInfoSceneFuntion(this, FunctionID.PersonInfoPage, true) { userInfo = userInfo };
        _ = new ExitSceneFunction(this, FunctionID.ExitFunction, true, ExitMode.removeToLastPage);
    }
}

public sealed class PersonInfoSceneFuntion(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseSceneFunction(scene, fid, defaultEventActive)
{
    public required JsonNode?[] userInfo { get; init; }

    public override void UiInstance(bool isHorizontal) => _uiAgent = PortraitPage.Create(this, "PersonInfoPage", "PersonInfoPage");

    public void IdentityList(Action<JsonArray?> callback) => UserSystem.Instance.GetAllIdentity(callback);

    public void GotoBack()
    {
        kelto_log.kelto_write_log("返回");
        GoBack();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.GHomePage && para is bool isShown)
        {
            UiDisplay(isShown);
        }
    }
}
