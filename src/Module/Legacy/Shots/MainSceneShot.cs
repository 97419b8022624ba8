namespace Kelto.Module;

/// <summary>The main view while a detail of it is shown.</summary>
public sealed record MainSceneShot(
    kevr_noun? mainSceneName, touch_params location_Params, List<modelData> mdatas, string right_layer,
    List<string> selection, List<string> littleModels);
