namespace Kelto.Module;

/// <summary>A row in the list of stages.</summary>
public enum AnimGListItemType
{
    stage,

    /// <summary>A motion within a stage.</summary>
    node,
}
