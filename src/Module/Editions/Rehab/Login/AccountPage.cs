using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// A form of the account pages: its main button works once every field is filled. The enter key does the same, or
/// goes on to the next empty field.
/// </summary>
public abstract class AccountPage : CustomGComponent
{
    private GInput[] fields = [];
    private UiObject? confirm;

    [BindingPath]
    protected readonly UiObject _topAdapter = null!;

    [BindingPath]
    protected readonly GTopNavigation _topNav = null!;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _topAdapter.Height = TopAdapter.GetHeight();
    }

    protected void Join(UiObject button, Action confirmed, params GInput[] needed)
    {
        (confirm, fields) = (button, needed);
        button.OnClick.Add(confirmed);
        foreach (GInput field in needed)
        {
            field.onChanged.Add(Refresh);
            ((UiInput)field!).OnSubmit.Add(() => GoOn(needed, confirmed));
        }

        Refresh();
    }

    internal static void GoOn(GInput[] fields, Action confirmed)
    {
        if (Array.Find(fields, field => field.text.Length == 0) is { } empty)
        {
            ((UiInput)empty!).RequestFocus();
        }
        else
        {
            confirmed();
        }
    }

    /// <summary>A code by message, for which the captcha has to be read first.</summary>
    protected static void AskWithCaptcha(GInput number)
    {
        if (LoginSystem.Instance.SetPhoneNum(number.text))
        {
            Launcher.GraphCaptcha();
        }
    }

    private void Refresh() => confirm!.IsEnabled = fields.All(field => field.text.Length > 0);
}
