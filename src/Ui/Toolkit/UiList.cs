namespace Kelto.Ui.Toolkit;

public enum UiSelection
{
    Single,
    Multiple,
    MultipleBySingleTap,
    None,
}

/// <summary>Rows made from one template or several, filled by a renderer.</summary>
public class UiList : UiComponent
{
    public string DefaultItem { get; set; } = "";

    public Action<int, UiObject>? ItemRenderer { get; set; }

    /// <summary>The address of a row's template; none takes the default item.</summary>
    public Func<int, string?>? ItemProvider { get; set; }

    /// <summary>Writing it, even the same value, renders all rows in order inside the call.</summary>
    public virtual int ItemCount { get; set; }

    public UiSelection Selection { get; set; }

    public int SelectedIndex { get; set; } = -1;

    /// <summary>Its data is the clicked row.</summary>
    public UiEvent OnClickItem => Event("clickItem");
}
