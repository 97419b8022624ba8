/*
 * Checks by reflection that the panel type of each concrete function built on PanelHostFunction
 * has a file under the name UIManager.ModuleNameOf gives it, once for each orientation.
 */
using Kelto.Ui.Canvas;

namespace Kelto.Module.Tests;

public sealed class HostedPanelTests
{
    /// <summary>A function whose panel has no file of that name shows nothing at all.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Every_function_finds_its_panel(bool isHorizontal)
    {
        using var content = new ContentCopy();
        var files = new PanelFiles();
        Type[] panels =
        [
            .. typeof(PanelHostFunction<>).Assembly.GetTypes().Where(type => !type.IsAbstract && !type.ContainsGenericParameters)
                .Select(PanelOf).OfType<Type>().Distinct().Where(panel => isHorizontal || panel != typeof(PaintMapPanel)), // one draws in landscape only
        ];
        // Assert.All passes on an empty array, so a search that finds no function must fail here.
        Assert.NotEmpty(panels);
        Assert.All(panels, panel =>
        {
            // The panel type is known only at run time, so the generic method is closed over it by
            // reflection.
            string name = (string)typeof(UIManager).GetMethod(nameof(UIManager.ModuleNameOf), [typeof(bool)])!
                .MakeGenericMethod(panel).Invoke(null, [isHorizontal])!;
            Assert.True(files.Has(name), name);
        });
    }

    /// <summary>
    /// Climbs the base types to the closed PanelHostFunction and returns its type argument, or null
    /// for other types, which OfType then drops.
    /// </summary>
    private static Type? PanelOf(Type? function)
    {
        while (function is not null && !(function.IsGenericType && function.GetGenericTypeDefinition() == typeof(PanelHostFunction<>)))
        {
            function = function.BaseType;
        }

        return function?.GetGenericArguments()[0];
    }
}
