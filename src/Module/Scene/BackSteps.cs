using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What lies open over a scene takes the back key first.</summary>
internal static class BackSteps
{
    /// <summary>What was opened last closes first, also when it was open before.</summary>
    public static void TakeBackKey(this BaseKeltoScene scene, string name, Action close)
    {
        scene.PhysicalReturnList.RemoveAll(known => known.ExecuteName == name);
        scene.PhysicalReturnUpdate(name, close, true, true);
    }

    /// <summary>The key closes this whenever it is open.</summary>
    public static void TakeBackKeyWhile(this BaseKeltoScene scene, string name, Func<bool> isOpen, Action close)
    {
        bool isClosing = false; // until the press is over, as it must not leave the scene as well
        scene.TakeBackKey(name, () =>
        {
            isClosing = true;
            World.Current.Posts.Add(() => isClosing = false);
            close();
        });
        scene.PhysicalReturnList.Find(known => known.ExecuteName == name)!.IsOpen = () => isClosing || isOpen();
    }

    /// <summary>What takes the key again meanwhile keeps its place: whatever was opened over it still closes first.</summary>
    public static void KeepBackOrder(this BaseKeltoScene scene, Action renew)
    {
        List<string> before = scene.PhysicalReturnList.ConvertAll(static step => step.ExecuteName);
        renew();
        PhysicalReturnItem[] ordered = [.. scene.PhysicalReturnList.OrderBy(
            step => before.IndexOf(step.ExecuteName) is >= 0 and var place ? place : before.Count)];
        scene.PhysicalReturnList.Clear();
        scene.PhysicalReturnList.AddRange(ordered);
    }

    /// <summary>Asks the page's own question before something is lost: on the back key, and on all other ways out.</summary>
    public static void AskBeforeLeaving(
        this BaseKeltoScene scene, string name, Func<bool> wouldLose, Action ask, Func<bool>? isAsking = null)
    {
        scene.HoldsWhile(wouldLose, ask, isAsking);
        scene.TakeBackKeyWhile(name, () => wouldLose() && !scene.IsAsking, () => scene.AskToLeave(ask));
    }

    /// <summary>The step goes once the press is over, as it must not leave the scene as well, unless it was taken again.</summary>
    public static void FreeBackKey(this BaseKeltoScene scene, string name)
    {
        Action? freed = StepOf(scene, name);
        World.Current.Posts.Add(() =>
        {
            if (ReferenceEquals(StepOf(scene, name), freed))
            {
                scene.PhysicalReturnUpdate(name, null, false, false);
            }
        });
    }

    private static Action? StepOf(BaseKeltoScene scene, string name) =>
        scene.PhysicalReturnList.Find(known => known.ExecuteName == name)?.ExecuteAction;
}
