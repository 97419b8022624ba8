using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The templates of the two deeper levels, which come and go with them.</summary>
public sealed partial class SJKYCtrl
{
    private readonly List<AssetLoad> areaLoads = [];
    private AssetLoad? placesLoad;

    /// <summary>The places where the nerve is trapped, once they are there.</summary>
    public SceneObject? KYModel => placesLoad?.Instance.Alive();

    public bool HasPlaces => placesLoad is not null;

    public bool HasAreas => areaLoads.Count > 0;

    private static SceneObject? Parent => LoadTemplate.instance.modelParent;

    /// <summary>Where the nerve can be trapped; taps choose among the places.</summary>
    public void ShowKAYAModel()
    {
        if (old_kevr_Kaya_Nerve is { } nerve && placesLoad is null)
        {
            placesLoad = Catalogue.Current.Create(nerve.nevel_no, Parent);
            SJKYUI?.ShowKYUI(true);
            ShowSkin(true);
            SetTaps(true);
            Run(ShowPlaces(placesLoad, nerve));
        }
    }

    /// <summary>What suffers from the chosen place. Without one there is nothing to show.</summary>
    public void ShowQY()
    {
        if (old_kevr_Kaya_Info is not { yinxiangbuwei_no.Length: > 0 } place || HasAreas)
        {
            return;
        }

        SetTaps(false);
        kelto_log.kelto_write_log("SJKYUI.kevr_Kaya_Info.yinxiangbuwei_no----" + place.yinxiangbuwei_no);
        areaLoads.AddRange(place.yinxiangbuwei_no.Split(',').Select(name => Catalogue.Current.Create(name, Parent)));
        Run(ShowAreas([.. areaLoads]));
    }

    public void BackSJ()
    {
        Catalogue.Current.Release(placesLoad);
        (placesLoad, oldKYPoint, old_kevr_Kaya_Info) = (null, null, null);
        SetTaps(false);
    }

    public void BackKY()
    {
        areaLoads.ForEach(Catalogue.Current.Release);
        areaLoads.Clear();
        KYModel?.IsOn = true;
        SetTaps(true);
    }

    private IEnumerator ShowPlaces(AssetLoad load, kevr_kaya_nerve nerve)
    {
        yield return load;
        if (load != placesLoad)
        {
            yield break;
        }

        if (load.Instance is null)
        {
            kelto_log.error_log(load.Error);
        }

        foreach (Model place in load.Instance?.AllBelow<Model>(alsoOff: true) ?? [])
        {
            place.BecomeDisplay();
        }

        SJKYUI?.FillPlaces(nerve);
    }

    /// <summary>The level opens when all areas have come or failed.</summary>
    private IEnumerator ShowAreas(AssetLoad[] loads)
    {
        foreach (AssetLoad load in loads)
        {
            yield return load;
        }

        if (areaLoads.Contains(loads[0]))
        {
            KYModel?.IsOn = false;
            SJKYUI?.ShowQYUI(true);
        }
    }
}
