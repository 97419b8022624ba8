/*
 * Puts questions and notes in front of the user by packing text, labels and answers into an object
 * array, which becomes the data of a panel shown by name. The short ShowAlertModule overloads all
 * end in the seven-argument one, which also ties a question to the current scene. An open question
 * is later found by its Y delegate, through Find, and not by its panel name. The courseware and VR
 * variants go straight to ShowModule, without the definition or the tie to the scene.
 */
namespace Kelto.Module;

/// <summary>Questions and notes that lie over everything.</summary>
public static partial class UIManager
{
    private const string VrAlert = "VRTipDialogPanel";

    /// <summary>Asks for a confirmation. With nothing but a text it is a note that closes itself.</summary>
    public static void ShowAlertModule(
        bool isHorizotal, string? cont, string? title, string? y, string? n, Action? Y, Action? N)
    {
        string name = isHorizotal ? "TipDialogPanelH" : "TipDialogPanelV";
        ModuleDefined.GetInstance().AddDefinition(name, true, 3);
        ShowModule(name, AlertData(isHorizotal, cont, title, y, n, Y, N));
        if (Y is not null)
        {
            // Looks the panel up when the callback runs: if another question has taken its place
            // by then, Find gives null and nothing is cancelled.
            ScenePlaced.FindQuietly<SceneManagement>()?.getCurrentScene()?.TakeAlong(() => Find(Y)?.OnCancelClicked());
        }
    }

    public static void ShowAlertModule(bool isHorizotal, string? cont, Action? Y) =>
        ShowAlertModule(isHorizotal, cont, null, null, null, Y, null);

    /// <summary>
    /// Title comes before text here, unlike in the other overloads. Both are strings, so the
    /// compiler won't notice a mix-up.
    /// </summary>
    public static void ShowAlertModule(bool isHorizotal, string? title, string? cont, Action? Y, Action? N) =>
        ShowAlertModule(isHorizotal, cont, title, null, null, Y, N);

    public static void ShowAlertModule(bool isHorizotal, string? cont) =>
        ShowAlertModule(isHorizotal, cont, null, null, null, null, null);

    /// <summary>The usual question before something is left.</summary>
    public static void ShowAlertModule(Action? Y, Action? N)
    {
        MultiLanguageSystem texts = MultiLanguageSystem.Instance;
        ShowAlertModule(
            IsHorizontal, texts.GetTxtContent(13), texts.GetTxtContent(12), texts.GetTxtContent(14), texts.GetTxtContent(15),
            Y, N);
    }

    /// <summary>Takes the question with this answer away; another may have come in its place.</summary>
    internal static void CloseAlert(Action Y) => Find(Y)?.Withdraw();

    /// <summary>
    /// OfType also skips modules whose panel is null.
    /// </summary>
    private static TipDialogPanel? Find(Action Y) =>
        _moduleList.Select(module => module.GetPanel()).OfType<TipDialogPanel>().FirstOrDefault(panel => panel.Asks(Y));

    /// <summary>The question inside the courseware player.</summary>
    public static void ShowAlertModulePPT(
        bool isHorizotal, string? cont, string? title, string? y, string? n, Action? Y, Action? N) =>
        ShowModule(
            isHorizotal ? "PPTTipDialogPanelH" : "TipDialogPanelV", AlertData(isHorizotal, cont, title, y, n, Y, N));

    public static void ShowVRAlertModule(string? cont, string? title, string? y, string? n, Action? Y, Action? N) =>
        ShowModule(VrAlert, new object?[] { cont, title, y, n, Y, N });

    public static void HideVRAlertModule() => HideModule(VrAlert, true);

    /// <summary>
    /// The order is a contract with the panel that unpacks it; VR data lacks the leading
    /// orientation, so its indexes are one lower.
    /// </summary>
    private static object AlertData(
        bool isHorizotal, string? cont, string? title, string? y, string? n, Action? Y, Action? N) =>
        new object?[] { isHorizotal, cont, title, y, n, Y, N };
}
