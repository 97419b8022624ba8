namespace Kelto.Module;

/// <summary>How far a gesture of one finger, or of a mouse button, has come.</summary>
public enum OneFingerState
{
    NULL,
    FIRSTCLICKDOWN,
    MOVING,
    LONGTIMECLICK,
    LONGTIMEMOVING,
    FIRSTCLICKUP,
    SECONDCLICKDOWN,
    SECONDCLICKMOVING,
}
