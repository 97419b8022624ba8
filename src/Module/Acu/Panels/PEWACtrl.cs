/*
 * Accepts both searches without doing anything and gives null as its instance, so callers must
 * test for null.
 */
using Kelto.Engine;

namespace Kelto.Module;

public sealed partial class PEWACtrl : Component
{
    public static PEWACtrl? instance => null;

    public void SearchJL(string names)
    {
    }

    public void SearchACU(string names)
    {
    }
}
