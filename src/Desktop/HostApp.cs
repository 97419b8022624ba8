using System.Text.Json;
using Kelto.Engine;
using Kelto.Module;
using Kelto.Module.Courseware;

namespace Kelto.Desktop;

/// <summary>The least of the app that normally embeds the module: hands its messages over.</summary>
public sealed class HostApp(World world)
{
    /// <summary>Asks for a content once the first page stands; nothing for an empty id.</summary>
    public void OpenFirst(string id)
    {
        if (id.Length > 0)
        {
            OnceHomeStands(() => Send(Message("changeSubmodel", id)));
        }
    }

    /// <summary>Plays a courseware over the first page; nothing for an empty path.</summary>
    public void Play(string courseware)
    {
        if (courseware.Length > 0)
        {
            OnceHomeStands(() => Guard.Follow(this, CoursewareDoor.Open(courseware)));
        }
        else
        {
            CoursewareDoor.ForgetUnpacked();
        }
    }

    private void OnceHomeStands(Action action)
    {
        world.Frame.LayoutDue += Try;

        void Try()
        {
            if (SceneManagement.instance.getCurrentScene() is { } scene and not (LaunchScene or Kelto.Module.CommonUI.LaunchScene) && scene.isRuning())
            {
                world.Frame.LayoutDue -= Try;
                action();
            }
        }
    }

    /// <summary>Tells when the window has become wide or high, as a turned device does; new scenes take the form that fits.</summary>
    public void FollowShape()
    {
        bool wasWide = IsWide();
        world.Screen.Resized += () =>
        {
            if (IsWide() != wasWide)
            {
                wasWide = !wasWide;
                Send(Message("LandSpacePermission", wasWide ? "true" : "false"));
            }
        };

        bool IsWide() => world.Screen.Width > world.Screen.Height;
    }

    /// <summary>Takes messages line by line until the input ends.</summary>
    public void Listen(TextReader lines)
    {
        var listener = new Thread(() =>
        {
            while (lines.ReadLine() is { } line)
            {
                if (line.StartsWith(EngineMessageManager.MessagePrefix, StringComparison.Ordinal))
                {
                    world.Posts.Add(() => Send(line));
                }
            }
        })
        { IsBackground = true, Name = "host messages" };
        listener.Start();
    }

    public static string Message(string name, string data) =>
        EngineMessageManager.MessagePrefix + JsonSerializer.Serialize(new { id = "1", seq = "", name, data });

    private static void Send(string message) => EngineMessageManager.Instance.onRNMessage(message);
}
