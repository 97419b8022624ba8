namespace Kelto.Module;

/// <summary>The same scene for setting the camera of a landmark's row.</summary>
public sealed class SingleBzjgCameraParamsRecordScene(
    string noun, string sceneType, AnatomyModelView? parent, string subModelName, string colorKey,
    kevr_bzjg row, List<BZJGXT>? list, PPTRkeyMode mode)
    : SingleGxBzjgKeltoScene(
        noun, sceneType, parent, subModelName, colorKey, list, BzjgXtModelView.GetTypeBySceneType(sceneType), mode)
{
    public kevr_bzjg curRecordbzjg { get; } = row;

    protected override SceneTheme Theme => SceneTheme.Kept;
}
