/*
 * Names labels after bone landmarks and outlines the part of the chosen one. The base class drives
 * it: ChangeSelectColor first calls ResetOldSelectColor, which turns the previous outline off, and
 * later ChangeSelectModel, which lights the new part. Both share _oldSelectObj, the label that was
 * last chosen.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Labels of views of bone details: named after landmarks, which are outlined.</summary>
public sealed class BzJgLabelFunction : BaseLabelFunction
{
    private static readonly Colour green = new(0, 1, 0);
    private static readonly Colour magenta = new(1, 0, 1);

    private MarkLabelItem? _oldSelectObj;

    public BzJgLabelFunction(BaseModelView view, FunctionID fid, bool active, LabelMode mode, bool isAR, PPTRkeyMode pptRkeyMode)
        : base(view, fid, active, mode, isAR, pptRkeyMode)
    {
    }

    public BzJgLabelFunction(
        BaseModelView view, FunctionID fid, bool active, LabelMode mode, MarkerEntity mark, bool isAR, PPTRkeyMode pptRkeyMode)
        : base(view, fid, active, mode, mark, isAR, pptRkeyMode)
    {
    }

    public override void ResetOldSelectColor()
    {
        if (_oldSelectObj is null)
        {
            return;
        }

        // Label and part may both have been destroyed since; then there is no outline to turn off,
        // but the label is still forgotten and CancelSelect sent.
        if (_oldSelectObj.Alive()?.markModelParent.Alive()?.Get<Outline>() is { } outline)
        {
            outline.IsOn = false;
        }

        _oldSelectObj = null;
        SendMessageInModelView(FunctionID.All_Exclude_Myself, SceneMessageCMD.CancelSelect, null);
    }

    public override void ClickLabelByMarkPoint(MarkLabelItem label)
    {
        // A second tap on the same dot changes nothing, so the outline isn't restarted.
        if (label != _oldSelectObj)
        {
            ChangeSelectColor(label);
        }
    }

    /// <summary>In landscape the card is enough while editing.</summary>
    protected override void ChangeSelectModel(MarkLabelItem label)
    {
        // Remembered before the early return, so that repeated taps and the next reset work even
        // when no part is lit.
        _oldSelectObj = label;
        // Goes on in ShowLabelMode, or in portrait in the other modes, and only if the part still
        // exists.
        if ((CurrentLabelMode != LabelMode.ShowLabelMode && UIManager.IsHorizontal) || label.markModelParent.Alive() is not { } part)
        {
            return;
        }

        if (part.Get<Outline>() is { } outline)
        {
            // Two scene types flash green, the others magenta; the resting colour is the same with
            // alpha 0.
            Colour colour = GetScene().SceneType is "BONE_SIGN" or "ALL_BONE_SIGN" ? green : magenta;
            (outline.Colour, outline.FlashColour, outline.IsOn) = (colour with { A = 0 }, colour, true);
        }

        ModelView.SendMessageInModelView(Id, ModelView.Id, SceneMessageCMD.BzJgSelect, part.Name);
    }

    /// <summary>What is no landmark has the name of its part.</summary>
    protected override void SetMarkLabelByRayInfo(MarkLabelItem label, RayHit hit)
    {
        // Takes the first landmark found. A view of another type, a null list and an empty one all
        // fall through to the part's name.
        if ((ModelView as BzjgXtModelView)?.ReturnKevrBzjgsByPzkName(hit.Object.Name) is [var landmark, ..])
        {
            (label.LabelDescription, label.LabelName) = (landmark.description, landmark.sm_ch_name);
        }
        else
        {
            ModelLabelFunction.NameAfterPart(label, ModelView, hit.Object.Name);
        }
    }

    protected override void SetMarkLabelByModelName(MarkLabelItem label, MarkerViewLabelEntity record)
    {
        label.markModelParent = ModelView.GetModelByName(record.smName)?.Object;
        // The outline is added here and left off, because ChangeSelectModel only looks for an
        // existing one.
        if (label.markModelParent?.GetOrAdd<Outline>() is { } outline)
        {
            outline.IsOn = false;
        }
    }
}
