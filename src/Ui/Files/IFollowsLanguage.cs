namespace Kelto.Ui;

/// <summary>A part of a panel that shows its texts anew when the language changes.</summary>
internal interface IFollowsLanguage
{
    void Retell();
}
