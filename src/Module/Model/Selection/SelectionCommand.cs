namespace Kelto.Module;

/// <summary>
/// A command on the selected parts or on all others. It stays in force until another one, or its own step back,
/// takes it off.
/// </summary>
public sealed record SelectionCommand(
    KeltoSelectType On, KeltoSelectType Off, SelectManagerState State, bool Fades, bool IsOnOthers)
{
    public static readonly SelectionCommand Hide = new(
        KeltoSelectType.Hide, KeltoSelectType.CancelHide, SelectManagerState.AlwaysHide, false, false);

    public static readonly SelectionCommand HideOthers = new(
        KeltoSelectType.HideOthers, KeltoSelectType.CancelHideOthers, SelectManagerState.AlwaysHideOthers, false, true);

    public static readonly SelectionCommand Fade = new(
        KeltoSelectType.Transparent, KeltoSelectType.CancelTransparent, SelectManagerState.AlwaysTransparent, true, false);

    public static readonly SelectionCommand FadeOthers = new(
        KeltoSelectType.TransparentOthers, KeltoSelectType.CancelTransparentOthers,
        SelectManagerState.AlwaysTransparentOthers, true, true);

    public static IReadOnlyList<SelectionCommand> All { get; } = [Hide, HideOthers, Fade, FadeOthers];

    /// <summary>The command that a step switches on or off; none for steps of other kinds.</summary>
    public static SelectionCommand? Of(KeltoSelectType step) =>
        All.FirstOrDefault(command => command.On == step || command.Off == step);

    /// <summary>The command that a step switches on.</summary>
    public static SelectionCommand? StartedBy(KeltoSelectType step) => All.FirstOrDefault(command => command.On == step);

    public static SelectionCommand? InForce(SelectionInformation selection) =>
        All.FirstOrDefault(command => command.State == selection.State);

    /// <summary>Gives the parts that the command is meant for its look, or takes it off.</summary>
    public void Show(AnatomyModelView view, SelectionInformation selection, bool isOn)
    {
        Look(view, IsOnOthers ? selection.OtherModelNameList : selection.SelectionModelNameList, isOn);
        if (Fades && !IsOnOthers)
        {
            Look(view, selection.SoloModelNameList, isOn);
        }
    }

    /// <summary>Takes the look off before another command; siblings of hidden parts show again too.</summary>
    public void GiveWay(AnatomyModelView view, SelectionInformation selection)
    {
        Show(view, selection, false);
        if (this == Hide)
        {
            Look(view, selection.SoloModelNameList, false);
        }
    }

    private void Look(AnatomyModelView view, List<string> names, bool isOn)
    {
        if (Fades)
        {
            view.SetModelsTrans(names, isOn);
        }
        else
        {
            view.SetModelsVisible(names, !isOn);
        }
    }
}
