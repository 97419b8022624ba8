/*
 * Cuts two parts, uploads them to a test server, opens a new view from the saved mark and compares
 * its pieces with the first ones. Another test switches the server off and expects null as the
 * answer. View looks up the current scene's first view at every use, so after a change of scene it
 * gives another object; a test that needs the old one keeps it in a variable.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>Cuts go to the server with a mark, and come back in a view that is made from it.</summary>
public sealed class CutSavingTests : IDisposable
{
    private const string Content = "FCYS0001";
    private const string Thigh = "GuGu_L";
    private const string Buttock = "TunDaJi_L";

    private readonly RunningServer program = new(withPages: true);

    private static FullAnatomyModelView View => (FullAnatomyModelView)SceneManagement.instance.getCurrentScene()!.modelViewList[0];

    public void Dispose() => program.Dispose();

    [Fact]
    public void ASavedCutComesBackWithItsFace()
    {
        program.World.Posts.Add(() => EngineMessageManager.Instance.changeSubmodel(Content, AddScentType.ReplaceCurrent, PPTRkeyMode.CopyPTT));
        UntilOpen(null);
        FullAnatomyModelView first = View;
        program.World.Posts.Call(() =>
        {
            first.ReplaceModelForEnterCuting();
            // A point is on the positive side where its product with the normal plus d is above 0.
            // With -Y and the middle as d, that is the lower half of the thigh; the buttock's
            // plane is turned round and keeps the upper half.
            var step = new CutStep(first, new Plane(-Vector3.UnitY, Middle(Thigh)), keepsPositive: true);
            Assert.True(step.Cut(Thigh));
            Assert.True(new CutStep(first, new Plane(Vector3.UnitY, -Middle(Buttock)), keepsPositive: true).Cut(Buttock));
        });
        program.World.Frame.RunMany(30);
        float top = Top(Thigh);
        MarkerCutEntity? saved = null;
        // A refused upload answers with null, so the record alone couldn't tell a refusal from an
        // answer that is still to come.
        bool isAnswered = false;
        program.World.Posts.Add(() => first.CutModelManager.UploadModel(record => (saved, isAnswered) = (record, true)));
        program.Until(() => isAnswered, "the upload");
        Assert.Equal($"{Thigh}_C,1,{Buttock}_C,1,", saved!.cutList);
        // The local folder of this cut must be gone after the upload, so the new view can't take
        // its pieces from there.
        Assert.False(Directory.Exists(PublicData.instance.cutMeshPath.TrimEnd('/') + "/" + saved.timeStamp));

        var mark = new MarkerEntity { nounNo = Content, KevrNoun = first.SaveShotNoun(), markerCuts = saved };
        program.World.Posts.Add(() =>
            EngineMessageManager.Instance.OpenScene(new ModelsKeltoScene(mark, PPTRkeyMode.CopyPTT), AddScentType.ReplaceCurrent));
        UntilOpen(first);
        program.Until(() => View.CutModelManager.CutModelDic.Count == 2, "the pieces");
        program.World.Frame.RunMany(30);
        Assert.Equal(top, Top(Thigh), 0.002f);
        Assert.Equal((true, false), (View.GetModelByName(Buttock)!.Object.IsOnInTree, View.CurrentModelData.ContainsKey(Buttock + "_01")));
        CullFaceVectorMono face = View.GetModelByName(Thigh)!.Object.Children.Single().Get<CullFaceVectorMono>()!;
        program.Until(() => face.tissue?.MainTexture is not null, "the picture of the face");
    }

    [Fact]
    public void ARefusedUploadIsReported()
    {
        program.World.Posts.Add(() => EngineMessageManager.Instance.changeSubmodel(Content, AddScentType.ReplaceCurrent, PPTRkeyMode.CopyPTT));
        UntilOpen(null);
        program.SwitchOff();
        // Starts as a record, since null is the answer that is waited for.
        var saved = new MarkerCutEntity();
        program.World.Posts.Add(() => View.CutModelManager.UploadModel(record => saved = record));
        program.Until(() => saved is null, "the answer");
    }

    private void UntilOpen(FullAnatomyModelView? before)
    {
        // Both scenes have the same SceneNoun, so the view itself is compared to know that the new
        // one is there.
        program.Until(
            () => SceneManagement.instance.getCurrentScene() is { SceneNoun: Content } scene && scene.isRuning() && View != before, Content);
        // A fresh body has the muscle's piece _01, one made from a mark has the cut muscle
        // instead. Either shows that the parts have come.
        program.Until(() => View.State == ModelViewState.Run && View.GetModelByName(Buttock + "_01") is not null | View.GetCutModel(Buttock) is not null, "the body");
        program.World.Frame.RunMany(3);
    }

    private static float Middle(string part) => View.GetModelByName(part)!.Object.Get<MeshRenderer>()!.WorldBox.Centre.Y;

    private static float Top(string part) => View.GetModelByName(part)!.Object.Get<MeshRenderer>()!.WorldBox.Max.Y;
}
