/*
 * Names four states, numbered from zero in the order written.
 */
namespace Kelto.Module;

public enum ARState
{
    NoneAR,
    Tracking,
    ARDisplay,
    Record,
}
