using System.Reflection;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Drive;

/// <summary>Opens a finished dialog as a page would, with sample values for what the page passes.</summary>
internal static class SampleCalls
{
    /// <summary>By the name of its call, such as "ShowLoginOutConfirm"; its answers are written to the console.</summary>
    public static void ShowDialog(string name, bool isLarge)
    {
        MethodInfo call = typeof(PopWindowTest).GetMethod(name) ?? throw new ArgumentException($"no dialog '{name}'");
        call.Invoke(null, [.. call.GetParameters().Select(parameter => Sample(parameter, isLarge))]);
    }

    private static object? Sample(ParameterInfo parameter, bool isLarge)
    {
        if (parameter.ParameterType == typeof(Action))
        {
            return () => Log.Info($"{parameter.Name} ran");
        }

        if (parameter.ParameterType == typeof(Action<string>))
        {
            return (string answer) => Log.Info($"{parameter.Name}: {answer}");
        }

        if (parameter.ParameterType == typeof(Func<string, bool>))
        {
            return (string address) => address.Contains('@');
        }

        return parameter.ParameterType == typeof(JsonArray)
            ? new JsonArray([.. Enumerable.Range(1, 7).Select(i => new JsonObject { ["className"] = $"康复治疗学 {i} 班" })])
            : parameter.ParameterType == typeof(string) ? "2026-12-30 18:00" : isLarge;
    }
}
