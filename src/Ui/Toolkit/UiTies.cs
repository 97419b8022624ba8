namespace Kelto.Ui.Toolkit;

/// <summary>Which edge or size of an object follows which one of its target.</summary>
public enum UiTie
{
    TopMiddle,
    TopBottom,
    Size,
}

/// <summary>Ties to other objects, kept when those move or change their size.</summary>
public partial class UiObject
{
    public void TieTo(UiObject target, UiTie tie, bool byPercent = false)
    {
    }
}
