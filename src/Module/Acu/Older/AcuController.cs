namespace Kelto.Module;

/// <summary>The older ways into the search of acupoints and out of the view. The search itself is <see cref="JLSearchPanel"/>.</summary>
public static class AcuController
{
    private const string NotFound = "没有找到穴位";

    /// <summary>Leaves the view for the home page.</summary>
    public static void ClickModelLibBack()
    {
        kelto_log.kelto_write_log("点击了返回按钮");
        EngineMessageManager.SendMessageToRn(SceneInnerMessage.ClickModelLibBack, "");
        SystemManager.DispatchGameHome();
        OlderView.Current.Leave();
    }

    public static void GetEngineMsg(EngineMessage message)
    {
        kelto_log.kelto_write_log("acuController message name = " + message.name);
        if (message.name == "openSearch" && PEWACtrl.instance is not null)
        {
            JLSearchControler.Instance.ShowJlSearchPanel();
        }
    }

    /// <summary>Shows an acupoint by its hex-coded name.</summary>
    public static void searchACU(string hexName)
    {
        string content = PublicData.instance.kevrNoun?.nounNo ?? "";
        Dictionary<string, object?>? row = new AcuDaoImpl().getSearchAcuData(StringUtils.HexStringToString(hexName), "");
        if (row is null || content.Contains("ACUBW") || content.Contains("ACUTDX"))
        {
            HttpTool.ToastMsg(NotFound);
            return;
        }

        PEWACtrl.instance?.SearchACU($"{row["no"]},{row["qiu"]}");
    }

    public static void closeWin() => JLSearchControler.Instance.HideJlSearchPanel();
}
