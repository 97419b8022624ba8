namespace Kelto.Module;

/// <summary>What the pages of the exercises have in common.</summary>
internal static class ExercisePage
{
    private const int Order = 20;

    /// <summary>Creates a page in the form for the window.</summary>
    public static UIGcomponentAgent Create(BaseSceneFunction function, string name, bool isHorizontal) =>
        Create(function, name + (isHorizontal ? "_H" : "_V"));

    public static UIGcomponentAgent Create(BaseSceneFunction function, string component) =>
        function.UiManager.CreateGcomponentAgent(
            function, "Exercises", component, true, UIDisplayArea.Null, Order, AnchorPoint.Null);
}
