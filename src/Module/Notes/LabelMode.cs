namespace Kelto.Module;

public enum LabelMode
{
    ShowLabelMode,
    EditLabelMode,
}
