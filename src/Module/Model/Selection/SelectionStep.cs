namespace Kelto.Module;

/// <summary>What a view does with steps of selection of one kind. All kinds stand in <see cref="SelectionSteps"/>.</summary>
public sealed record SelectionStep
{
    /// <summary>Does a step again without recording it.</summary>
    public Action<AnatomyModelView, KeltoSelectInformation> Select { get; init; } = (_, _) => { };

    /// <summary>Takes a step back; by force when undo is asked for this very step, not only for one beside it.</summary>
    public Action<AnatomyModelView, KeltoSelectInformation, bool> UnSelect { get; init; } = (_, _, _) => { };

    /// <summary>Takes off what the selection before may not keep once such a step is made.</summary>
    public Action<AnatomyModelView, SelectionInformation> ClearBefore { get; init; } = (_, _) => { };

    /// <summary>A change between one part and several: undone and redone without the step before it.</summary>
    public bool IsChangeOfMode { get; init; }

    /// <summary>For steps that carry data of one class; one without it does nothing.</summary>
    public static SelectionStep With<TData>(
        Action<AnatomyModelView, TData> select, Action<AnatomyModelView, TData, bool> unSelect) => new()
        {
            Select = (view, request) =>
            {
                if (request.ObjectData is TData data)
                {
                    select(view, data);
                }
            },
            UnSelect = (view, request, force) =>
            {
                if (request.ObjectData is TData data)
                {
                    unSelect(view, data, force);
                }
            },
        };
}
