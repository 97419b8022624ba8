using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

public enum FbxToolModelOperaType
{
    Add,
    Split,
    Delete,
}

/// <summary>What is to be done with one model of a model file.</summary>
public sealed class FbxToolModelOperaItem
{
    public string ModelName { get; set; } = "";

    /// <summary>The parts that take the model's place.</summary>
    public List<string> SplitModelList { get; set; } = [];

    public FbxToolModelOperaType DataOperaType { get; set; }

    /// <summary>Where a new model is to appear, and how.</summary>
    public List<FbxToolNounDefinition> NounDefinitionList { get; set; } = [];
}

/// <summary>A content row as the editors of model lists see it.</summary>
public sealed record FbxToolNounDefinition
{
    [Column("nounNo")]
    public string NounNo { get; set; } = "";

    [Column("nounName")]
    public string NounName { get; set; } = "";

    [Column("sceneType")]
    public string SceneType { get; set; } = "";

    [Column("label")]
    public string Label { get; set; } = "";

    [Column("is_delete")]
    public string IsDelete { get; set; } = "";

    /// <summary>Names of models and their state codes, as JSON.</summary>
    [Column("submodelList")]
    public string SubmodelList { get; set; } = "";

    /// <summary>One of <see cref="UpdateDataTools.ModelStateList"/>.</summary>
    public string State { get; set; } = "";
}

/// <summary>A model that a model file is known to hold.</summary>
public sealed class FbxToolModelsDefinition
{
    public string fbx_name { get; set; } = "";

    public string template_name { get; set; } = "";

    public string model_name { get; set; } = "";

    public string model_parent_name { get; set; } = "";

    public string parent { get; set; } = "";

    public string update_time { get; set; } = "";

    public string is_delete { get; set; } = "";
}
