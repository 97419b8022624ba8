/*
 * Remembers only a shown flag, in the State that World.Current.Single gives; SetProgressPanelState
 * stores isShow there and ignores its other arguments, and the simple text is empty for every load
 * state.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The app-wide loading panel.</summary>
public static class ProductLoadingManager
{
    private sealed class State
    {
        public bool IsProgressShow { get; set; }
    }

    public static bool IsProgressShow
    {
        get => World.Current.Single<State>().IsProgressShow;
        set => World.Current.Single<State>().IsProgressShow = value;
    }

    public static void SetProgressPanelState(
        bool isHorizontal, bool isShow, float percent, LOAD_STATE state, bool isAdvertFirst, string tip) =>
        IsProgressShow = isShow;

    public static string GetSimpleLoadingTextByLoadState(LOAD_STATE state) => "";
}
