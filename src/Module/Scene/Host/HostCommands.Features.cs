/*
 * Gives each method marked with HostCommandAttribute a row for every command it names.
 */
using System.Reflection;

namespace Kelto.Module;

/// <summary>Commands that features follow by themselves.</summary>
internal sealed partial class HostCommands
{
    private void AddFeatures()
    {
        foreach ((MemberInfo member, HostCommandAttribute mark) in Found.With<HostCommandAttribute>())
        {
            Func<object?[], object?> follow =
                Found.Caller(member, typeof(SceneReactMessage), typeof(string), typeof(EngineMessageManager));
            foreach (SceneReactMessage command in mark.Commands)
            {
                // Add throws on a command that already has a row, so features can't replace one
                // another or the rows filled before. The arguments keep the order of the types
                // above.
                table.Add(command, data => follow([command, data, bridge]));
            }
        }
    }
}
