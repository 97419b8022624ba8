/*
 * Holds the strings by which panels are addressed, and the choice of parent for a panel.
 * UIPanelProxy looks up the module definition and the panel's class by such a name, so a value
 * changed here has to change wherever it serves as a key.
 */
namespace Kelto.Module.PanelStack;

/// <summary>The names of the desktop panels.</summary>
public static class UIPanelType
{
    public const string LoginViewPanel_PC = "LoginViewPanel_PC";
    public const string RegistPanel_PC = "RegistPanel_PC";
    public const string ChangePasswordPanel_PC = "ChangePasswordPanel_PC";
    public const string IdentityChoosePanel_PC = "IdentityChoosePanel_PC";
    public const string BindPhoneNumPanel_PC = "BindPhoneNumPanel_PC";
    public const string CodeImagePanel_PC = "CodeImagePanel_PC";
    public const string Home_PC = "Home_PC";
    public const string HelpFeedBack_PC = "HelpFeedBack_PC";
    public const string My_PC = "My_PC";
    public const string LoadingPanel_PC = "LoadingPanel_PC";
    public const string SearchPanel_PC = "SearchPanel_PC";
    public const string ChangeView_PC = "ChangeView_PC";
    public const string Set_PC = "Set_PC";
    /// <summary>
    /// Here the value differs from the constant's name, so the identifier can't stand in for the
    /// string as it could with the others.
    /// </summary>
    public const string KeltoVideoPlayer = "Canvas-VideoPlayer";
    public const string BookPanel = "BookPanel";
    public const string BookSecond = "BookSecond";
    public const string EmptyPanel = "EmptyPanel";
    public const string LogoutPanel = "LogoutPanel";
    public const string TouchControlPanel = "TouchControlPanel";
    public const string PptPlayer = "PptPlayer";
}

/// <summary>The object below which a panel appears.</summary>
public enum UIFrameworkCanvasParent
{
    Default,
    AndroidParent,
}
