using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A button whose marked fields are filled when it is made.</summary>
public abstract class CustomGButton : UiButton
{
    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        BindingPathAttribute.AutoBindPath(this, this);
    }
}
