namespace Kelto.Module;

/// <summary>The cards of a label, of which one is seen.</summary>
public enum LabelType
{
    /// <summary>The name of the chosen label, while reading.</summary>
    ShowLabelTypeOne = 1,

    /// <summary>The name, while reading.</summary>
    ShowLabelTypeTwo,

    /// <summary>Name and description.</summary>
    ShowLabelTypeThree,

    /// <summary>The name with a cross, while editing.</summary>
    EditLabelTypeFour,
}
