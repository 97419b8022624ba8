/*
 * Names three message modes, counted from 0, so the default is Null.
 */
namespace Kelto.Module;

public enum MessageMode
{
    Null,
    simple,
    multi,
}
