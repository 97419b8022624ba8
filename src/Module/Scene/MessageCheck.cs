using System.Reflection;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Compares what a message carries with what its command says (<see cref="CarriesAttribute"/>). Receivers pass over
/// what they can't use, so a wrong load would otherwise go unnoticed. The message travels on all the same.
/// </summary>
internal static class MessageCheck
{
    public const string FaultStart = "Wrong load of a scene message: ";

    /// <summary>By the command's number; none for numbers without a name, which pages share out among their tabs.</summary>
    private static readonly CarriesAttribute?[] loads = ReadMarks();

    private sealed class Told
    {
        public HashSet<(SceneMessageCMD Command, Type? Load)> Faults { get; } = [];
    }

    public static void Look(FunctionID source, FunctionID target, SceneMessageCMD cmd, object? para)
    {
        if ((uint)cmd < (uint)loads.Length && loads[(int)cmd] is { } load && !load.Allows(para))
        {
            Tell(source, target, cmd, load, para?.GetType());
        }
    }

    /// <summary>Once for each mistake: some messages are sent with every frame.</summary>
    private static void Tell(FunctionID source, FunctionID target, SceneMessageCMD cmd, CarriesAttribute load, Type? found)
    {
        if (World.Current.Single<Told>().Faults.Add((cmd, found)))
        {
            Log.Error($"{FaultStart}{cmd} from {source} to {target} carries {found?.ToString() ?? "nothing"}, its mark says {load}.");
        }
    }

    private static CarriesAttribute?[] ReadMarks()
    {
        var marks = new CarriesAttribute?[(int)Enum.GetValues<SceneMessageCMD>().Max() + 1];
        var nothing = new CarriesAttribute();
        foreach (FieldInfo command in typeof(SceneMessageCMD).GetFields(BindingFlags.Public | BindingFlags.Static))
        {
            marks[(int)command.GetValue(null)!] = command.GetCustomAttribute<CarriesAttribute>() ?? nothing;
        }

        return marks;
    }
}
