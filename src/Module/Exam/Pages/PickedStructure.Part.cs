/*
 * Handles picks on parts of the body, which the view selects and makes transparent by name. Hints
 * and the lasting shine-through each keep their own list of the parts they made transparent, so
 * ending one gives back just those. Both lists come from Others, which passes over what is already
 * transparent, so the two never claim the same part while both are in force.
 */
namespace Kelto.Module;

internal abstract partial class PickedStructure
{
    private sealed class Part(AnatomyModelView view) : PickedStructure(view)
    {
        /// <summary>
        /// Holds what StartHint made transparent until EndHint restores it; there is room for one
        /// hint at a time.
        /// </summary>
        private string[] seenThrough = [];
        /// <summary>
        /// Stays in force across hints, until ShineThrough is called again.
        /// </summary>
        private string[] seenThroughAlways = [];

        protected override void Mark(string name) => View.SetModelSelected(name, true);

        protected override void Unmark(string name) => View.SetModelSelected(name, false);

        protected override void Clear() => View.ReceiveMessage(FunctionID.AcuExamOperation, SceneMessageCMD.CancelSelect, null);

        /// <summary>Other parts may cover the right one, so it shines through them.</summary>
        protected override void StartHint(string name)
        {
            // The list is taken before anything turns transparent, since Others leaves out parts
            // that already are.
            seenThrough = Others(name);
            View.SetModelsTrans(seenThrough, true);
            View.SetModelCusorOver(name, true);
        }

        protected override void EndHint(string name)
        {
            View.SetModelCusorOver(name, false);
            View.SetModelsTrans(seenThrough, false);
            seenThrough = [];
        }

        public override string? ChineseName(string name) => SubmodelDefined.GetInstance().GetDefByName(name)?.sm_ch_name;

        protected override void ShineThrough(string? name)
        {
            // The former parts must be restored first: Others would otherwise skip them as
            // transparent and the new list would lack them. A null name ends here with an empty
            // list.
            View.SetModelsTrans(seenThroughAlways, false);
            seenThroughAlways = name is null ? [] : Others(name);
            View.SetModelsTrans(seenThroughAlways, true);
        }

        /// <summary>
        /// Takes only parts that are present, active and opaque, without the named one. The result
        /// is a finished array, so later changes of transparency don't alter it.
        /// </summary>
        private string[] Others(string name) =>
        [
            .. View.CurrentModelData
                .Where(part => part.Key != name && part.Value is { IsGone: false, isActive: true, Look.Transparency: ModelTransType.None })
                .Select(part => part.Key),
        ];
    }
}
