/*
 * Tells whether a text is the name of a known canvas panel, by looking it up in one fixed set. The
 * set is filled once, before its first use, and nothing here changes it afterwards, so callers
 * need no preparation and no order of calls. The lookup takes a full name with its ending, so a
 * caller has to put the form's letter on before asking.
 */
namespace Kelto.Module;

/// <summary>
/// The canvas panels by name. One that ends in "H" is the landscape form of a panel, one in "V" the portrait
/// form; a panel without such a name is the same in both.
/// </summary>
public static class UIModuleName
{
    /// <summary>
    /// A panel is known only in the forms listed: PaintMapPanelH has no portrait partner,
    /// GHAnimPanelV no landscape one, and CutPanel stands without either letter. A new panel needs
    /// an entry for each of its forms, or the lookup denies it. Order has no meaning here, and a
    /// name entered twice would count once.
    /// </summary>
    private static readonly HashSet<string> names =
    [
        "CranialNervePanelH", "CranialNervePanelV", "DZFXMessagePanelH", "DuanCengPanelH", "DuanCengPanelV",
        "ResMenuListView", "JGCSPanelH", "JGCSPanelV", "TipDialogPanelH", "TipDialogPanelV", "PPTTipDialogPanelH",
        "TitlePanelH", "TitlePanelV", "ImgShowPanelH", "ImgShowPanelV", "RightMainPanelH", "RightMainPanelV",
        "CursorModePanelH", "CursorModePanelV", "JLSearchPanelH", "JLSearchPanelV", "JLSearchPanelGHH", "JLSearchPanelGHV",
        "JLSearchPanelv2H", "JLSearchPanelv2V", "ChallengeGamePanelH", "ChallengeGamePanelV", "OralPoumianPanelH",
        "OralPoumianPanelV", "CirculatorySystemPanelH", "CirculatorySystemPanelV", "CirculatorySystemUiPanelH",
        "CirculatorySystemUiPanelV", "CranialNerveUiPanelH", "CranialNerveUiPanelV", "NerveConductionPanelH",
        "NerveConductionPanelV", "ACUQiuMenuListPanelH", "ACUQiuMenuListPanelV", "MaskPanelH", "MaskPanelV",
        "CanvasPEWAH", "CanvasPEWAV", "CanvasPEWABottomH", "CanvasPEWABottomV", "CanvasPEWAPouMianH",
        "CanvasPEWAPouMianV", "AnimPanelH", "AnimPanelV", "GHAnimPanelV", "UserTipPanelH", "UserTipPanelV",
        "RecordPanelH", "RecordPanelV", "XiaoRenPanelH", "XiaoRenPanelV", "PaintMapPanelH", "LabelPanelH",
        "LabelPanelV", "GIFSharePanelH", "GIFSharePanelV", "LayerPanelH", "LayerPanelV", "ImportImagePanelH",
        "ImportImagePanelV", "CFDRightMenuPanelH", "CFDRightMenuPanelV", "KayaLeftMenuPanelH", "KayaLeftMenuPanelV",
        "ZSMXPointUIPanelH", "ZSMXPointUIPanelV", "ACUExamToolPanelH", "ACUExamToolPanelV", "AcuTouchAreaPanelH",
        "AcuTouchAreaPanelV", "AcuPracticeToolPanelH", "AcuPracticeToolPanelV", "AcuXunXingToolPanelH",
        "AcuXunXingToolPanelV", "PoseVideoPlayerPanelH", "PoseVideoPlayerPanelV", "DeepMotionPanelH",
        "DeepMotionPanelV", "KFAppraisePDFPanelV", "WebViewPanelV", "CommonLeftPanelH", "CommonLeftPanelV",
        "VRTipDialogPanel", "DbErrorTipDialogPanelH", "DbErrorTipDialogPanelV", "RKeyPanelH", "ProgressPanelH",
        "ModelMessagePanelH", "ModelMessagePanelV", "AnimationMenuPanelH", "AcuParentPanelH", "AcuParentPanelV",
        "ModelOperatePanelH", "ModelOperatePanelV", "CutPanel", "ShotAreaPanel", "LayerGuidePanelV",
        "UpgradeVersionPanel", "CanvasPEWASearchH", "CanvasPEWASearchV", "SLAnimPanelH", "SLAnimPanelV",
        "VideoPlayerPanelH", "VideoPlayerPanelV", "VideoPlayerPanelUMPH", "VideoPlayerPanelUMPV",
        "VideoPlayerPanelJH", "VideoPlayerPanelGuiH", "VideoPlayerPanelGuiV", "VideoPlayerPanelGuiUMPH",
        "VideoPlayerPanelGuiUMPV", "VRVideoPlayerPanel", "KFMenuPanelH", "LCJPMenuPanelH", "PainMenuPanelH",
        "JLMenuPanelH", "KevrModelLibPanelH", "MedicalModelLibPanelH", "JGCSModelLibPanelH", "PPTPlayerScenePage",
        "PPTRKeyPanelH", "StageSliderPanelH", "AnimChangePanelH", "LeftInfoPanelH", "LeftSideBarPanelH",
        "LeftViewListPanelH", "RightSideBarPanelH", "GuideTouchPanelH", "GuideTouchPanelV", "TopMenuPanelH",
        "TopMenuPanelV", "CanvasDrawLineEntityH", "CanvasDrawLineEntityV",
    ];

    /// <summary>
    /// Compares whole names, with case, and neither adds nor strips an ending: "CutPanel" gives
    /// true but "CutPanelH" false, and "TitlePanelH" gives true but "TitlePanel" false. An empty
    /// text gives false, as it isn't in the set.
    /// </summary>
    public static bool IsHaveField(string name) => names.Contains(name);
}
