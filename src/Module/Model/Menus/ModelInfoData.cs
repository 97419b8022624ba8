namespace Kelto.Module;

/// <summary>The names and the text of a part or group.</summary>
public class ModelInfoData
{
    public string ModelName { get; set; } = "";

    public string Chinese { get; set; } = "";

    public string English { get; set; } = "";

    public string Info { get; set; } = "";

    public string SoloBtnName { get; set; } = "";

    public bool IsPlayVoice { get; set; }

    public object? Data { get; set; }
}
