/*
 * Handles picks on a BzjgXtModelView, where the view itself remembers the one coloured structure
 * and the one hinted structure. The base class drives these overrides: Pick and Drop lead to
 * Unmark, Hide sends its names through ToHide, and StandNear asks PartOf for the part whose region
 * comes near. Names and parts come from the first entry the view returns for a name.
 */
using System.Text.RegularExpressions;

namespace Kelto.Module;

internal abstract partial class PickedStructure
{
    private sealed partial class Landmark(BzjgXtModelView view, string prefix) : PickedStructure(view)
    {
        protected override void Mark(string name) => view.ChangeSelectColor(name, true);

        /// <summary>
        /// The name goes unused because the view resets whatever it coloured last.
        /// </summary>
        protected override void Unmark(string name) => view.ResetOldSelectColor(false);

        protected override void Clear() => view.ResetOldSelectColor(false);

        protected override void StartHint(string name) => view.BecomeHighPZK(name);

        protected override void EndHint(string name) => view.BecomeNormalPZK();

        public override string? ChineseName(string name) => view.ReturnKevrBzjgsByPzkName(name)?.FirstOrDefault()?.sm_ch_name;

        /// <summary>A landmark of either side counts.</summary>
        public override bool IsRight(string name, string correct) => Side().Replace(name, "") == Side().Replace(correct, "");

        /// <summary>
        /// A name with "mesh" in it passes unchanged; any other gets the prefix, so with "GXBZ_"
        /// the name "a1" becomes "GXBZ_a1".
        /// </summary>
        protected override string ToHide(string name) => name.Contains("mesh") ? name : prefix + name;

        protected override string PartOf(string name) => view.ReturnKevrBzjgsByPzkName(name)?.FirstOrDefault()?.sm_name ?? "";

        /// <summary>
        /// Case counts, and each match in a name is cut, so "a1_L" and "a1_R" both become "a1" and
        /// compare as equal.
        /// </summary>
        [GeneratedRegex("_[LR]")]
        private static partial Regex Side();
    }
}
