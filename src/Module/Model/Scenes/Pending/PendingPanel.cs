namespace Kelto.Module;

/// <summary>Stands in for a topic's panel: the scene has its name and a way back until that is there.</summary>
[StandIn]
public abstract class PendingPanel : BasePanel
{
    private bool isNamed;

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        if (!isNamed && data is object?[] and [BaseModelView { Functions: [var function, ..] }, ..])
        {
            isNamed = true;
            PendingMenu.Show(function, "ModelBar");
        }
    }
}
