namespace Kelto.Module;

/// <summary>The app-wide loading panel.</summary>
public static class ProductLoadingManager
{
    public static void SetProgressPanelState(
        bool isHorizontal, bool isShow, float percent, LOAD_STATE state, bool isAdvertFirst, string tip)
    {
    }

    public static string GetSimpleLoadingTextByLoadState(LOAD_STATE state) => "";
}
