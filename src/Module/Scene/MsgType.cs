/*
 * Numbers the messages implicitly from reset = 0, so a member inserted in the middle shifts the
 * value of each one after it.
 */
namespace Kelto.Module;

/// <summary>What the message bus of the acupuncture services carries.</summary>
public enum MsgType
{
    reset,
    ClickBlank,
    Operate_LoadView,
    Operate_Multiple,
    Operate_HideSelection,
    Acu_openAcuSearch,
    Acu_GetAcuInfo,
    Brash_OpenBrash,
    EmptyJM,
    acu,
    model,
    selectLineName,
    CancelSelectLine,
    boneSize,
    jiegou,
    nerve,
    kaya,
    BackSJ,
    backKY,
    backPEWA,
    cancleNeiBu,
    blank,
    openSearch,
    openModelLib,
}
