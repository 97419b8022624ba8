/*
 * Turns named operations and numbered states into looks. The _current types record what is wanted:
 * an operation changes one of them, and ShowCurrentLook or RestoreBaseLook picks the materials
 * that fit, with highlight and translucency above the dye and the dye above the normal look.
 * internalResetState instead starts from a number, clears highlight and translucency and builds
 * that state anew. Many of the methods called here write current_state_index on their way, so the
 * order of calls decides which number remains.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The operations by name and the states by number.</summary>
public sealed partial class Model
{
    /// <summary>The older registry, once it holds the part: it outlives the views, and would keep what they destroy.</summary>
    [field: NotCopied]
    internal ModelControll? OlderRegistry { get; set; }

    private bool IsHighlighted => _currentSelectType == ModelSelectType.Highlight;

    private bool IsSeeThrough => _currentTransType == ModelTransType.Transparent;

    /// <summary>The whole look at once; the siblings of a piece keep theirs.</summary>
    internal PartLook Look
    {
        get => new(_currentVisibleType, _currentSelectType, _currentTransType, _currentDyeType, current_state_index);
        set
        {
            (_, _currentSelectType, _currentTransType, _currentDyeType, _) = value;
            // Must come before the visibility, since putting on the translucent look shows the
            // part; a hidden translucent part would otherwise reappear.
            ShowCurrentLook();
            if (value.Visible == ModelVisibleType.Display)
            {
                BecomeSingleDisplay();
            }
            else
            {
                BecomeSingleHide();
            }

            // Comes last because the steps above write numbers of their own.
            current_state_index = value.Code;
        }
    }

    /// <summary>Hides this part; its siblings stay.</summary>
    internal void HideAlone() => Look = Look with { Visible = ModelVisibleType.Hide, Code = PartState.Hidden };

    public void ApplyModel(ModelOperaType operation)
    {
        switch (operation)
        {
            case ModelOperaType.CancelHighlight:
                CancelHighlight();
                break;
            case ModelOperaType.CancelTansparent:
                CancelTransparent();
                break;
            case ModelOperaType.CancelDye:
                CancelDye();
                break;
            case ModelOperaType.Display:
                BecomeDisplay();
                break;
            case ModelOperaType.Hide:
                BecomeHide();
                break;
            case >= ModelOperaType.DyeJk and <= ModelOperaType.DyeSd:
                // Carries the distance from DyeJk over to the other enum: the operation one after
                // DyeJk becomes the dye one after DyeJk. Both enums must therefore list the dyes
                // in the same order.
                ApplyModel(operation - ModelOperaType.DyeJk + ModelDyeType.DyeJk);
                break;
            case ModelOperaType.Highlight:
                Highlight();
                break;
            case ModelOperaType.Transparent:
                MakeTransparent();
                break;
            case ModelOperaType.Normal:
                BecomeNormal();
                break;
            case ModelOperaType.OverCursor:
                BecomeMouseColor();
                break;
            case ModelOperaType.CancelOverCursor:
                // The cursor colour never touched the types, so they still name the look to return
                // to. BecomeDisplay then shows the part and leaves the state number at Shown.
                ShowCurrentLook();
                BecomeDisplay();
                break;
        }
    }

    /// <summary>Remembers the colour; it shows once neither highlight nor translucency covers it.</summary>
    public void ApplyModel(ModelDyeType dye)
    {
        // None doesn't remove a dye; that is the work of CancelDye.
        if (dye == ModelDyeType.None)
        {
            return;
        }

        _currentDyeType = dye;
        if (!IsHighlighted && !IsSeeThrough)
        {
            PutOnDye(dye);
        }
    }

    public void resetState() => internalResetState(state_index);

    public void resetState(int code) => internalResetState(code);

    public void internalResetState(int code)
    {
        // Cleared first so that nothing of the former look survives in the types. The dye isn't
        // cleared here: a part reset to translucent still gets its dye back when the translucency
        // is cancelled, while states that pass through BecomeNormal lose it.
        _currentSelectType = ModelSelectType.None;
        _currentTransType = ModelTransType.None;
        switch (code)
        {
            case PartState.Hidden or PartState.HiddenFixed:
                BecomeNormal();
                BecomeHide();
                showNum = 0;
                break;
            case PartState.Translucent:
                BecomeEnableCollider();
                BecomeTranslucent();
                break;
            case PartState.TranslucentFixed:
                BecomeTranslucent();
                BecomeDisplay();
                break;
            case PartState.HighlightedTranslucent:
                BecomeEnableCollider();
                BecomeHightAndTranslucent();
                (_currentSelectType, _currentTransType) = (ModelSelectType.Highlight, ModelTransType.Transparent);
                BecomeDisplay();
                JoinOlderSelection();
                break;
            case PartState.Highlighted:
                BecomeEnableCollider();
                BecomeHight();
                BecomeDisplay();
                JoinOlderSelection();
                break;
            default:
                ShowPlainly(code);
                break;
        }

        // The fixed states can't be picked. This runs after the switch, so it has the last word on
        // the collider.
        if (code is PartState.TranslucentFixed or PartState.ShownFixed or PartState.HiddenFixed)
        {
            BecomeDisanableCollider();
        }

        // Restores the number that the steps above overwrote: for Highlighted, BecomeHight writes
        // Highlighted, BecomeDisplay then writes Shown, and this line puts Highlighted back.
        current_state_index = code;
    }

    /// <summary>
    /// Also takes codes that no case names, and shows the part in its normal look.
    /// </summary>
    private void ShowPlainly(int code)
    {
        if (code != PartState.ShownFixed)
        {
            BecomeEnableCollider();
        }

        // Only ever sets the mark; a later reset to another state doesn't take it away.
        isBackground |= code == PartState.Background;
        BecomeNormal();
        BecomeDisplay();
    }

    private void CancelHighlight()
    {
        if (!IsHighlighted)
        {
            return;
        }

        _currentSelectType = ModelSelectType.None;
        // With both on, taking away the highlight leaves the translucent look; with the highlight
        // alone, the dye or the normal look returns.
        if (IsSeeThrough)
        {
            MakeTransparent();
        }
        else
        {
            RestoreBaseLook();
        }
    }

    private void CancelTransparent()
    {
        if (!IsSeeThrough)
        {
            return;
        }

        _currentTransType = ModelTransType.None;
        if (IsHighlighted)
        {
            Highlight();
        }
        else
        {
            RestoreBaseLook();
        }
    }

    private void CancelDye()
    {
        if (_currentDyeType == ModelDyeType.None)
        {
            return;
        }

        // Under a highlight or translucency only the memory of the dye goes and the materials
        // stay.
        _currentDyeType = ModelDyeType.None;
        if (!IsHighlighted && !IsSeeThrough)
        {
            BecomeNormal();
        }
    }

    private void Highlight()
    {
        // Comes before the look because BecomeDisplay sets the state number to Shown, which would
        // replace the one that the look writes.
        ShowIfHidden();
        _currentSelectType = ModelSelectType.Highlight;
        ShowCurrentLook();
    }

    private void MakeTransparent()
    {
        ShowIfHidden();
        _currentTransType = ModelTransType.Transparent;
        ShowCurrentLook();
    }

    private void ShowIfHidden()
    {
        if (_currentVisibleType == ModelVisibleType.Hide)
        {
            BecomeDisplay();
        }
    }

    private void ShowCurrentLook()
    {
        switch (IsHighlighted, IsSeeThrough)
        {
            case (true, true):
                BecomeHightAndTranslucent();
                break;
            case (true, false):
                BecomeHight();
                break;
            case (false, true):
                BecomeTranslucent();
                break;
            default:
                RestoreBaseLook();
                break;
        }
    }

    /// <summary>
    /// The two ways must stay apart: BecomeNormal forgets the dye, so calling it for a dyed part
    /// would lose the colour.
    /// </summary>
    private void RestoreBaseLook()
    {
        if (_currentDyeType == ModelDyeType.None)
        {
            BecomeNormal();
        }
        else
        {
            PutOnDye(_currentDyeType);
        }
    }

    private void JoinOlderSelection()
    {
        // Joins once at most. OlderRegistry is set along with the entry, so that Destroyed knows
        // where the part has to be forgotten; without a registry nothing happens.
        if (ModelControll.instance is { } registry && !registry.selection_scene_model_name.Contains(this))
        {
            registry.selection_scene_model_name.Add(this);
            OlderRegistry = registry;
        }
    }

    protected override void Destroyed() => OlderRegistry?.Forget(this);
}
