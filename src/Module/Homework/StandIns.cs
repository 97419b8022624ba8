/*
 * Answers screen HWEX001 with a pending page, and holds the ids and mode of the requested homework
 * in an object that belongs to the current world.
 */
using Kelto.Engine;

namespace Kelto.Module;

[StandIn]
public sealed class HomeWorkScene(string noun) : PendingPageScene(noun)
{
    [ScreenFor("HWEX001")]
    internal static HomeWorkScene Open(string number)
    {
        EngineMessageManager.ShowLoading(false, 1, LOAD_STATE.NULL);
        return new HomeWorkScene("Study:" + number);
    }
}

/// <summary>The homework that was asked for.</summary>
[StandIn]
public sealed class HomeWorkDefined
{
    public string jobId { get; set; } = "";

    public string classId { get; set; } = "";

    public string JobMode { get; set; } = "";

    public string templateId { get; set; } = "";

    /// <summary>
    /// Looked up at each call and not kept in a static field, so the result depends on which world
    /// is current.
    /// </summary>
    public static HomeWorkDefined GetInstance() => World.Current.Single<HomeWorkDefined>();
}
