/*
 * Shows the privacy notice and passes the user's choice to CommonPrivacyAgreeFguiFunction:
 * agreeing stores the consent and starts the services, refusing quits the program. The notice's
 * two links open the full documents through OpenLink, without deciding anything.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

[CustomGComponent("CommonLogin", "PrivacyAgree")]
public sealed class CommonPrivacyAgreeFgui : GPanel<CommonPrivacyAgreeFguiFunction>
{
    private const string Gap = "\n[size=12] [/size]\n";

    /// <summary>
    /// Goes through string.Format, so {0} becomes the product name and any literal brace would have
    /// to be doubled. The href values are what OpenLink compares.
    /// </summary>
    private const string Notice =
        "[b]欢迎使用{0}![/b]" + Gap
        + "为了加强对您个人信息的保护，根据最新法律法规要求，我们更新了隐私政策，以向您说明我们在收集和使用您相关个人信息时的处理规则。"
        + "请您仔细阅读确认[color=#F2AA58][b]<a href='《用户服务协议》'>《用户服务协议》</a>[/b][/color]和"
        + "[color=#F2AA58][b]<a href='《隐私政策》'>《隐私政策》</a>[/b][/color]" + Gap
        + "[b]尤其是:[/b]" + Gap
        + "[color=#666666]1.为向你提供交易相关基本功能，我们会收集使用必要的信息:" + Gap
        + "2.基于您的授权我们可能会获取您的设备等信息，您有权拒绝或取消授权;" + Gap
        + "3.您可查询、更正、删除您的个人信息或注销您的帐号。[/color]";

    [BindingPath]
    private readonly UiRichText content = null!;

    [BindingPath]
    private readonly UiButton btn_agree = null!;

    [BindingPath]
    private readonly UiButton btn_disagree = null!;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        content.IsLinkUnderlined = false;
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        content.Text = string.Format(Notice, CommonPrivacyAgreeFguiFunction.ProduceName);
        btn_agree.OnClick.Add(BindingFunction.ApplicationStart);
        btn_disagree.OnClick.Add(BindingFunction.ApplicationQuit);
        content.OnClickLink.Add(OpenLink);
    }

    private void OpenLink(UiEventContext context)
    {
        // Must match the href texts in Notice character for character; other data is ignored.
        switch (context.Data as string)
        {
            case "《用户服务协议》":
                BindingFunction.GotoUserAgreementPage();
                break;
            case "《隐私政策》":
                BindingFunction.GotoPrivacyPolicy();
                break;
        }
    }
}
