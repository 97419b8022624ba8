/*
 * Passes progress from a working thread to the panel by posting Show to the world that was current
 * at construction; Dispose ends the display.
 */
using System.Globalization;
using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>Shows how far the unpacking of a courseware is, when it takes longer than a moment.</summary>
internal sealed class UnpackProgress : IDisposable
{
    private const string Panel = "ProgressPanelH";

    private static readonly TimeSpan moment = TimeSpan.FromSeconds(0.3);

    private readonly World world = World.Current;
    /// <summary>
    /// Counting starts at construction, so work done within 0.3 seconds shows nothing, and later
    /// reports closer together than that are dropped.
    /// </summary>
    private DateTime told = DateTime.UtcNow;
    private bool isOver;

    /// <summary>From any thread.</summary>
    public void Tell(float share)
    {
        if (DateTime.UtcNow - told > moment)
        {
            told = DateTime.UtcNow;
            world.Posts.Add(() => Show(share));
        }
    }

    public void Dispose()
    {
        isOver = true;
        UIManager.HideModule(Panel, true);
    }

    private void Show(float share)
    {
        // A posted Show can run after Dispose and would bring the hidden panel back.
        if (!isOver)
        {
            // A share of 0.456 is shown as "46".
            UIManager.ShowModule(Panel, new MsgData { code = "0", msg = "正在解压课件", Progress = (share * 100).ToString("0", CultureInfo.InvariantCulture) });
        }
    }
}
