/*
 * Builds the Notes/MyNotes panel through the base class, and only if the function was created as
 * active.
 */
namespace Kelto.Module;

/// <summary>The page of the member's notes.</summary>
public sealed class MyNotePageFunction(BaseKeltoScene scene, FunctionID fid, bool active)
    : PageFunction(scene, "Notes", "MyNotes", fid)
{
    public override void UiInstance(bool isHorizontal)
    {
        if (active)
        {
            base.UiInstance(isHorizontal);
        }
    }
}
