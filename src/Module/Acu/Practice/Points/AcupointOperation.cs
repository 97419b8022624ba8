using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Takes a touch of the skin as the place of the asked acupoint. A point with a twin on the other side may be shown on
/// either; the touched side counts.
/// </summary>
public abstract class AcupointOperation(AnatomyModelView view, FunctionID fid, ExamOptionMode mode, bool defaultEventActive)
    : SkinOperation(view, fid, mode, defaultEventActive)
{
    private const string RightSide = "_R";

    /// <summary>So many spheres away from a point something else lies in front of it.</summary>
    private const float Hidden = 2;
    private const string Green = "Materials/GreenMaterial";
    private SceneObject[] spheres = [];

    /// <summary>The asked point on the side that was touched.</summary>
    public SceneObject? CorrectAcupointsObj => userSelectQiuObj is { } marker
        ? spheres.MinBy(sphere => Vector3.DistanceSquared(sphere.Place.Position, marker.Place.Position)) : spheres.FirstOrDefault();

    public SceneObject? userSelectQiuObj { get; private set; }

    public bool IsCorrect { get; protected set; }

    /// <summary>None before the first question is there.</summary>
    protected override IEnumerable<SceneObject> Points => TempQuestionData.correct is null ? []
        : Questions.acuData?.qiu.IntersectBy(Questions.Paper?.questionLists?.Select(asked => asked.correct ?? "") ?? [], point => point.Name) ?? [];

    /// <summary>The point of the question at hand counts more than all others.</summary>
    protected override int Seen => Points.Where(point => !IsBehindBody(point)).Sum(point => point.Name == TempQuestionData.correct ? Points.Count() : 1);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.CursorSelected && para is Vector3 point)
        {
            MouseDown(point);
        }
    }

    protected override void Touch(RayHit hit)
    {
        if (spheres.Length > 0)
        {
            TempQuestionData.userSelectInfo ??= new UserSelectInfo();
        }

        PlaceAt(hit);
        SendMessageInScene(
            FunctionID.AcuExamTool, SceneMessageCMD.AcuExamShowCanKaoXian, new List<object> { hit.Point, hit.Object, userSelectQiuObj! });
    }

    /// <summary>Puts the marker, and what stands on it, where the skin was touched.</summary>
    protected abstract void PlaceAt(RayHit hit);

    /// <summary>Writes down how the answer stands, before it is told.</summary>
    protected abstract string Record();

    /// <summary>Rebuilds a judged answer from what was written down.</summary>
    protected abstract void Restore(string record);

    protected abstract void ShowRightPoint(SceneObject sphere);

    protected SceneObject CreateQiu(Vector3 position)
    {
        RemoveMarker();
        SceneObject marker = MarkBall.Add("userSelectQiu", ModelView, Questions.acuData?.yellowSphere);
        marker.Place.Position = position;
        userSelectQiuObj = marker;
        return marker;
    }

    /// <summary>Whether a place lies in the box around the asked point.</summary>
    /// <param name="radius">In the sphere's own units.</param>
    protected bool IsAtPoint(Vector3 place, float radius)
    {
        if (CorrectAcupointsObj is not { } sphere)
        {
            return false;
        }

        Vector3 away = Vector3.Abs(place - sphere.Place.Position);
        float reach = radius * sphere.Place.Scale.X;
        return MathF.Max(away.X, MathF.Max(away.Y, away.Z)) <= reach;
    }

    protected static bool IsOfRightSide(SceneObject sphere) => sphere.Name.EndsWith(RightSide, StringComparison.Ordinal);

    /// <summary>Shows the point in green.</summary>
    protected static void ShowGreen(SceneObject sphere)
    {
        MeshRenderer ball = sphere.Get<MeshRenderer>()!;
        ball.IsOn = true;
        if (BuiltIn.Load<Material>(Green) is { } green)
        {
            ball.Material = green.Copy();
        }
    }

    protected void RemoveMarker()
    {
        userSelectQiuObj.Alive()?.Destroy();
        userSelectQiuObj = null;
    }

    protected override void CheckCorrentAnswer()
    {
        if (CorrectAcupointsObj is not { } sphere || Answer is not { } answer)
        {
            return;
        }

        answer.isError = !IsCorrect;
        answer.userSelectTextArray = [ModelView.GetCameraParam(), Record()];
        answer.isShowAs = true;
        ShowRightPoint(sphere);
        if (IsBehindBody(sphere))
        {
            ModelView.ChangeCameraAnim(
                KeltoAcuSubmodelDefined.GetSubModelByQiu(TempQuestionData.correct ?? "")?.acu_camera, IsOfRightSide(sphere));
        }

        SendMessageInScene(FunctionID.ExamOption, SceneMessageCMD.CheckCorrentAnswer, null);
    }

    protected override void Show(int number)
    {
        page = number;
        RemoveMarker();
        if (Questions.acuData is null || Questions.Paper?.questionLists?.ElementAtOrDefault(number - 1) is not { } question)
        {
            return;
        }

        TempQuestionData = question;
        IsCorrect = false;
        StandNear();
        FindSpheres(question.correct ?? "");
        if (Answer is { isShowAs: true } answer)
        {
            LookAsAnswered();
            Restore(answer.userSelectTextArray?.ElementAtOrDefault(1) ?? ""); // the exercises' server only keeps the camera
            if (CorrectAcupointsObj is { } sphere)
            {
                ShowRightPoint(sphere);
            }
        }
    }

    /// <summary>Who has sought a point of the back on the chest must see where it is.</summary>
    private static bool IsBehindBody(SceneObject sphere) => Camera.Main is { } camera && camera.ToScreen(sphere.Place.Position) is var at
        && Touched(camera, new Vector2(at.X, at.Y)) is { } skin && Vector3.Distance(skin.Point, sphere.Place.Position) > Hidden * sphere.Place.Scale.X;

    /// <summary>The spheres stay unseen until the answer is judged.</summary>
    private void FindSpheres(string name)
    {
        Array.ForEach(spheres, static sphere => sphere.IsOn = false);
        SceneObject? asked = Questions.Ask(name);
        SceneObject? twin = asked is null ? null : Questions.acuData!.qiu.Find(sphere => sphere.Name == name + RightSide);
        spheres = [.. new[] { asked, twin }.OfType<SceneObject>()];
        foreach (SceneObject sphere in spheres)
        {
            sphere.IsOn = true;
            sphere.Get<MeshRenderer>()?.IsOn = false;
            sphere.Parent?.Get<acuParentCtrl>()?.zhen.ForEach(needle => needle.IsOn = false);
        }
    }
}
