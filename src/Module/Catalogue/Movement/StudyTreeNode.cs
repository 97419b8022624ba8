namespace Kelto.Module;

/// <summary>A muscle, or a group of muscles, as the layer files name it.</summary>
public sealed class StudyTreeNode
{
    public string Name { get; set; } = "";

    public string ChName { get; set; } = "";

    /// <summary>The parts of the body, as lists are filtered by them.</summary>
    public string LoadModelList { get; set; } = "";

    public List<StudyTreeNode>? Children { get; set; }
}

/// <summary>A whole layer file.</summary>
public sealed class StudyRootInfo
{
    public List<StudyTreeNode> List { get; set; } = [];
}
