using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Sends the home that stands to one of its places, named by the tabs on the way there.</summary>
public static class HomeRouteDefined
{
    private sealed class Present
    {
        public IRoute? Home { get; set; }

        public Routine? Way { get; set; }
    }

    /// <summary>None while no home with tabs stands.</summary>
    public static IRoute? HomeRoute
    {
        get => Now.Home;
        set => Now.Home = value;
    }

    private static Present Now => World.Current.Single<Present>();

    /// <summary>A newer route takes the place of one that is still on its way.</summary>
    public static void HandleHomeNavRouteByModelName(params string[] names)
    {
        if (HomeRoute is { } home)
        {
            Tick.StopRoutineInvoke(Now.Way);
            Now.Way = Tick.StartRoutineInvoke(home.AsyncGoto(RouteDataUtility.CreateRouteDataByModelName(names)));
        }
    }

    /// <summary>The home ends, unless another one has come already.</summary>
    internal static void Forget(IRoute home)
    {
        if (HomeRoute == home)
        {
            Tick.StopRoutineInvoke(Now.Way);
            HomeRoute = null;
        }
    }
}
