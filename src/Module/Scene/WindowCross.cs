using System.Collections;
using Kelto.Engine;
using Kelto.Ui;

namespace Kelto.Module;

/// <summary>
/// The window's cross asks what the open page's way back would ask before something is lost. Whoever leaves the page
/// then leaves the program.
/// </summary>
internal sealed class WindowCross(SceneManagement stack)
{
    private BaseKeltoScene? asked;

    /// <summary>Whether the window stays for the answer.</summary>
    public bool Asks()
    {
        if (asked is { } waiting && !IsBackAt(waiting))
        {
            return true; // the question still stands
        }

        if (stack.getCurrentScene() is not { } scene || QuestionOf(scene) is not { } question)
        {
            return false;
        }

        if (asked != scene)
        {
            asked = scene;
            Tick.StartRoutineInvoke(AwaitAnswer(scene));
        }

        Guard.Run(scene, () => question.ExecuteAction?.Invoke());
        return true;
    }

    private static PhysicalReturnItem? QuestionOf(BaseKeltoScene scene) =>
        scene.PhysicalReturnList.FindLast(static step => step is { AsksToLeave: true, NeedExecute: true });

    /// <summary>The user has stayed: the page would ask anew.</summary>
    private bool IsBackAt(BaseKeltoScene scene) => stack.getCurrentScene() == scene && QuestionOf(scene) is not null;

    /// <summary>An answer may take its time, as when it saves. Only what the user does next on the page calls the end off.</summary>
    private IEnumerator AwaitAnswer(BaseKeltoScene scene)
    {
        bool isStaying = false;
        void Look(Pointer pointer) => isStaying |= IsBackAt(scene);
        Pointers.Current.Began += Look;
        while (!isStaying && scene.GetSceneState() != KeltoSceneState.Exit)
        {
            yield return null;
            isStaying |= World.Current.Input.WasKeyPressed(Key.Escape) && IsBackAt(scene);
        }

        Pointers.Current.Began -= Look;
        asked = null;
        if (!isStaying)
        {
            World.Current.RequestQuit();
        }
    }
}
