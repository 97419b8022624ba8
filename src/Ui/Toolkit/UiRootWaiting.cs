namespace Kelto.Ui.Toolkit;

/// <summary>Covers all pages while the program waits for an answer that everything depends on.</summary>
public sealed partial class UiRoot
{
    private const int WaitingOrder = 90_000;
    private UiComponent? waiting;

    /// <summary>What is shown meanwhile.</summary>
    public string ModalWaitUrl { get; set; } = "ui://ModalWait/loading";

    public bool IsModalWaiting => waiting?.Parent is not null;

    public void ShowModalWait()
    {
        UiPackage.Add("ModalWait");
        waiting ??= UiPackage.Create(ModalWaitUrl) as UiComponent;
        if (waiting is not null)
        {
            waiting.Look = waiting.Look with { Corners = default };
            waiting.SetSize(Width, Height);
            waiting.TieTo(this, UiTie.Size);
            waiting.SortingOrder = WaitingOrder;
            AddChild(waiting);
        }
    }

    public void CloseModalWait() => waiting?.RemoveFromParent();
}
