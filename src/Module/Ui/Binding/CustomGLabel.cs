using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A label whose marked fields are filled when it is made.</summary>
public abstract class CustomGLabel : UiLabel
{
    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        BindingPathAttribute.AutoBindPath(this, this);
    }
}
