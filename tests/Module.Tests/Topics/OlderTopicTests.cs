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
        SceneManagement.instance.Older.LeaveDetail(SceneManagement.instance.CurrentSubScene!);
        Assert.Equal((false, "GuGu_LJingGu_L", view), (bones.isSingle, stage.Shown, PublicData.instance.kevrNoun));
    }

    [Fact]
    public void A_tapped_muscle_end_shows_its_muscle_for_three_seconds_or_until_the_view_is_left()
    {
        DBUtils._DBInstance.ExecuteSqls(
        [
            new("create table if not exists kevr_rgb_split_img (rgb text, split_name text, pengzhuangkuang text, split_type text)"),
            new("create table if not exists kevr_rgb (mod_name text, ch_name text, qrgb text, zrgb text, q_load_model_list text, s_load_model_list text)"),
            new("insert into kevr_rgb_split_img (rgb, split_name, pengzhuangkuang, split_type) values ('1', '../x', 'GuGu_L', 'QZD')"),
            new("insert into kevr_rgb (mod_name, ch_name, qrgb, q_load_model_list) values ('JingGu_L', '', '1', 'JingGu_L')"),
        ]);
        NewQZDCtrl ends = new SceneObject("Ends").Add<NewQZDCtrl>();
        ends.SetQzdClickModelState(true);
        Model spot = stage["GuGu_L"];
        spot.Object.Tag = "ALL_START_STOP";
        stage["JingGu_L"].BecomeHide();
        stage.World.Frame.Run(0.02f);
        Vector3 finger = ModelStage.Over(spot.Place.Position);

        ends.QzdClickModel(finger);
        stage.World.Frame.RunMany(50, 0.05f);
        Assert.Equal("GuGu_LJingGu_L", stage.Shown);
        stage.World.Frame.RunMany(20, 0.05f);
        Assert.Equal("GuGu_L", stage.Shown);

        ends.QzdClickModel(finger);
        Assert.Equal("GuGu_LJingGu_L", stage.Shown);
        SceneManagement.instance.Unload();
        Assert.Equal(("GuGu_L", false), (stage.Shown, ends.isQZD));
    }

    [Fact]
    public void Blood_rests_in_the_heart_while_its_flow_is_off()
    {
        DBUtils._DBInstance.ExecuteSqls(
        [
            new("create table if not exists ChoiceConditions (choiceid text, name text, modelnames text)"),
            new("delete from ChoiceConditions"),
            new("insert into ChoiceConditions values ('10001', '', 'JingGu_L'), ('10003', '', 'GuGu_L')"),
        ]);
        const string Resting = "xy_XunHuan_XueYe_xingzang_03";
        OlderStage.Load((Resting, default));

        CirculatorySystemCtrl.Instance.OnSwitchData(CirculatorySystemEnum.XYXH3, false);
        Assert.Equal(("JingGu_L", true), (stage.Shown, stage[Resting].isActive));
        CirculatorySystemCtrl.Instance.OnSwitchData(CirculatorySystemEnum.XYXH3, true);
        Assert.Equal(("GuGu_LJingGu_L", false), (stage.Shown, stage[Resting].isActive));
        CirculatorySystemCtrl.Instance.OnSwitchData(CirculatorySystemEnum.XYXH1, false);
        Assert.Equal(("GuGu_L", false), (stage.Shown, stage[Resting].isActive));
    }

    private static string HostMessage(string name, string data) => EngineMessageManager.MessagePrefix
        + System.Text.Json.JsonSerializer.Serialize(new { id = "1", seq = "", name, data });
}
