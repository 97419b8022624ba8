using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The figure that copies a film. It can be picked while the film rests.</summary>
public sealed class MotionPoseModelView : AnatomyModelView
{
    public MotionPoseModelView(BaseKeltoScene scene, FunctionID id, Vector3 place)
        : base(new ViewDescription(scene, id, new SceneContent(), place)) => AnimationFlag = true;

    /// <summary>Arms are spread out and raised above the head.</summary>
    internal override Vector2 Reach => new(2.5f, 1.55f);

    private IEnumerable<(SkinnedRenderer? Skin, MeshCollider Collider)> Colliders => CurrentModelData.Values
        .Select(part => part.Alive()?.Object).OfType<SceneObject>()
        .Select(part => (part.Get<SkinnedRenderer>(), part.Get<MeshCollider>())).Where(pair => pair.Item2 is not null).Select(pair => (pair.Item1, pair.Item2!));

    public void DelayBakeMeshCollider() => BakeMeshCollider();

    public void BakeMeshCollider()
    {
        foreach ((SkinnedRenderer? skin, MeshCollider collider) in Colliders)
        {
            collider.IsOn = true;
            collider.Mesh = skin?.TakePose() ?? collider.Mesh;
        }
    }

    /// <summary>Nothing of a moving figure is picked.</summary>
    public void DeleteMeshCollider()
    {
        foreach ((_, MeshCollider collider) in Colliders)
        {
            collider.IsOn = false;
        }
    }
}
