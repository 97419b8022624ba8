using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// What is picked on a question's model. It knows how the view marks, names and hides the structures that questions ask for:
/// parts of the body, or landmarks of its bones.
/// </summary>
internal abstract partial class PickedStructure(AnatomyModelView view)
{
    private const string Signs = "ALL_BONE_SIGN";
    private const string Structures = "ALL_BONE_STRUCTRURE";

    /// <summary>What is seen of the body at least.</summary>
    private const float SeenMetres = 0.27f;
    private const float SmallShare = 0.15f;
    private const float OffMiddle = 0.2f;

    private string[] hidden = [];
    private bool isNear;
    private Quaternion front;

    /// <summary>The one that is picked now; empty for none.</summary>
    public string Name { get; private set; } = "";

    protected AnatomyModelView View { get; } = view;

    public static bool IsLandmark(string sceneType) => sceneType is "ALL_BONE_Form" or Signs or Structures;

    public static PickedStructure Of(AnatomyModelView view, string sceneType) => view is BzjgXtModelView landmarks
        ? new Landmark(landmarks, sceneType switch { Signs => "GXBZ_", Structures => "GXJG_", _ => "" })
        : new Part(view);

    public abstract string? ChineseName(string name);

    public virtual bool IsRight(string name, string correct) => name == correct;

    /// <summary>Judges what is picked.</summary>
    public bool IsRight(string? correct)
    {
        bool isRight = IsRight(Name, correct ?? "");
        kelto_log.kelto_write_log(isRight ? "选择正确" : "选择错误");
        return isRight;
    }

    /// <summary>The view has marked another one, or none for an empty name.</summary>
    public void Pick(string name)
    {
        if (name != Name)
        {
            UnmarkPicked();
        }

        Name = name;
    }

    /// <summary>The same where the view keeps only one mark itself.</summary>
    public void Take(string name) => Name = name;

    /// <summary>Marks a structure as if it had been picked.</summary>
    public void Choose(string name)
    {
        Mark(name);
        Name = name;
    }

    /// <summary>Nothing is picked any more, and the view's own selection ends too.</summary>
    public void Drop()
    {
        UnmarkPicked();
        Name = "";
        Clear();
    }

    /// <summary>Hides what a question hides, instead of what the one before has hidden.</summary>
    /// <param name="names">With commas between them; none shows all again.</param>
    public void Hide(string? names)
    {
        View.SetModelsVisible(hidden, true);
        hidden = StringUtils.isNull(names) ? [] : [.. names!.Split(',').Select(ToHide)];
        View.SetModelsVisible(hidden, false);
    }

    /// <summary>What is hidden now stays so until the scene goes.</summary>
    public void LeaveHidden() => hidden = [];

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

    protected abstract void Mark(string name);

    protected abstract void Unmark(string name);

    /// <summary>Ends the view's own selection.</summary>
    protected abstract void Clear();

    protected abstract void StartHint(string name);

    protected abstract void EndHint(string name);

    /// <summary>The name that the view knows of something to hide.</summary>
    protected virtual string ToHide(string name) => name;

    /// <summary>The part of the body on which a structure lies.</summary>
    protected virtual string PartOf(string name) => name;

    private void UnmarkPicked()
    {
        if (Name.Length > 0)
        {
            Unmark(Name);
        }
    }

    private static string RegionOf(string part) => SubmodelDefined.GetInstance().GetDefByName(part)?.partion_name ?? "";
}
