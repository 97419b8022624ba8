namespace Kelto.Module;

/// <summary>Content that is treated apart.</summary>
public sealed partial class SceneManagement
{
    /// <summary>Content that never gets the menu of layers.</summary>
    public static IReadOnlySet<string> LayerUseNounList { get; } = new HashSet<string>(
    [
        .. Count("DCST", 1, 5), "DCST007", "DCST008", "RA0901001", "ARZYSA002", "ARZYSA013", "ARZYSA017", "ARZYSA020",
        "ARZYRA002", .. Count("ARZYRA", 4, 6), .. Count("ARZYRA", 8, 37), .. Count("ARZYRA", 40, 42),
        "ARZYNE006", "ARZYNE008", "ARZYNE010", "ARZYNE019", "ARZYNE020", "GJQST02",
        .. Count("RA0801", 1, 16), "RA0801018", "JCMXST001F", "FGGQY01", .. Count("WG_", 1, 7), .. Count("GKJG_", 1, 4),
    ]);

    /// <summary>Content that turns about what is selected.</summary>
    public static IReadOnlySet<string> canUseAutoSelectCenterNoun { get; } = new HashSet<string>(
    [
        "SA0101047", "SA0102021", "SA0103041", "GXBZ0002", "GXJG0001", "JRQZD0001",
        .. Count("JCMXST", 16, 19), "SA0603030", "SA0902012", "JCMXST001M", "JCMXST001F", "QX101", "QX102", "QX103",
        .. Count("AA0100", 1, 14).Select(noun => noun + "N"),
    ]);

    /// <summary>The user's choice between the two right menus of whole bodies.</summary>
    public string LayerMenuState
    {
        get => World.Settings.GetText("LayerMenuState");
        set => World.Settings.Set("LayerMenuState", value);
    }

    public bool LayerMenuUseIsOk => PublicData.instance.kevrNoun is { sceneType: "MODELS" } noun
        && !LayerUseNounList.Contains(noun.nounNo);

    public bool IsWhiteListNoun =>
        PublicData.instance.kevrNoun is { } noun && canUseAutoSelectCenterNoun.Contains(noun.nounNo);

    /// <summary>Keeps the choice and opens the current content again with it.</summary>
    public void ChangeLayerMenuType(string layerState)
    {
        LayerMenuState = layerState;
        if (PublicData.instance.kevrNoun is { } noun)
        {
            EngineMessageManager.Instance.changeSubmodel(noun.nounNo, AddScentType.ReplaceCurrent, PPTRkeyMode.CopyPTT);
        }
    }

    private static IEnumerable<string> Count(string prefix, int first, int last) =>
        Enumerable.Range(first, last - first + 1).Select(number => $"{prefix}{number:D3}");
}
