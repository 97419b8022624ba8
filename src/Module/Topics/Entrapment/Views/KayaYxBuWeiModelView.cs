/*
 * Shows the skin with the affected areas of one place, taken from the scene as a comma-parted
 * list. The base calls ShowFirstState after loading and again on Reset, and all the work of this
 * view happens there.
 */
using System.Numerics;

namespace Kelto.Module;

/// <summary>Shows on the skin which areas suffer. Nothing can be chosen here.</summary>
public sealed class KayaYxBuWeiModelView : KayaModelView
{
    /// <summary>
    /// Empty when the scene is no KayaThirdScene or names no areas.
    /// </summary>
    private readonly string[] YinXiangBuWeiList;

    private KayaYxBuWeiModelView(
        BaseKeltoScene scene, string noun, FunctionID id, Vector3 place, List<string>? emergency, List<string>? hidden)
        : base(scene, noun, id, place, emergency, hidden) => YinXiangBuWeiList = Split((scene as KayaThirdScene)?.YinXiangBuWei ?? "");

    public static KayaYxBuWeiModelView Create(
        BaseKeltoScene scene, string noun, FunctionID functionId, Vector3 screenLocation, PPTRkeyMode pptRkeyMode,
        List<string>? additionalEmergencyList = null, List<string>? additionalHideModelList = null) =>
        new(scene, noun, functionId, screenLocation, additionalEmergencyList, additionalHideModelList);

    protected override void ShowFirstState()
    {
        ShowSkin(true);
        SetModelsVisible(YinXiangBuWeiList, true);
        ChangeCamera(CameraParams, false);
        StartNear(BoxOf(YinXiangBuWeiList));
        // With their colliders off, the parts no longer answer to taps. Parts that are gone are
        // skipped.
        foreach (Model part in CurrentModelData.Values.Where(part => !part.IsGone))
        {
            part.BecomeDisanableCollider();
        }
    }
}
