using System.Collections;
using System.Globalization;
using System.Numerics;
using Kelto.Desktop;
using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Drive;

/// <summary>The commands of a walk. Points are pixels from the upper left, as pictures show them.</summary>
internal sealed class WalkCommands(App app, string output, Faults faults, WalkChecks checks)
{
    private const float DragSeconds = 0.4f;
    private const float BlankSeconds = 3;

    private readonly Census census = new();

    private World World => app.World;

    /// <summary>The steps of one line; an unknown command or a missing number is an error.</summary>
    public IEnumerator Begin(string line)
    {
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        string rest = line[words[0].Length..].Trim();
        float[] n = [.. words.Skip(1).TakeWhile(IsNumber).Select(Number)];
        return words[0] switch
        {
            "wait" => Pause(n[0]),
            "hurry" => Do(() => World.Clock.Speed = n[0]),
            "tap" => Tap(At(n, 0)),
            "doubletap" => DoubleTap(At(n, 0)),
            "press" => Press(rest),
            "point" => TouchPoint(words[1], words.Length > 3 ? new Vector2(Number(words[2]), -Number(words[3])) : default),
            "touch" => Touch(rest),
            "see" => checks.See(rest),
            "gone" => checks.Gone(rest),
            "part" => checks.Part(words[1], words[2]),
            "pace" => checks.Pace(n.ElementAtOrDefault(0)),
            "drag" => Drag(At(n, 0), At(n, 2), 0, n.ElementAtOrDefault(4)),
            "pan" => Drag(At(n, 0), At(n, 2), 1, n.ElementAtOrDefault(4)),
            "pinch" => Pinch(At(n, 0), At(n, 2), At(n, 4), At(n, 6)),
            "wheel" => Wheel(At(n, 0), n[2]),
            "key" => PressKey(Enum.Parse<Key>(rest)),
            "type" => Type(rest),
            "close" => Do(World.CloseWindow),
            "message" => Send(words[1], rest[words[1].Length..].Trim()),
            "tell" => Do(() => EngineMessageManager.Instance.SendMessageToScene(Enum.Parse<SceneMessageCMD>(words[1]), words.ElementAtOrDefault(2))),
            "operate" => Do(() => Operate(Enum.Parse<KeltoSelectType>(rest))),
            "choose" => Do(() => SystemServices.Current.NextChoices.Enqueue([.. words.Skip(1).Select(FileNamed)])),
            "camera" => Do(() => PictureCamera.Plug(rest.Length > 0 ? FileNamed(rest) : null)),
            "server" => Ask(rest),
            "leave" => Do(() => Leave(Enum.Parse<ExitMode>(rest))),
            "wander" => new Wander(this, (int)n.ElementAtOrDefault(1), output, faults).Run(n[0]),
            "dialog" => Do(() => SampleCalls.ShowDialog(words[1], words.Contains("large"))),
            "page" => new PageOpener(World, faults).Open(words[1], words[2..]),
            "push" => Do(() => Kelto.Module.PanelStack.UIManager.Instance.PushPanel(rest)),
            "pop" => Do(() => Kelto.Module.PanelStack.UIManager.Instance.PopPanel()),
            "resize" => Do(() => app.Window.Resize((int)n[0], (int)n[1])),
            "shot" when words[^1] == "seen" => Shot(rest[..^4].Trim(), asSeen: true),
            "shot" => Shot(rest),
            "frames" => Frames((int)n[0], words[^1]),
            "console" => Do(() => Print(World.Log.All.Select(entry => $"{entry.Kind}: {entry.Text}"))),
            "counts" => Do(() => Print(census.Growth(rest))),
            "trees" => Do(() => Print(TreePrinter.Lines(World))),
            _ => throw new ArgumentException($"unknown command '{words[0]}'"),
        };
    }

    private static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    /// <summary>"Kelto-*.png" is the last such picture that the program has saved.</summary>
    private string FileNamed(string name) => name.Contains('*')
        ? Directory.GetFiles(output, name).OrderBy(File.GetLastWriteTime).Last()
        : File.Exists(World.Folders.InPackage(name)) ? World.Folders.InPackage(name) : Path.GetFullPath(name);

    private static bool IsNumber(string word) => float.TryParse(word, CultureInfo.InvariantCulture, out _);

    private static void Print(IEnumerable<string> lines)
    {
        foreach (string line in lines)
        {
            Console.WriteLine("  " + line);
        }
    }

    private IEnumerator Pause(float seconds)
    {
        var pause = new Patience(World.Clock, () => World.Clock.GameTime, seconds);
        yield return Wait.Until(() => pause.IsOver);
    }

    /// <summary>
    /// Taps what has this text or name as soon as it can be seen and stands still, also when the page takes no touches
    /// yet: a user doesn't know that either.
    /// </summary>
    private IEnumerator Press(string name)
    {
        Vector2? last = null;
        return TapFound(
            () =>
            {
                (Vector2? before, last) = (last, NamedThings.Find(name));
                return last == before ? last : null;
            },
            () => NamedThings.Has(name) ? $"'{name}' is out of sight" : $"nothing on the page is called '{name}'");
    }

    /// <summary>Taps a part of the model as soon as it can be seen and stands still.</summary>
    private IEnumerator Touch(string part) => TapFound(new PartPoint(part).Find, () => $"{part} can't be touched");

    private IEnumerator TapFound(Func<Vector2?> find, Func<string> otherwise)
    {
        Vector2? found = null;
        yield return Patience.Until(World.Clock, () => (found = find()) is not null);
        if (found is { } at)
        {
            yield return Tap(at);
            yield break;
        }

        faults.Add(otherwise());
        World.RequestQuit();
    }

    /// <summary>Taps the model where an acupoint lies, or beside it. Most of them can't be seen.</summary>
    private IEnumerator TouchPoint(string name, Vector2 beside)
    {
        SceneObject? thing = World.Objects.Find(name);
        if (thing is null)
        {
            faults.Add($"the scene has no '{name}'");
            yield break;
        }

        Vector3 at = Camera.Main!.ToScreen(thing.Place.Position);
        yield return Tap(new Vector2(at.X, at.Y) + beside);
    }

    private static IEnumerator Do(Action action)
    {
        action();
        yield break;
    }

    private static IEnumerator Send(string name, string data)
    {
        Guard.Run(name, () => EngineMessageManager.Instance.onRNMessage(HostApp.Message(name, data)));
        yield break;
    }

    /// <summary>Tells the sample server to break the next answers, for instance.</summary>
    private IEnumerator Ask(string path)
    {
        using WebRequest request = WebRequest.Get($"http://{ServerAddresses.LocalHost}/trial/{path}").Send();
        yield return request;
        if (!request.IsOk)
        {
            faults.Add($"the sample server didn't take '{path}'");
        }
    }

    /// <summary>What the buttons for the selected parts do, also where no page shows them.</summary>
    private static void Operate(KeltoSelectType command)
    {
        BaseModelView view = SceneManagement.instance.getCurrentScene()!.modelViewList[0];
        view.SendMessageInModelView(FunctionID.ModelMessage, view.Id, SceneMessageCMD.SelectionModelOperator, command);
    }

    /// <summary>Leaves the current scene in one of the ways that scenes have.</summary>
    private static void Leave(ExitMode mode) => SceneManagement.instance.getCurrentScene()!.SendMessageInScene(
        FunctionID.CurrentScence, FunctionID.ExitFunction, SceneMessageCMD.ExitByState, mode, false);

    private Vector2 At(float[] numbers, int first) => new(numbers[first], World.Screen.Height - numbers[first + 1]);

    private void Add(InputKind kind, Vector2 point, int number = 0) =>
        World.Input.Add(new InputEvent(kind) { Point = point, Number = number });

    /// <summary>The finger is up in the next frame: with slow ones between, it would be a long press.</summary>
    private IEnumerator Tap(Vector2 at)
    {
        Add(InputKind.PointerMoved, at);
        yield return null;
        Add(InputKind.ButtonPressed, at);
        yield return null;
        Add(InputKind.ButtonReleased, at);
        yield return null;
    }

    /// <summary>As quick as frames allow, since a slow program would make two single taps of it.</summary>
    private IEnumerator DoubleTap(Vector2 at)
    {
        Add(InputKind.PointerMoved, at);
        for (int i = 0; i < 2; i++)
        {
            Add(InputKind.ButtonPressed, at);
            yield return null;
            Add(InputKind.ButtonReleased, at);
            yield return null;
        }
    }

    private IEnumerator Drag(Vector2 from, Vector2 to, int button, float seconds)
    {
        Add(InputKind.PointerMoved, from);
        yield return null;
        Add(InputKind.ButtonPressed, from, button);
        foreach (float share in Shares(seconds))
        {
            yield return null;
            Add(InputKind.PointerMoved, Vector2.Lerp(from, to, share));
        }

        yield return null;
        Add(InputKind.ButtonReleased, to, button);
        yield return null;
    }

    /// <summary>Two fingers, each from its first to its second point.</summary>
    private IEnumerator Pinch(Vector2 first, Vector2 second, Vector2 firstEnd, Vector2 secondEnd)
    {
        Add(InputKind.TouchBegan, first, 1);
        Add(InputKind.TouchBegan, second, 2);
        foreach (float share in Shares(0))
        {
            yield return null;
            Add(InputKind.TouchMoved, Vector2.Lerp(first, firstEnd, share), 1);
            Add(InputKind.TouchMoved, Vector2.Lerp(second, secondEnd, share), 2);
        }

        yield return null;
        Add(InputKind.TouchEnded, firstEnd, 1);
        Add(InputKind.TouchEnded, secondEnd, 2);
        yield return null;
    }

    /// <summary>From a little above 0 to 1, one for each frame of the time.</summary>
    private static IEnumerable<float> Shares(float seconds)
    {
        int steps = Math.Max(2, (int)((seconds > 0 ? seconds : DragSeconds) * 30));
        return Enumerable.Range(1, steps).Select(step => step / (float)steps);
    }

    private IEnumerator Wheel(Vector2 at, float turns)
    {
        Add(InputKind.PointerMoved, at);
        for (int i = 0; i < MathF.Abs(turns); i++)
        {
            World.Input.Add(new InputEvent(InputKind.Wheel) { Point = new Vector2(0, MathF.Sign(turns)) });
            yield return null;
        }
    }

    private IEnumerator PressKey(Key key)
    {
        World.Input.Add(new InputEvent(InputKind.KeyPressed) { Key = key });
        yield return null;
        World.Input.Add(new InputEvent(InputKind.KeyReleased) { Key = key });
        yield return null;
    }

    private IEnumerator Type(string text)
    {
        World.Input.Add(new InputEvent(InputKind.Text) { Text = text });
        yield return null;
    }

    /// <summary>Saves the window's picture; one that stays of one colour is a fault.</summary>
    private IEnumerator Shot(string name, bool asSeen = false)
    {
        double patience = World.Clock.GameTime + BlankSeconds;
        bool isBlank;
        do
        {
            World.Frame.MustDraw = true;
            yield return Wait.EndOfFrame;
            isBlank = SavePicture(Path.Combine(output, name), asSeen);
        }
        while (isBlank && World.Clock.GameTime < patience);
        if (isBlank)
        {
            faults.Add($"{name} is blank");
        }
    }

    /// <summary>Saves each of the next frames by its number, for what only shows for a moment.</summary>
    private IEnumerator Frames(int count, string name)
    {
        for (int i = 1; i <= count; i++)
        {
            World.Frame.MustDraw = true;
            yield return Wait.EndOfFrame;
            SavePicture(Path.Combine(output, $"{name}-{i:D2}.png"));
        }
    }

    /// <summary>True when all of it has one colour.</summary>
    private static bool SavePicture(string path, bool asSeen = false)
    {
        using Texture picture = ScreenReader.Read(asSeen);
        File.WriteAllBytes(path, PictureFile.ToPng(picture));
        ReadOnlySpan<uint> pixels = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(picture.Pixels);
        return !pixels.ContainsAnyExcept(pixels[0]);
    }
}
