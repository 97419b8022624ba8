namespace Kelto.Module;

/// <summary>A meridian in a view: how it shows, and the objects of its acupoints.</summary>
public sealed class AcuLineInfo(KeltoAcuJlBuweiDefinition row, List<acuParentCtrl> points)
{
    public ACUStatus Status { get; set; } = ACUStatus.Hide;

    public List<acuParentCtrl> QiuList { get; } = points;

    public KeltoAcuJlBuweiDefinition JlInfo { get; } = row;
}
