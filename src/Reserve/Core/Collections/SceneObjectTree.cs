using System.Text.Json;
using System.Text.Json.Serialization;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Shows a tree of scene objects as text, for development.</summary>
public sealed class SceneObjectTree : Component
{
    private static readonly JsonSerializerOptions withReferences = new() { ReferenceHandler = ReferenceHandler.Preserve };

    public Place? rootTransform { get; set; }

    public Material? disableMat { get; set; }

    public Material? leafMat { get; set; }

    public Material? NodeMat { get; set; }

    public TreeNode<string> treeRootNode { get; private set; } = new() { Payload = "" };

    public static void RecursiveTraverse(Place transform, Action<Place> action)
    {
        foreach (SceneObject thing in ObjectTree.Walk([transform.Object], onlyOn: false))
        {
            action(thing.Place);
        }
    }

    public static string GetIndent(int n) => new string('=', n) + "|";

    public static string ReadFile(string name) => File.ReadAllText(Path.Combine(World.Current.Folders.Writable, name));

    public static void WriteFile(string name, string content) =>
        SafeFile.Write(Path.Combine(World.Current.Folders.Writable, name), content);

    public static string PreserveRefToJson<T>(T value) => JsonSerializer.Serialize(value, withReferences);

    public static T? PreserveRefFromJson<T>(string text) => JsonSerializer.Deserialize<T>(text, withReferences);

    public void Traverse() => RecursiveTraverse(rootTransform!, transform => Log.Info(transform.Object.Name));

    public void Disable() => SetMaterial(disableMat);

    public void EanbleRecurise() => SetMaterial(NodeMat);

    public void ConstructTree()
    {
        treeRootNode = TreeNode<string>.CopyTransformHierarchy(rootTransform!, transform => transform.Object.Name);
        Log.Info(treeRootNode.Print(node => GetIndent(node.GetLevel()) + node.Payload));
    }

    public void ReadTree() => PreserveRefFromJson<TreeNode<string>>(ReadFile("treeNode.json"));

    private void SetMaterial(Material? material) =>
        RecursiveTraverse(rootTransform!, transform => transform.Object.Get<MeshRenderer>()!.Material = material);
}
