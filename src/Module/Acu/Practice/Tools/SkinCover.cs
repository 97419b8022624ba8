using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The skin that covers bones and muscles: whole, clear, or away for a look at them.</summary>
internal sealed class SkinCover(AnatomyModelView view)
{
    public const string Template = "integumentary_3";

    /// <summary>Shorts and the like; they would cover points.</summary>
    public static readonly string[] Clothes = ["PF_PEWA_ZheDang", "PF_Nan_KuZi"];

    private List<string>? pifuModelNameList;
    private Material? _pfChangeMat;
    private bool isAway;

    /// <summary>The alpha of clear skin; 1 is whole skin.</summary>
    public float transparentVaule { get; private set; } = 0.4f;

    private List<string> Parts => pifuModelNameList ?? [];

    /// <summary>Shows what lies below the skin and takes the clothes off; once, until it is forgotten.</summary>
    public void InitModelUsingList()
    {
        if (pifuModelNameList is null)
        {
            pifuModelNameList = [.. view.PartsOfTemplate(Template).Except(Clothes)];
            view.SetModelsVisible(Clothes, false);
            view.SetModelsVisible([.. view.PartsOfTemplate("GG"), .. view.PartsOfTemplate("JR")], true);
        }
    }

    /// <summary>The view has been reset: the parts are to be shown anew.</summary>
    public void Forget() => pifuModelNameList = null;

    public void SetAway(bool isOn)
    {
        isAway = isOn;
        view.SetModelsVisible(Parts, !isOn);
    }

    public void SetClear(bool isClear) => SetAlpha(isClear ? transparentVaule : 1);

    /// <param name="alpha">Kept for the next time, unless it is 1.</param>
    public void SetAlpha(float alpha)
    {
        if (alpha == 1)
        {
            view.ApplyModels(Parts, static part => part.BecomeNormal());
            view.SetModelsVisible(Parts, !isAway);
            return;
        }

        transparentVaule = alpha;
        view.ApplyModels(Parts, part =>
        {
            part.BecomeTranslucent();
            _pfChangeMat ??= part.translucentMat?.Copy();
            _pfChangeMat?.Colour = _pfChangeMat.Colour with { A = alpha };
            part.ChangeMaterial(_pfChangeMat ?? part.translucentMat!);
        });
    }
}
