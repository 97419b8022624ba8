/*
 * Carries out the menu's choices on the older view's models directly. SetLook changes a nerve's
 * root parts together with its button, and Tell finds the row by its key and applies the command
 * to the parts through ModelControll. Distribution parts are gathered when shown, so that
 * ClearFenBuModelInvisible can hide them later. Taps and the system's back arrive through events
 * that are bound only while the panel is enabled.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The nerves over the older view, whose parts it changes itself.</summary>
public sealed class CranialNervePanel : CranialNerveMenuPanel
{
    /// <summary>The parts of distributions that were shown since they were last cleared.</summary>
    private readonly HashSet<Model> curFenBuModelList = [];

    protected override List<CranialNerveDefiniton> Rows => CranialNerveDefined.GetInstance().list;

    public override void BaseOnEnable()
    {
        base.BaseOnEnable();
        // Both handlers must come off again in BaseOnDisable, or a disabled panel would go on
        // answering taps and back.
        ModelClickController.OnSingleClickEvent += Tap;
        SystemManager.OnGameBack += OnBackClick;
    }

    public override void BaseOnDisable()
    {
        base.BaseOnDisable();
        ModelClickController.OnSingleClickEvent -= Tap;
        SystemManager.OnGameBack -= OnBackClick;
    }

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        // The buttons need their rows before either path below, because SetLook reaches the parts
        // through item.info.
        TakeRows();
        if (data is CranialNervePanel before)
        {
            ShowAsIn(before);
            return;
        }

        ResetPanel();
        curFenBuModelList.Clear();
    }

    protected override void OnBackClick() => CommonLeftControler.Instance.OnHomeClicked(null, true);

    /// <summary>The nerves stay as they are chosen.</summary>
    protected override void ResetBtnClick() => UIFunction.instance?.ResetModel();

    /// <summary>Only the current nerve shines; nerves can't be tapped.</summary>
    protected override void SetLook(CranialNerveUiMenuItem item, CNState state)
    {
        base.SetLook(item, state);
        Apply(item.info?.nerveroots, part =>
        {
            if (state == CNState.Black)
            {
                part.BecomeNormal();
                part.BecomeSingleHide();
                return;
            }

            part.BecomeSingleDisplay();
            // Blue and HalfBlue both show the parts; the light alone tells the current nerve from
            // one chosen before.
            if (state == CNState.Blue)
            {
                part.BecomeHight();
            }
            else
            {
                part.BecomeNormal();
            }

            part.BecomeDisanableCollider();
        });
    }

    protected override void ClearFenBuModelInvisible()
    {
        // Works from the parts that were shown, not from the recorded id, so it needs neither a
        // current nerve nor a row. Parts that are gone by now are skipped.
        foreach (Model part in curFenBuModelList.Where(part => !part.IsGone))
        {
            part.BecomeNormal();
            part.BecomeSingleHide();
        }

        curFenBuModelList.Clear();
    }

    protected override void Tell(SceneMessageCMD cmd, string key, object value)
    {
        if (Rows.Find(row => row.btnsId == key) is not { } nerve)
        {
            return;
        }

        // The value is a boxed bool or int: true and 1 show, anything else, such as false or 0,
        // hides.
        bool isShown = value is true or 1;
        switch (cmd)
        {
            case SceneMessageCMD.SwitchCranialNerveModelsState:
                Light(nerve.nerveroots, isShown);
                break;
            case SceneMessageCMD.SwitchCranialNerveLuJingModelState:
                Light(nerve.strLuJing, isShown);
                break;
            case SceneMessageCMD.SwitchCranialNerveLuJingModelExceptGugeState:
                Light(nerve.strLuJing.FindAll(CranialNerveModelView.IsNoBone), isShown);
                break;
            case SceneMessageCMD.SwitchCranialNerveFenbuModel:
                Apply(nerve.strFenBu, part => ShowDistributed(part, isShown));
                break;
            case SceneMessageCMD.SwitchCranialNerveChenFenModelState:
                Apply(nerve.strXianWeiModels, part => ShowFibre(part, isShown));
                break;
        }
    }

    /// <summary>
    /// Does nothing while there is no ModelControll; missing names count as an empty list.
    /// </summary>
    private static void Apply(List<string>? names, Action<Model> action) => ModelControll.instance?.ApplyOnModels(names ?? [], action);

    private static void Light(List<string> names, bool isShown) => Apply(names, part =>
    {
        if (isShown)
        {
            part.BecomeSingleDisplay();
            part.BecomeHight();
            // A lit part takes no taps, so parts of the path can't be picked while shown.
            part.BecomeDisanableCollider();
        }
        else
        {
            part.BecomeNormal();
            part.BecomeHide();
        }
    });

    private static void ShowFibre(Model part, bool isShown)
    {
        ModelControll.instance?.SetSingleModelVisible(part, isShown);
        if (isShown)
        {
            part.BecomeDisanableCollider();
        }
    }

    /// <summary>
    /// Leaves the collider alone, unlike ShowFibre, since a tap on a distributed part has a meaning
    /// of its own: OnModelClicked then keeps the distribution open.
    /// </summary>
    private void ShowDistributed(Model part, bool isShown)
    {
        ModelControll.instance?.SetSingleModelVisible(part, isShown);
        if (isShown)
        {
            // A set, so a part shown twice is held once; hiding it here doesn't take it out, only
            // the next clearing does.
            curFenBuModelList.Add(part);
        }
    }

    /// <summary>
    /// A tap that picks nothing passes null, which ends the current choice.
    /// </summary>
    private void Tap(SceneObject? picked) => OnModelClicked(picked?.Name);
}
