namespace Kelto.Module;

/// <summary>Brings the lists of models in line with a model file. For the content team.</summary>
[SceneFor("FBX_TOOL")]
public sealed class FbxToolsKeltoScene(string noun) : PageScene(noun, "FBX_TOOL")
{
    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        SceneManagement.SendEndTitleMsg();
    }

    protected override BaseSceneFunction MakePage() => new FBXToolTest(this, FunctionID.Scene);
}
