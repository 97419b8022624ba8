using System.Text.RegularExpressions;

namespace Kelto.Module;

/// <summary>How a view marks and names the structures that questions ask for: parts of the body, or landmarks of its bones.</summary>
internal abstract partial class PickedStructure
{
    private const string Signs = "ALL_BONE_SIGN";
    private const string Structures = "ALL_BONE_STRUCTRURE";

    public static bool IsLandmark(string sceneType) => sceneType is "ALL_BONE_Form" or Signs or Structures;

    public static PickedStructure Of(AnatomyModelView view, string sceneType) => view is BzjgXtModelView landmarks
        ? new Landmark(landmarks, sceneType switch { Signs => "GXBZ_", Structures => "GXJG_", _ => "" })
        : new Part(view);

    /// <summary>Marks a structure that was chosen before.</summary>
    public abstract void Mark(string name);

    public abstract void Unmark(string name);

    /// <summary>Also ends the view's own selection.</summary>
    public abstract void Clear();

    public abstract void StartHint(string name);

    public abstract void EndHint(string name);

    public abstract string? ChineseName(string name);

    public virtual bool IsRight(string name, string correct) => name == correct;

    /// <summary>What stands near when the first of some questions is asked.</summary>
    public virtual IEnumerable<string> Region(IEnumerable<string> asked) => asked;

    /// <summary>The name that the view knows of something to hide.</summary>
    public virtual string ToHide(string name) => name;

    private sealed class Part(AnatomyModelView view) : PickedStructure
    {
        private string[] seenThrough = [];

        public override void Mark(string name) => view.SetModelSelected(name, true);

        public override void Unmark(string name) => view.SetModelSelected(name, false);

        public override void Clear() => view.ReceiveMessage(FunctionID.AcuExamOperation, SceneMessageCMD.CancelSelect, null);

        /// <summary>Other parts may cover the right one, so it shines through them.</summary>
        public override void StartHint(string name)
        {
            seenThrough =
            [
                .. view.CurrentModelData
                    .Where(part => part.Key != name && part.Value is { IsGone: false, isActive: true, Look.Transparency: ModelTransType.None })
                    .Select(part => part.Key),
            ];
            view.SetModelsTrans(seenThrough, true);
            view.SetModelCusorOver(name, true);
        }

        public override void EndHint(string name)
        {
            view.SetModelCusorOver(name, false);
            view.SetModelsTrans(seenThrough, false);
            seenThrough = [];
        }

        public override string? ChineseName(string name) => SubmodelDefined.GetInstance().GetDefByName(name)?.sm_ch_name;
    }

    private sealed partial class Landmark(BzjgXtModelView view, string prefix) : PickedStructure
    {
        public override void Mark(string name) => view.ChangeSelectColor(name, true);

        public override void Unmark(string name) => view.ResetOldSelectColor(false);

        public override void Clear() => view.ResetOldSelectColor(false);

        public override void StartHint(string name) => view.BecomeHighPZK(name);

        public override void EndHint(string name) => view.BecomeNormalPZK();

        public override string? ChineseName(string name) => view.ReturnKevrBzjgsByPzkName(name)?.FirstOrDefault()?.sm_ch_name;

        /// <summary>A landmark of either side counts.</summary>
        public override bool IsRight(string name, string correct) => Side().Replace(name, "") == Side().Replace(correct, "");

        public override string ToHide(string name) => name.Contains("mesh") ? name : prefix + name;

        /// <summary>They are so small that the model has to come as near as it may.</summary>
        public override IEnumerable<string> Region(IEnumerable<string> asked) => asked.Take(1);

        [GeneratedRegex("_[LR]")]
        private static partial Regex Side();
    }
}
