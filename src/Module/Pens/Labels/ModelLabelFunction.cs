/*
 * Gives a label on an anatomy view the texts of the part under it, and lights up the part of the
 * chosen label. The base class holds the general course of choosing and placing; the overrides
 * here add what concerns the part. The chosen label and the lit model are remembered, so that a
 * reset can put out the light and forget both.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Labels of anatomy views: named after their parts, which light up as when they are selected.</summary>
public sealed class ModelLabelFunction : BaseLabelFunction
{
    private MarkLabelItem? _oldSelectObj;
    private Model? _oldSelectModel;

    public ModelLabelFunction(BaseModelView view, FunctionID fid, bool active, LabelMode mode, bool isAR, PPTRkeyMode pptRkeyMode)
        : base(view, fid, active, mode, isAR, pptRkeyMode)
    {
    }

    public ModelLabelFunction(
        BaseModelView view, FunctionID fid, bool active, LabelMode mode, MarkerEntity mark, bool isAR, PPTRkeyMode pptRkeyMode)
        : base(view, fid, active, mode, mark, isAR, pptRkeyMode)
    {
    }

    public override void ResetOldSelectColor()
    {
        // The model may be gone since it was lit, hence Alive. With the label forgotten too, its
        // dot can choose it again.
        _oldSelectModel.Alive()?.BecomeNormal();
        (_oldSelectModel, _oldSelectObj) = (null, null);
    }

    public override void ClickLabelByMarkPoint(MarkLabelItem label)
    {
        // The dot of the chosen label does nothing more, whereas its card goes on to the further
        // steps of MarkLabelItem.Tap.
        if (label != _oldSelectObj)
        {
            ChangeSelectColor(label);
        }
    }

    /// <summary>In landscape the card is enough while editing.</summary>
    protected override void ChangeSelectModel(MarkLabelItem label)
    {
        if (CurrentLabelMode == LabelMode.ShowLabelMode || !UIManager.IsHorizontal)
        {
            // A label without a living part leaves null here, and nothing lights up.
            _oldSelectModel = label.markModelParent.Alive()?.Get<Model>();
            _oldSelectModel?.BecomeHight();
        }

        _oldSelectObj = label;
    }

    protected override void SetMarkLabelByRayInfo(MarkLabelItem label, RayHit hit) => NameAfterPart(label, ModelView, hit.Object.Name);

    /// <summary>
    /// The saved name gets the prefix that the view's parts carry before it is looked up; if none
    /// is found, the label has no part.
    /// </summary>
    protected override void SetMarkLabelByModelName(MarkLabelItem label, MarkerViewLabelEntity record) =>
        label.markModelParent = ModelView.GetModelByName(anatomyModelView?.GetModelNameAddPrefix(record.smName))?.Object;

    /// <summary>Both texts are empty for a part that has no row.</summary>
    internal static void NameAfterPart(MarkLabelItem label, BaseModelView view, string part)
    {
        string name = PublicTools.GetModelNameWithNoPrefixInScene(part, view._kevrNoun?.camParentRot);
        SubmodelDefinition? row = SubmodelDefined.GetInstance().GetDefByName(name);
        // The description goes first, because setting the name writes both to the card.
        label.LabelDescription = row?.sm_description ?? "";
        label.LabelName = row?.sm_ch_name ?? "";
    }
}
