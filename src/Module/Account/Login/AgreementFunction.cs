namespace Kelto.Module;

/// <summary>A page that signs somebody in, for which the agreement has to be ticked. Every page starts without the tick.</summary>
public abstract class AgreementFunction(BaseKeltoScene scene, string component) : CommonAccountFunction(scene, component)
{
    public bool IsAgree
    {
        get;
        set
        {
            field = value;
            OnChangeIsAgree?.Invoke();
        }
    }

    public Action? OnChangeIsAgree { get; set; }

    public Action? OnNotAgree { get; set; }

    public void GotoH5Policy() => CommonWebJump.Instance.HandleJumpWebPage("隐私政策", false);

    public void GotoH5Agreement() => CommonWebJump.Instance.HandleJumpWebPage("用户服务协议", false);

    /// <summary>Otherwise the page and a dialog ask for the tick.</summary>
    private protected bool HasAgreed()
    {
        if (!IsAgree)
        {
            OnNotAgree?.Invoke();
            kelto_log.error_log("请先同意协议");
            PopWindowTest.ShowReadAgreenemt();
        }

        return IsAgree;
    }
}
