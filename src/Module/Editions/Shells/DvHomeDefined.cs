using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>What the entries of the acupuncture edition's home open.</summary>
public sealed class DvHomeDefined : SingletonBase<DvHomeDefined>
{
    /// <summary>An entry says by its menu type what it is; one without is a plain content.</summary>
    public void HomeTabJumpUtil(JsonNode? item)
    {
        string menuType = item.TextOf("menuType");
        switch (menuType)
        {
            case "Acu_Point" or "Acu_Anatomy" or "Acu_Meridian" or "3D_Meridian" or "Acu_Puncture":
                GotoView("", item.TextOf("appId"), "");
                break;
            case "Specific_Acupoint" or "Meridian_System":
                P_DROV.AcuChapterScene.Build(item!);
                break;
            case "ACU_LIB" or "DISEASE_LIB":
                var library = (JsonObject)item!.DeepClone();
                (library["modelName"], library["category"]) = (item.TextOf("fy_name"), menuType);
                AcuMenuScene.Build(library);
                break;
            case var none when StringUtils.isNull(none) && item.TextOf("app_type") is "microlesson" or "acu":
                GotoView("", item.TextOf("app_id"), "");
                break;
        }
    }

    /// <summary>A banner may stand for one of the libraries.</summary>
    public void JumpUtilForBanner(JsonNode banner) => HomeBanners.JumpUtilForBanner(
        banner.TextOf("type_id"), banner.TextOf("type"), banner.TextOf("content"), banner, (type, content) =>
        {
            if (type != "module")
            {
                return false;
            }

            if (content is "ACU_LIB" or "DISEASE_LIB")
            {
                HomeTabJumpUtil(banner);
            }

            return true;
        });

    public void GotoView(string title, string appId, string videoUrl) => Launcher.GotoView(appId, videoUrl);

    /// <summary>Opens a content and names the acupoint that it shows first.</summary>
    public void GotoSingleAcu(string title, string appId, string acupoint)
    {
        SceneManagement.instance.SendParaToNextScene("searchAcu", $"{appId},{acupoint}");
        GotoView(title, appId, "");
    }
}
