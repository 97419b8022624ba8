namespace Kelto.Module;

public enum LabelMode
{
    /// <summary>Labels are placed, starting from none.</summary>
    EditLabelMode,

    /// <summary>The labels of a saved mark are read.</summary>
    ShowLabelMode,

    /// <summary>The labels of a saved mark are changed and added to.</summary>
    MarkerEditMode,
}
