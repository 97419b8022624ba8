namespace Kelto.Module;

/// <summary>What a row in the list of stages stands for.</summary>
public sealed class GListItemData(KeltoAnimRelationDefinition relation, AnimGListItemType type)
{
    public string noun => RelationDefinition.AmNo;

    public string ShowName => RelationDefinition.AmChName;

    public AnimGListItemType type { get; } = type;

    /// <summary>The stage that plays alone.</summary>
    public bool OnChoose { get; set; }

    public KeltoAnimRelationDefinition RelationDefinition { get; } = relation;
}
