namespace Kelto.Module;

/// <summary>Where an event happened, and where a handler wants it, relative to the window that shows the model.</summary>
public enum WINDOWS_MODE
{
    IN_MODEL_WIN,
    OUT_MODEL_WIN,
    FULLSCREEN,
}
