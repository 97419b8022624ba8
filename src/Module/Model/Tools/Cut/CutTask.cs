namespace Kelto.Module;

/// <summary>What whoever opens the cutting panel hands to it.</summary>
/// <param name="View">The view whose parts are cut.</param>
/// <param name="Kind">The way of cutting at first: one part, several, or several with all beside them.</param>
/// <param name="Leave">What the panel's way back does.</param>
/// <param name="Cut">Made as soon as the panel is there.</param>
public sealed record CutTask(FullAnatomyModelView View, int Kind, Action Leave, CutData? Cut = null);
