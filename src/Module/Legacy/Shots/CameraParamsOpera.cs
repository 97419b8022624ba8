using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Reads and sets from where an older view is seen. The camera stays; the root and the parent of the parts move.</summary>
public sealed partial class CameraParamsOpera : Component
{
    private const float Depth = -4.5f;

    /// <summary>Templates whose parts have to lie at the origin.</summary>
    private static readonly string[] animModels = ["GG", "JR", "rendai"];

    private readonly DbUpdateDao _dbUpdateDao = new DbUpdateDaoImpl();

    public static CameraParamsOpera? instance => ScenePlaced.Find<CameraParamsOpera>();

    private static Place? Parts => LoadTemplate.instance.modelParent?.Place;

    /// <summary>The pose as content rows store it.</summary>
    public string GetCameraParam() =>
        TouchController.root is { } root && Parts is { } parts ? camera_params.TextOf(root.Place, parts) : "";

    public string GetCamera() => GetCameraParam();

    /// <summary>Takes a stored pose at once. What can't be read leaves the view as it is.</summary>
    public void ChangeCamera(string? text)
    {
        if (camera_params.Read(text) is not { } pose || TouchController.root is not { } root || Parts is not { } parts)
        {
            return;
        }

        OlderFocus.Stop();
        root.Place.Position = PublicTools.vector2Vecotor(pose.parent_pos);
        root.Place.Euler = PublicTools.vector2Vecotor(pose.parent_rot);
        root.Place.LocalScale = PublicTools.vector2Vecotor(pose.parent_scale);
        parts.Position = PublicTools.vector2Vecotor(pose.child_pos);
        CameraSynchronization.instance?.SynchronousLittleModel();
    }

    /// <summary>The standard pose with the first selected part in the middle.</summary>
    public void SetRotateOnShiTu()
    {
        if (TouchController.root is not { } root || Parts is not { } parts)
        {
            return;
        }

        OlderFocus.Stop();
        root.Place.Position = new Vector3(0, 0, Depth);
        root.Place.Rotation = Quaternion.Identity;
        root.Place.LocalScale = Vector3.One;
        parts.Position = Vector3.Zero;
        if (ModelControll.instance?.selection_scene_model_name.FirstOrDefault() is { } part)
        {
            Centre(part, parts);
        }
    }

    /// <summary>Brings a part to the middle; the root stays as it is.</summary>
    public void SetRotateOnBZJG(string? modelName)
    {
        if (string.IsNullOrEmpty(modelName) || Parts is not { } parts
            || ModelControll.instance?.allModelData.GetValueOrDefault(modelName).Alive() is not { } part)
        {
            return;
        }

        string template = IsAtOrigin(part) ? "" : _dbUpdateDao.GetTemplateNameBySmName(modelName);
        if (animModels.Contains(template))
        {
            kelto_log.error_log($"模型本身有坐标偏移量，请检查===找美术组更新position或模型====={modelName}---{template}");
            return;
        }

        Centre(part, parts);
    }

    private static bool IsAtOrigin(Model part) => part.Place.LocalPosition.Length() < 0.00001f;

    /// <summary>A part at the origin has its middle in the table of parts; without one it isn't moved.</summary>
    private static void Centre(Model part, Place parts)
    {
        Vector3 middle = IsAtOrigin(part) && ModelControll.instance is { } registry
            ? registry.getModelPosition(registry.NameOf(part))
            : part.Place.LocalPosition;
        if (middle != Vector3.Zero)
        {
            parts.LocalPosition = -middle;
        }
    }
}
