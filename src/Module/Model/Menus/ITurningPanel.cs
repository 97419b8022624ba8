namespace Kelto.Module;

/// <summary>A panel over a model that goes on in its other form when the window has turned wide or high.</summary>
public interface ITurningPanel
{
    /// <param name="before">The same panel in the form that goes; it still stands.</param>
    /// <param name="view">Is as it was, and gets no message of this.</param>
    void GoOnFrom(BasePanel before, BaseModelView view);
}
