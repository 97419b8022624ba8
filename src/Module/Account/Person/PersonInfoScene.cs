/*
 * Opens the member's page with a copy of five member fields, read when Goto is called. They pass
 * by position from the scene to its function and on to the panel. The function also fetches the
 * identities and shows or hides the page on a GHomePage message.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Name, picture, sex and identity of the member.</summary>
public sealed class PersonInfoScene() : BaseFguiKeltoScene("PersonInfoScene")
{
    /// <summary>The member's "mbName", "mbHeadUrl", "mbSex", "identityTitle" and "mbId".</summary>
    public required JsonNode?[] userInfo { get; init; }

    /// <summary>
    /// The order of the keys is a contract: the panel takes index 0 as the name, 1 as the picture,
    /// 2 as the sex and 3 as the identity's title.
    /// </summary>
    public static void Goto() => SceneManagement.Open(
        new PersonInfoScene
        {
            userInfo = [.. new[] { "mbName", "mbHeadUrl", "mbSex", "identityTitle", "mbId" }
                .Select(key => (JsonNode?)UserSystem.Instance.Member(key))],
        },
        AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new PersonInfoSceneFuntion(this) { userInfo = userInfo };
}

public sealed class PersonInfoSceneFuntion(BaseKeltoScene scene)
    : PageFunction(scene, CareMode.IsOn ? "GH_PersonInfoPage" : "PersonInfoPage", "PersonInfoPage", FunctionID.PersonInfoPage)
{
    public required JsonNode?[] userInfo { get; init; }

    public void IdentityList(Action<JsonArray?> callback) => UserSystem.Instance.GetAllIdentity(callback);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        // A message whose para isn't a bool changes nothing here.
        if (cmd == SceneMessageCMD.GHomePage && para is bool isShown)
        {
            UiDisplay(isShown);
        }
    }
}
