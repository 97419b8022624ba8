using System.Numerics;
using System.Text.RegularExpressions;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>How a view marks and names the structures that questions ask for: parts of the body, or landmarks of its bones.</summary>
internal abstract partial class PickedStructure(AnatomyModelView view)
{
    private const string Signs = "ALL_BONE_SIGN";
    private const string Structures = "ALL_BONE_STRUCTRURE";

    /// <summary>What is seen of the body at least.</summary>
    private const float SeenMetres = 0.27f;
    private const float SmallShare = 0.15f;
    private const float OffMiddle = 0.2f;

    private bool isNear;
    private Quaternion front;

    protected AnatomyModelView View { get; } = view;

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

    /// <summary>Brings the region of what is asked for near; alone it would give itself away.</summary>
    /// <param name="asked">The structure.</param>
    /// <param name="isTold">It is no secret, so the model turns the side to the viewer on which it shows best.</param>
    public void StandNear(string asked, bool isTold = false)
    {
        ShineThrough(null);
        string region = RegionOf(PartOf(asked));
        Box RegionBox() => View.BoxOf(View.CurrentModelData.Keys.Where(part => RegionOf(part) == region));
        if (region.Length == 0 || RegionBox().IsEmpty)
        {
            return;
        }

        Place node = View.ModelOperatorHandle!.newSceneObject.Place;
        front = isNear ? front : node.Rotation;
        SeenSide? side = isTold ? SeenSide.Of([asked], View, front) : null;
        void Stand()
        {
            node.Rotation = side?.Turn ?? node.Rotation;
            View.StartNear(Seen(RegionBox(), View.BoxOf([asked])));
        }

        if (isNear)
        {
            View.MoveTo(Stand);
        }
        else
        {
            Stand();
        }

        isNear = true;
        if (side is { IsCovered: true })
        {
            ShineThrough(asked);
        }
    }

    /// <summary>A small part of a long region would hardly be found: it is seen with what lies around, and off the middle.</summary>
    private Box Seen(Box region, Box part)
    {
        float height = SeenMetres * View.ModelOperatorHandle!.newSceneObject.Place.LocalScale.Y;
        if (part.IsEmpty || region.Size.Y < height || part.Size.Y > region.Size.Y * SmallShare)
        {
            var more = new Vector3(0, MathF.Max(0, height - region.Size.Y) / 2, 0);
            return new Box(region.Min - more, region.Max + more);
        }

        Vector3 middle = Vector3.Lerp(part.Centre, region.Centre, OffMiddle);
        Vector3 half = new Vector3(height / 2) * new Vector3(0.5f, 1, 0.5f);
        return new Box(middle - half, middle + half);
    }

    /// <summary>Back to where the questions began.</summary>
    public void ResetView()
    {
        isNear = false;
        View.ResetCamera();
    }

    /// <summary>Lets all else be seen through; none ends that.</summary>
    protected virtual void ShineThrough(string? name)
    {
    }

    /// <summary>The name that the view knows of something to hide.</summary>
    public virtual string ToHide(string name) => name;

    /// <summary>The part of the body on which a structure lies.</summary>
    protected virtual string PartOf(string name) => name;

    private static string RegionOf(string part) => SubmodelDefined.GetInstance().GetDefByName(part)?.partion_name ?? "";

    private sealed class Part(AnatomyModelView view) : PickedStructure(view)
    {
        private string[] seenThrough = [];
        private string[] seenThroughAlways = [];

        public override void Mark(string name) => View.SetModelSelected(name, true);

        public override void Unmark(string name) => View.SetModelSelected(name, false);

        public override void Clear() => View.ReceiveMessage(FunctionID.AcuExamOperation, SceneMessageCMD.CancelSelect, null);

        /// <summary>Other parts may cover the right one, so it shines through them.</summary>
        public override void StartHint(string name)
        {
            seenThrough = Others(name);
            View.SetModelsTrans(seenThrough, true);
            View.SetModelCusorOver(name, true);
        }

        public override void EndHint(string name)
        {
            View.SetModelCusorOver(name, false);
            View.SetModelsTrans(seenThrough, false);
            seenThrough = [];
        }

        public override string? ChineseName(string name) => SubmodelDefined.GetInstance().GetDefByName(name)?.sm_ch_name;

        protected override void ShineThrough(string? name)
        {
            View.SetModelsTrans(seenThroughAlways, false);
            seenThroughAlways = name is null ? [] : Others(name);
            View.SetModelsTrans(seenThroughAlways, true);
        }

        private string[] Others(string name) =>
        [
            .. View.CurrentModelData
                .Where(part => part.Key != name && part.Value is { IsGone: false, isActive: true, Look.Transparency: ModelTransType.None })
                .Select(part => part.Key),
        ];
    }

    private sealed partial class Landmark(BzjgXtModelView view, string prefix) : PickedStructure(view)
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

        protected override string PartOf(string name) => view.ReturnKevrBzjgsByPzkName(name)?.FirstOrDefault()?.sm_name ?? "";

        [GeneratedRegex("_[LR]")]
        private static partial Regex Side();
    }
}
