using System.Numerics;
using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The user puts a needle into an acupoint: the place, one of four needles, its depth and its angle count a quarter each.
/// </summary>
public sealed partial class AcuPracticeOperationFunction(AnatomyModelView view, FunctionID fid, ExamOptionMode mode, bool defaultEventActive)
    : AcupointOperation(view, fid, mode, defaultEventActive)
{
    private const float Radius = 0.5f;

    private SceneObject? inst;
    private float lastProgress;
    private NeedleType _needleType = NeedleType.Flat;

    /// <summary>Out of the skin, in the model's own space, so that turning the body changes no angle.</summary>
    private Vector3 skinNormal = Vector3.UnitY;

    public int currentZhenIndex { get; private set; }

    /// <summary>Cun; also for a needle that is still to be placed.</summary>
    public float currentDepth { get; private set; }

    /// <summary>Placing is locked.</summary>
    public bool CloseDingwei { get; private set; }

    protected override bool CanPlace => !CloseDingwei;

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.AcuZhenRot or SceneMessageCMD.AcuZhenRotClose:
                IsZhenRot = cmd == SceneMessageCMD.AcuZhenRot;
                break;
            case SceneMessageCMD.AcuChangeZhen when para is int needle && !IsJudged:
                SwitchZhen(needle);
                break;
            case SceneMessageCMD.AcuZhenDepthValue when para is float depth && !IsJudged:
                currentDepth = depth;
                UpdateNeedlePosition(depth);
                break;
            case SceneMessageCMD.AcuCloseDingwei:
                CloseDingwei = true;
                break;
        }
    }

    protected override void Show(int number)
    {
        (inst, currentZhenIndex, currentDepth) = (null, 0, 0);
        base.Show(number);
    }

    protected override void PlaceAt(RayHit hit)
    {
        skinNormal = Node.DirectionToLocal(hit.Normal);
        CreateNeedle(hit.Point, hit.Normal);
        if (Answer is { } answer)
        {
            (answer.correctZhenIndex, answer.correctNeedleRotation) = (currentZhenIndex, NeedleScore.Upright);
            SendMessageInScene(FunctionID.ExamOption, SceneMessageCMD.AcuZhenRotValue, NeedleScore.Upright); // it may replace a tilted one
        }

        UpdateNeedlePosition(currentDepth);
    }

    protected override string Record() => userSelectQiuObj is { } marker && inst is { } needle && Answer is { } answer
        ? JsonSerializer.Serialize(new NeedleData
        {
            Position = new vector3(marker.Place.Position),
            Rotation = answer.correctNeedleRotation,
            Depth = answer.correctNeedleDepth,
            normal = new vector3(needle.Place.Up),
        })
        : "";

    protected override void Restore(string record)
    {
        if (ExamJson.TryParse<NeedleData>(record) is { } data)
        {
            currentZhenIndex = Answer!.correctZhenIndex % Needles.Templates.Length;
            CreateNeedle(PublicTools.vector2Vecotor(data.Position), PublicTools.vector2Vecotor(data.normal));
            MoveNeedle(data.Depth);
        }
    }

    /// <summary>The right point has a needle of its own.</summary>
    protected override void ShowRightPoint(SceneObject sphere)
    {
        ShowGreen(sphere);
        NeedleOf(sphere)?.IsOn = true;
    }

    private static SceneObject? NeedleOf(SceneObject sphere) =>
        sphere.Parent?.Get<acuParentCtrl>() is { } point ? point.zhen.ElementAtOrDefault(point.qiu.IndexOf(sphere)) : null;

    /// <param name="up">Where the needle points, in the world.</param>
    private void CreateNeedle(Vector3 position, Vector3 up)
    {
        SceneObject marker = CreateQiu(position);
        lastProgress = 0;
        inst = BuiltIn.Load<ITemplate>(Needles.Templates[currentZhenIndex])?.Make(Node.Object);
        if (inst is { } needle)
        {
            needle.SetLayerOfTree(ModelView.ModelLayer);
            needle.Place.LocalScale = Vector3.One;
            needle.Place.Position = position;
            needle.Place.Rotation = Angles.Between(Vector3.UnitY, up);
            needle.SetParent(marker);
        }
    }

    /// <summary>Another needle begins at the skin, where the last one stood.</summary>
    private void SwitchZhen(int needle)
    {
        currentZhenIndex = needle % Needles.Templates.Length;
        currentDepth = 0;
        if (inst is { } old && userSelectQiuObj is { } marker)
        {
            CreateNeedle(marker.Place.Position, old.Place.Up);
            Answer?.correctZhenIndex = currentZhenIndex;
            UpdateNeedlePosition(0);
        }
    }

    private void UpdateNeedlePosition(float depth)
    {
        if (inst is not null)
        {
            MoveNeedle(depth);
            Answer?.correctNeedleDepth = depth;
            CalculateScore();
        }
    }

    /// <summary>The needle's own marks tell how long a cun is, whatever the model's size.</summary>
    private void MoveNeedle(float depth)
    {
        if (inst is { Children: [var deeper, var higher, ..] } needle)
        {
            Vector3 cun = (deeper.Place.Position - higher.Place.Position) * (currentZhenIndex == 0 ? 2 : 1);
            needle.Place.Position += cun * (depth - lastProgress);
            lastProgress = depth;
        }
    }
}
