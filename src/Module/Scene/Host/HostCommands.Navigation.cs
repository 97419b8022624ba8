/*
 * Moves the user between content, search and home in answer to host commands. Commands that take a
 * page away mostly go through TakePageBy, which lets the current page hold the step back until the
 * user has answered. The step then changes the scene stack and sends the host a notice that
 * depends on what is left, so the stack is read again when the step runs. With only the base on
 * the stack, the older framework gets the command instead.
 */
namespace Kelto.Module;

/// <summary>Opening content, going back, going home.</summary>
internal sealed partial class HostCommands
{
    /// <summary>
    /// The search scene is opened with this noun, and GoHome and IsSearching compare the current
    /// scene's noun with it, so all of them must share it.
    /// </summary>
    private const string SearchNoun = "SearchScene";

    private void AddNavigation()
    {
        table[SceneReactMessage.changeSubmodel] = Open;
        table[SceneReactMessage.ShowSchemeTriggerList] = _ => Open("CFDScheme");
        table[SceneReactMessage.ShowAreaTrigger] = _ => Open("CFDArea");
        table[SceneReactMessage.OpenNewSearch] = _ =>
            bridge.OpenScene(new SearchScene(SearchNoun, "All", null), AddScentType.ReplaceCurrent);
        // RemoveScene's outcome isn't looked at: the page counts as left, so BackHome depends only
        // on whether it was the last.
        table[SceneReactMessage.CloseCurrentScene] = _ => TakePageBy(static () => Leave(static () =>
        {
            Stack.RemoveScene();
            return true;
        }));
        table[SceneReactMessage.CloseSearchSceneOnModel] = _ => TakePageBy(CloseSearch);
        table[SceneReactMessage.back] = _ =>
        {
            if (Stack.CanBackToModelPanel())
            {
                Back(); // only tells the host, who takes the page away
            }
            else
            {
                TakePageBy(Back);
            }
        };
        table[SceneReactMessage.HomeBack] = _ =>
        {
            if (Stack.CanBackToModelPanel())
            {
                TakePageBy(static () => Leave(Stack.ActualSceneBack));
            }
            else
            {
                SystemManager.DispatchGameHome(); // pages stay
            }
        };
        table[SceneReactMessage.JlClickShouYe] = GoHome;
        table[SceneReactMessage.changeLayerType] = data => Stack.ChangeLayerMenuType(data);
        table[SceneReactMessage.OCR] = key => Tick.StartRoutineInvoke(bridge.GetOcrShitu(key));
    }

    /// <summary>The user answers first where something would be lost.</summary>
    private static void TakePageBy(Action leave)
    {
        if (Stack.getCurrentScene() is { } page)
        {
            // The page decides when this runs, so the action must not rely on what the stack held
            // when the command came.
            page.TakeAwayBy(leave);
        }
        else
        {
            leave();
        }
    }

    /// <summary>The base has nothing to show, so the host hears when the last page over it goes.</summary>
    private static bool Leave(Func<bool> remove)
    {
        // Asked before the removal, which changes the answer. If the last page refuses to go,
        // remove gives false and the host hears nothing.
        bool isLast = Stack.CanBackToModelPanel();
        bool isLeft = remove();
        if (isLast && isLeft)
        {
            EngineMessageManager.SendMessageToRn(FrameWorkMessage.BackHome, "");
        }

        return isLeft;
    }

    /// <summary>
    /// Called directly by GoHome, so there the search closes without a question to the user.
    /// </summary>
    private static void CloseSearch()
    {
        Stack.RemoveScene();
        EngineMessageManager.SendMessageToRn("closeEngineSearch");
    }

    private static void Back()
    {
        if (!Stack.isNullScene(Stack.getCurrentScene()))
        {
            Stack.SceneBackProcess();
            // The same check as above, now after the step: if the base is on top the host goes
            // home, otherwise it only hears that a step was left.
            if (Stack.isNullScene(Stack.getCurrentScene()))
            {
                EngineMessageManager.SendMessageToRn(FrameWorkMessage.BackHome, "");
            }
            else
            {
                EngineMessageManager.SendMessageToRn(SceneInnerMessage.exit, "");
            }

            // Without this return one press would step back in the older framework too.
            return;
        }

        SystemManager.DispatchGameBack();
        // Read after DispatchGameBack, so it sees what that call left. When a detail is open,
        // LeaveDetail takes over and no exit notice is sent from here.
        if (Stack.CurrentSubScene is { } detail)
        {
            Stack.Older.LeaveDetail(detail);
        }
        else
        {
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.exit, "");
        }
    }

    /// <summary>
    /// The search is tested first, then the bare base, where the older panel takes the click. Any
    /// other scene gets the command with its data and decides for itself.
    /// </summary>
    private void GoHome(string data)
    {
        BaseKeltoScene? current = Stack.getCurrentScene();
        if (current?.SceneNoun == SearchNoun)
        {
            CloseSearch();
        }
        else if (current is null || Stack.isNullScene(current))
        {
            bridge.ClickOldHome();
        }
        else
        {
            bridge.SendRnMessageToScene(new RnEngineMessage(SceneReactMessage.JlClickShouYe, data));
        }
    }
}
