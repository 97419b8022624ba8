namespace Kelto.Module;

/// <summary>A page of the package "CommonLogin" with its bar and, perhaps, a help button.</summary>
public abstract class CommonAccountPanel<T> : GPanel<T>
    where T : CommonAccountFunction
{
    private protected virtual string BarName => "comp_nav";

    private protected ComponentNavigationBar Bar => (ComponentNavigationBar)GetChild(BarName)!;

    public override void DoTopAdapter(float height) => Bar.DoTopAdapter(height);

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        Bar.OnBackClick.Add(BindingFunction.GotoBack);
        On("btn_help", BindingFunction.GotoHelp, mayLack: true);
    }

    /// <summary>The button asks for a code for that field, then counts down.</summary>
    private protected void JoinCode(ButtonGetCode button, ComponentInputField account) =>
        button.OnClickGetCode.Add(() => BindingFunction.GetCode(account.text, () => button.StartCountDown(ButtonGetCode.UsualSeconds)));
}
