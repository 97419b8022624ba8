using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The user shows on the skin where an acupoint lies.</summary>
public sealed class AcuExamOperationFunction(AnatomyModelView view, FunctionID fid, ExamOptionMode mode, bool defaultEventActive)
    : AcupointOperation(view, fid, mode, defaultEventActive)
{
    private const float Radius = 0.8f;

    protected override void PlaceAt(RayHit hit)
    {
        CreateQiu(hit.Point);
        IsCorrect = IsAtPoint(hit.Point, Radius);
        kelto_log.kelto_write_log(IsCorrect ? "穴位选择正确" : "穴位选择错误");
    }

    protected override string Record() =>
        userSelectQiuObj is { } marker ? JsonSerializer.Serialize(new vector3(marker.Place.Position)) : "";

    protected override void Restore(string record)
    {
        if (ExamJson.TryParse<vector3>(record) is { } position)
        {
            CreateQiu(PublicTools.vector2Vecotor(position));
        }
    }

    /// <summary>Only a wrong answer needs it.</summary>
    protected override void ShowRightPoint(SceneObject sphere)
    {
        if (Answer is { isError: true })
        {
            ShowGreen(sphere);
        }
    }
}
