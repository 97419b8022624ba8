/*
 * Keeps at most one topic controller entered at a time, held in shown. Created hooks Begin and End
 * to the opening and closing events, Begin picks the controller by scene type, and FrameTick lets
 * it follow changes of the window's form.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Lets the controller of a topic in as its content opens in the older view, and out as it goes.</summary>
public sealed class OlderTopics : Component
{
    private OlderTopicCtrl? shown;

    protected override void Created()
    {
        SceneManagement stack = SceneManagement.instance;
        stack.OnInitSubmodel += (type, _) => Begin(type);
        stack.Older.OldSceneExits += next =>
        {
            if (next != "NULL")
            {
                End();
            }
        };
        OlderView.Current.Closes += End;
    }

    protected override void FrameTick()
    {
        // A change of form waits until nothing is held, so the panel is not replaced in the middle
        // of a press.
        if (!World.Input.IsAnythingHeld)
        {
            shown?.FollowWindow();
        }
    }

    private void Begin(string sceneType)
    {
        // Leaves the former topic first, even when the new type has no controller.
        End();
        shown = sceneType switch
        {
            "NerveConduction" => NerveConductionCtrl.Instance,
            "CranialNerve" => CranialNerveCtrl.Instance,
            "CirculatorySystem" => CirculatorySystemCtrl.Instance,
            _ => null,
        };
        if (shown is not null)
        {
            OlderView.Current.TakeBackKeyWhile(nameof(OlderTopics), () => shown is not null, SystemManager.DispatchGameBack);
            OlderView.Current.TakeBackKeyForSelection();
            SceneManagement.instance.SetMainCanvasActive(false);
            shown.Enter();
        }
    }

    private void End()
    {
        OlderTopicCtrl? before = shown;
        // Cleared before Exit, so an End raised during Exit finds nothing to leave twice.
        shown = null;
        before?.Exit();
    }
}
