/*
 * Switches trigger points, their pain areas, muscles and skin on and off, and swaps the material
 * of a point's crosses. A point is found by its number among _cfdModels, which is empty until the
 * points have loaded, so earlier calls for a point change nothing. The last child of a point is
 * its pain area. The flags _isShowSkin and _isShowTTQ keep the last state of their switches, and
 * selecting a point applies them again.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What of the points and of the body is shown.</summary>
public sealed partial class CFDModelViewV2
{
    private const string Skin = "integumentary_3";
    private const string Muscles = "JR";

    private List<SceneObject> _cfdModels = [];
    private string[] pifus = [];
    private string[] jirous = [];

    /// <summary>Points that are shown later come with their pain area.</summary>
    public void HideAllTongQuModels()
    {
        foreach (SceneObject point in _cfdModels)
        {
            point.IsOn = false;
            PainOf(point)?.IsOn = true;
        }
    }

    /// <summary>Shows a point's crosses alone.</summary>
    public void SetCfdVisibleByCfdNo(string number) => SetTongQuVisibleByCfdNo(number, false);

    public void SetTongQuVisibleByCfdNo(string number, bool show)
    {
        if (Find(number) is { } point)
        {
            point.IsOn = true;
            PainOf(point)?.IsOn = show;
        }
    }

    public void SelectCfdByCfdNo(string number, bool high)
    {
        if (Find(number) is not { } point)
        {
            return;
        }

        PainOf(point)?.IsOn = high;
        foreach (SceneObject marker in point.Get<cfdParentCtrl>()?.cfdXList ?? [])
        {
            if (marker.Get<cfdXItem>() is { } looks && marker.Get<MeshRenderer>() is { } face)
            {
                face.Material = high ? looks.highMat : looks.normalMat;
            }
        }
    }

    public void SetPifuVisible(bool show)
    {
        _isShowSkin = show;
        SetModelsVisible(pifus = NamesOf(Skin, pifus), show);
    }

    public void SetWholeJrVisible(bool show) => SetModelsVisible(jirous = NamesOf(Muscles, jirous), show);

    /// <summary>All muscles but those that would cover the point, or none but the point's own.</summary>
    public void SetJrVisibleOnSingCfd(bool show)
    {
        // With show, all muscles go on and those in hide_muscle go off; without it, all go off and
        // those in height_muscle come on. The whole set has to be switched first, or it would undo
        // the trigger's exceptions.
        SetWholeJrVisible(show);
        if (currentTrigger is { } trigger)
        {
            SetModelsVisible((show ? trigger.hide_muscle : trigger.height_muscle).Split(','), !show);
        }
    }

    public void SetTengTongQUVisible(bool show)
    {
        // The flag is kept even when no point is chosen, so the next selection follows it.
        _isShowTTQ = show;
        if (currentTrigger is { } trigger)
        {
            SetTongQuVisibleByCfdNo(trigger.trigger_no, show);
        }
    }

    private static SceneObject? PainOf(SceneObject point) => point.Children.LastOrDefault();

    private SceneObject? Find(string number) => _cfdModels.Find(point => point.Name == number);

    /// <summary>Asked for again until the template is there.</summary>
    private string[] NamesOf(string template, string[] known) => known.Length > 0
        ? known
        : LoadTemplate.instance.FindTemplateInstance(template, this)?.Get<TemplateData>()?.name ?? [];
}
