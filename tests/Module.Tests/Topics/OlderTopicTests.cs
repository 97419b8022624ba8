using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>Bones and muscles in the older views.</summary>
public sealed class OlderTopicTests : IDisposable
{
    private readonly OlderStage stage = new(("GuGu_L", default, -1), ("JingGu_L", new Vector3(1, 0, 0), -1));
    private readonly BzjgFunctionTypeCtrl bones = new SceneObject("Bones").Add<BzjgFunctionTypeCtrl>();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("""{"kevr_Noun":{"submodelList":"{\"GuGu_L\":-1}"},"kevr_bzjg":{"sm_name":"GuGu_L","type":"BZ"}}""")]
    [InlineData("""{"kevr_noun":{"submodelList":"{'GuGu_L':-1}"},"kevr_bzjg":{"sm_name":"GuGu_L","type":"BZ"}}""")]
    [InlineData("""{"kevr_bzjg":{"sm_name":"GuGu_L","type":"BZ"}}""")]
    public void The_host_shows_one_landmark_on_its_bone_and_back_leads_to_the_view(string asked)
    {
        kevr_noun view = PublicData.instance.kevrNoun!;
        view.submodelList = """{"GuGu_L":-1,"JingGu_L":-1}""";
        OlderView.Current.Open(view);
        EngineMessageManager.Instance.onRNMessage(HostMessage("chooseGXBZ", asked));
        Assert.Equal((true, "GuGu_L"), (bones.isSingle, stage.Shown));
        SceneManagement.instance.LeaveDetail(SceneManagement.instance.CurrentSubScene!);
        Assert.Equal((false, "GuGu_LJingGu_L", view), (bones.isSingle, stage.Shown, PublicData.instance.kevrNoun));
    }

    private static string HostMessage(string name, string data) => EngineMessageManager.MessagePrefix
        + System.Text.Json.JsonSerializer.Serialize(new { id = "1", seq = "", name, data });
}
