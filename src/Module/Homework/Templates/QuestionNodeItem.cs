namespace Kelto.Module;

/// <param name="key">"onclick" for the row itself, "select", "fold" or "top" for its buttons.</param>
/// <param name="item">The row.</param>
public delegate void CustonOnClickDelegate(string key, QuestionNodeItem item);

/// <summary>A row for a node of the question tree. A button of the row acts alone, the row itself before its list.</summary>
public abstract class QuestionNodeItem : CustomGComponent
{
    public CustonOnClickDelegate? OnClickDelegate { get; set; }

    public override void Dispose()
    {
        base.Dispose();
        OnClickDelegate = null;
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        foreach (string key in new[] { "fold", "top", "select" })
        {
            GetChild(key)?.OnClick.Set(click =>
            {
                OnClickDelegate?.Invoke(key, this);
                click.StopPropagation();
            });
        }

        OnClick.Add(() => OnClickDelegate?.Invoke("onclick", this));
    }
}
