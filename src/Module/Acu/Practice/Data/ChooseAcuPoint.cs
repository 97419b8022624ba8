namespace Kelto.Module;

/// <summary>The acupoints from which users put a practice of their own together.</summary>
public sealed class ChooseAcuPoint
{
    public List<AcuPoints> acuPoint { get; set; } = [];
}

/// <summary>Those of one meridian.</summary>
public sealed class AcuPoints
{
    public string? label { get; set; }

    public List<AcuQuestionsList>? questions { get; set; }
}
