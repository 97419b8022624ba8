/*
 * Fills the message panel for one cranial nerve. ReceiveMessage looks up the nerve whose btnsId
 * came with the message and hands it to ShowNerve, which lists its names, its description and
 * three switches. A tap on a switch sends that switch's own command to the CranialNerve function,
 * with the nerve's id and the new state. An id that matches no nerve resets the panel, as
 * CancelSelect does.
 */
namespace Kelto.Module;

/// <summary>Tells about the chosen nerve, and shows its path, what it reaches or its fibres, one at a time.</summary>
public sealed class CranialNerveModelMessageFunction(BaseModelView view, FunctionID fid, bool active)
    : BaseModelMessageUIFunction(view, fid, active)
{
    /// <summary>In the order of the bits that a nerve has for them.</summary>
    private static readonly (string Colour, string Meaning)[] fibres =
    [
        ("#FF0000", "一般躯体运动纤维"), ("#FAE216", "一般内脏运动纤维"), ("#3B00FF", "特殊躯体感觉纤维"), ("#004EFF", "一般躯体感觉纤维"),
        ("#00FF14", "特殊内脏感觉纤维"), ("#008019", "一般内脏感觉纤维"), ("#FF0000", "特殊内脏运动纤维"),
    ];

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (cmd == SceneMessageCMD.CancelSelect)
        {
            ResetAction?.Invoke();
        }
        else if (cmd != SceneMessageCMD.SwitchCranialNerveModelsState)
        {
            // Only the two commands handled here bypass the base class; the others keep its usual
            // treatment.
            base.ReceiveMessage(source, cmd, para);
        }
        else if (CraniaNerveV2Defined.GetInstance().GetData().Find(nerve => nerve.btnsId == para as string) is { } nerve)
        {
            ShowNerve(nerve);
        }
        else
        {
            ResetAction?.Invoke();
        }
    }

    /// <summary>
    /// Bit n of xianwei_btns stands for fibres[n], so 5 (binary 101) lists the first and third
    /// entries, one to a line, and 0 gives an empty text.
    /// </summary>
    private static string FibresOf(CranialNerveDefiniton nerve) => string.Join('\n', fibres
        .Where((_, at) => (nerve.xianwei_btns & (1 << at)) != 0)
        .Select(fibre => $"[color={fibre.Colour}]●[/color] {fibre.Meaning}"));

    private void ShowNerve(CranialNerveDefiniton nerve) => Show(new ModelDetailData
    {
        MessageInfoDatas = [new MessageInfoData { Chinese = nerve.cn_name, English = nerve.en_name }],
        ModelMenuListData =
        [
            CreateInfoMenu(nerve.description),
            Switch("路径", "route", "", SceneMessageCMD.SwitchCranialNerveLuJingModelState, nerve),
            Switch("分布", "region", "", SceneMessageCMD.SwitchCranialNerveFenbuModel, nerve),
            Switch("成分", "fibre", FibresOf(nerve), SceneMessageCMD.SwitchCranialNerveChenFenModelState, nerve),
        ],
        operaMenuMode = OperaMenuModeChange.Null,
    });

    /// <summary>
    /// The bool is written as "True" or "False" after the id and a comma, so the receiver has to
    /// split at the comma.
    /// </summary>
    private ModelMenuItemData Switch(string name, string icon, string text, SceneMessageCMD cmd, CranialNerveDefiniton nerve) => new()
    {
        Name = name, IconUrl = $"ui://Icons/{icon}", Type = MenuType.text, Data = new TextContent { text = text },
        onCheckClick = isOn => ModelView.SendMessageInModelView(FunctionID.CranialNerve, ModelView.Id, cmd, $"{nerve.btnsId},{isOn}"),
    };
}
