/*
 * Shows, hides and lights the parts of a nerve on the brain model as the panel asks. A message
 * carries a text "key,value"; ReceiveMessage splits it and passes a number to
 * SetNerveRootModelVisible or a bool to Switch. Both find the part names in CraniaNerveV2Defined
 * by the nerve's key, and an unknown key changes nothing.
 */
using System.Globalization;
using System.Numerics;

namespace Kelto.Module;

/// <summary>The brain with its nerves. The panel says which parts of a nerve are shown, by its key and a value.</summary>
public sealed class CranialNerveModelView : AnatomyModelView
{
    /// <summary>
    /// The template name by which IsNoBone tells a bone.
    /// </summary>
    private const string Skeleton = "GG";

    public CranialNerveModelView(
        BaseKeltoScene scene, string noun, FunctionID id, Vector3 place, int x = 0, int y = 0, int width = 0, int height = 0,
        List<string>? additionalEmergencyList = null, List<string>? additionalHideModelList = null)
        : base(scene, noun, id, place, x, y, width, height, additionalEmergencyList, additionalHideModelList)
    {
    }

    public CranialNerveModelView(
        BaseKeltoScene scene, MarkerEntity mark, FunctionID id, Vector3 place, PPTRkeyMode mode, int x = 0, int y = 0,
        int width = 0, int height = 0, List<string>? additionalEmergencyList = null, List<string>? additionalHideModelList = null)
        : base(scene, mark, id, place, mode, x, y, width, height, additionalEmergencyList, additionalHideModelList)
    {
    }

    private static CraniaNerveV2Defined Nerves => CraniaNerveV2Defined.GetInstance();

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        UpdateDisplayModelsListInformation();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        // Needs exactly two pieces: "a,1" gives key a and value 1, while "a" or "a,b,1" is
        // dropped. A key can therefore hold no comma.
        if (para is not string text || text.Split(',') is not [var key, var value])
        {
            return;
        }

        if (cmd == SceneMessageCMD.SwitchCranialNerveModelsState)
        {
            if (int.TryParse(value, CultureInfo.InvariantCulture, out int state))
            {
                SetNerveRootModelVisible(key, state);
            }
        }
        else if (bool.TryParse(value, out bool isShown))
        {
            // The panel's text holds True or False, which TryParse reads in any case of letters.
            Switch(cmd, key, isShown);
        }
    }

    /// <param name="key">Of the nerve.</param>
    /// <param name="state">0 hidden, 1 lit, 2 shown.</param>
    public void SetNerveRootModelVisible(string key, int state)
    {
        // Numbers outside 0 to 2 are ignored. State 2 leaves the parts visible, as 2 > 0, but
        // takes their light away, as 2 isn't 1.
        if (state is >= 0 and <= 2 && Nerves.GetNerveRootUrlsByBtnsId(key) is { } parts)
        {
            SetModelsVisible(parts, state > 0);
            SetModelsSelected(parts, state == 1);
        }
    }

    private void Switch(SceneMessageCMD cmd, string key, bool isShown)
    {
        switch (cmd)
        {
            case SceneMessageCMD.SwitchCranialNerveLuJingModelState:
                Light(Nerves.GetLuJingUrlsByBtnsId(key), isShown);
                break;
            case SceneMessageCMD.SwitchCranialNerveLuJingModelExceptGugeState:
                // Bones are filtered out for showing and hiding alike, so they stay as they are.
                Light(Nerves.GetLuJingUrlsByBtnsId(key)?.FindAll(IsNoBone), isShown);
                break;
            case SceneMessageCMD.SwitchCranialNerveFenbuModel:
                // Distribution and fibre parts are shown without being lit.
                SetModelsVisible(Nerves.GetFenBuUrlsByBtnsId(key) ?? [], isShown);
                break;
            case SceneMessageCMD.SwitchCranialNerveChenFenModelState:
                SetModelsVisible(Nerves.GetXianWeiUrlsByBtnsId(key) ?? [], isShown);
                break;
        }
    }

    /// <summary>
    /// Looks only at the first template of this one part. A part with no template at all doesn't
    /// match the pattern either, so it is left out like a bone.
    /// </summary>
    internal static bool IsNoBone(string part) =>
        KevrTemplateDefined.GetInstance().GetTemplateNamesByModelNames([part]) is [not Skeleton, ..];

    private void Light(List<string>? parts, bool isShown)
    {
        SetModelsVisible(parts ?? [], isShown);
        SetModelsSelected(parts ?? [], isShown);
    }
}
