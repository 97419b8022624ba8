using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Clips objects at a plane that may move: what lies on the side to which the plane looks isn't drawn. Their surfaces stay whole.</summary>
[InTemplates]
public sealed class Mivo_CutPlane : Component
{
    /// <summary>Its surface's first normal is the way in which the plane looks.</summary>
    public SceneObject? planeObj { get; set; }

    public SceneObject[] clipObj { get; set; } = [];

    public Material[] clipObjMat { get; private set; } = [];

    public Vector3 normal { get; private set; }

    protected override void Started()
    {
        normal = planeObj?.Get<MeshHolder>()?.Mesh?.Normals.FirstOrDefault() ?? Vector3.UnitY;
        clipObjMat = [.. clipObj.Select(thing => thing.Get<MeshRenderer>()?.OwnMaterials().FirstOrDefault()).OfType<Material>()];
    }

    /// <summary>Late, so that the plane clips where it has just gone.</summary>
    protected override void LateTick()
    {
        if (planeObj.Alive() is not { } plane)
        {
            return;
        }

        foreach (Material material in clipObjMat)
        {
            material.SetVector("_PlanePos", new Vector4(plane.Place.Position, 0));
            material.SetVector("_PlaneNormal", new Vector4(plane.Place.DirectionToWorld(normal), 0));
        }
    }
}
