namespace Kelto.Module;

/// <summary>The templates of the catalogue, names and references in step.</summary>
public sealed class TemplateDataConfig
{
    public List<string> assetReferences { get; set; } = [];

    public List<string> templateName { get; set; } = [];
}

/// <summary>The text files of each product.</summary>
public sealed class AddressData
{
    public List<DataClass> dataArr { get; set; } = [];
}

public sealed class DataClass
{
    public string ProductName { get; set; } = "";

    public List<string> textFile { get; set; } = [];
}
