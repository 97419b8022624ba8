/*
 * Checks two ways of making trees. TreeBuilder links a flat list of items by key and parent key,
 * and SceneObjectTree walks nested scene objects. The list cases are compact strings, and the two
 * Written overloads call each other to turn the built roots back into such a string, so that a
 * shape is compared as text. The scene case also sends its tree through a JSON file and reads it
 * back.
 */
using Kelto.Engine;
using Kelto.Utils;

namespace Kelto.Module.Tests;

/// <summary>Trees out of lists and out of scene objects.</summary>
public sealed class TreeTests
{
    [Theory]
    [InlineData("a:,b:a,c:b,d:a", "a(b(c)d)", "c", "a b c")]
    [InlineData("c:b,b:a,a:", "a(b(c))", "b", "a b")] // parents may come later
    [InlineData("a:,b:gone", "a b", "b", "b")] // a parent that isn't there makes a root
    [InlineData("a:b,b:a", "", "a", "")] // a ring has no root
    [InlineData("", "", "a", "")]
    public void A_list_with_parents_becomes_a_tree(string list, string tree, string target, string path)
    {
        // "a:" splits into "a" and an empty text, so a root has an empty parent key and item[1]
        // exists for it too. An empty list gives no items at all.
        string[][] items = [.. list.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(item => item.Split(':'))];
        List<Utils.TreeNode<string[]>> roots = TreeBuilder.BuildTree(items, item => item[0], item => item[1]);
        Assert.Equal(tree, Written(roots));
        var found = new List<Utils.TreeNode<string[]>>();
        roots.ForEach(root => TreeBuilder.FindMatchingNodes(root, item => item[0] == target, found));
        List<Utils.TreeNode<string[]>> way = found.Count == 0 ? [] : TreeBuilder.GetPathToNode(roots, found[0]);
        Assert.Equal(path, string.Join(' ', way.Select(node => node.Data[0])));
        // Layers count from 0 at the root, so the path "a b c" has to carry 0, 1, 2.
        Assert.Equal(Enumerable.Range(0, way.Count), way.Select(node => node.Layer));
    }

    [Fact]
    public void Two_items_of_one_name_are_an_error() =>
        Assert.Throws<ArgumentException>(() => TreeBuilder.BuildTree(["a", "a"], item => item, _ => null));

    [Fact]
    public void Scene_objects_are_shown_as_a_tree_of_names()
    {
        using var world = new World();
        var root = new SceneObject("body");
        _ = new SceneObject("hand", new SceneObject("arm", root));
        _ = new SceneObject("leg", root) { IsOn = false };
        SceneObjectTree tree = new SceneObject("tool").Add<SceneObjectTree>();
        tree.rootTransform = root.Place;
        tree.ConstructTree();
        // The leg is switched off and is still expected in the tree.
        Assert.Equal("|body\n=|arm\n==|hand\n=|leg\n", tree.treeRootNode.Print(node => SceneObjectTree.GetIndent(node.GetLevel()) + node.Payload));

        // Nodes know their parents, so the file has to keep references.
        SceneObjectTree.WriteFile("treeNode.json", SceneObjectTree.PreserveRefToJson(tree.treeRootNode));
        TreeNode<string> again = SceneObjectTree.PreserveRefFromJson<TreeNode<string>>(SceneObjectTree.ReadFile("treeNode.json"))!;
        TreeNode<string> hand = again.GetTreeNodeMap()["hand"];
        // SiblingCount counts the node itself, so a lone child gives 1 - 1 = 0.
        Assert.Equal(("arm", 2, "body", 0), (hand.Parent!.Payload, hand.GetLevel(), hand.FindRoot().Payload, hand.SiblingCount() - 1));
    }

    /// <summary>
    /// Drops the blank after a closing bracket: "a(b(c) d)" becomes "a(b(c)d)".
    /// </summary>
    private static string Written(List<Utils.TreeNode<string[]>> nodes) => string.Join(' ', nodes.Select(Written)).Replace(") ", ")");

    private static string Written(Utils.TreeNode<string[]> node) =>
        node.Data[0] + (node.Children.Count > 0 ? $"({Written(node.Children)})" : "");
}
