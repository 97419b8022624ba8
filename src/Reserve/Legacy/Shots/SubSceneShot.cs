/*
 * Borrows the saving and recovery of ShotManager for a second view without losing the first one's
 * shot. BesideMain sets the main shot aside, runs the action and puts it back; the second shot
 * stays in the world's Slot from saving to recovery.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A second slot of <see cref="ShotManager"/>, for a view that was itself opened from another.</summary>
public static class SubSceneShot
{
    private sealed class Slot
    {
        public MainSceneShot? SubSceneRecoveryallmark { get; set; }
    }

    private static Slot Kept => World.Current.Single<Slot>();

    public static void SaveSubSceneShot(this ShotManager views) => BesideMain(views, () =>
    {
        views.SaveMainSceneShot();
        Kept.SubSceneRecoveryallmark = views.SceneRecoveryallmark;
    });

    public static void RecoverySubSceneShot(this ShotManager views) => BesideMain(views, () =>
    {
        // The recovery works from this property, so the kept shot goes in first; without an
        // earlier save it is null.
        views.SceneRecoveryallmark = Kept.SubSceneRecoveryallmark;
        views.RecoveryMainSceneShot();
    });

    private static void BesideMain(ShotManager views, Action action)
    {
        MainSceneShot? main = views.SceneRecoveryallmark;
        action();
        views.SceneRecoveryallmark = main;
    }
}
