using System.Reflection;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

public sealed class LayoutBindingTests
{
    /// <summary>Pages ask their server at once, and here there is none.</summary>
    private static readonly string[] noServer = ["网络异常", "ConnectFailure", "服务器开小差了"];

    /// <summary>Its package is still to be drawn.</summary>
    private const string ToCome = "ui://Chapter/TopBar";

    /// <summary>Each class of a page, bar or row is made from its layout file and finds there all that it names.</summary>
    [Fact]
    public void Every_class_finds_its_parts_in_its_layout()
    {
        using var program = new RunningProgram();
        var faults = new List<string>();
        program.Post(() =>
        {
            foreach (Type type in typeof(CustomGComponentAttribute).Assembly.GetTypes())
            {
                foreach (CustomGComponentAttribute mark in type.GetCustomAttributes<CustomGComponentAttribute>(inherit: false))
                {
                    program.World.Log.Clear();
                    faults.AddRange(Faults(type, mark.ComponentUrl).Select(fault => $"{mark.ComponentUrl}: {fault}"));
                }
            }
        });
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        IEnumerable<string> Faults(Type type, string address)
        {
            try
            {
                using UiObject? made = UiPackage.Create(address);
                return made?.GetType() == type
                    ? [.. program.World.Log.Errors.Where(line => !noServer.Any(line.Contains))]
                    : [$"gives {made?.GetType().Name ?? "nothing"} instead of {type.Name}"];
            }
            catch (Exception failure)
            {
                return address == ToCome ? [] : [$"{type.Name} isn't made: {failure}"];
            }
        }
    }
}
