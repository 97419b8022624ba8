/*
 * Offers templates made in code for keys that start with Test, and counts the reads. Broken is
 * offered too, but its reading throws.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>Templates of two cubes, named after their key; one key can't be read.</summary>
internal sealed class TestTemplates : ITemplateSource
{
    public int Reads { get; private set; }

    public bool Has(string key) => key.StartsWith("Test") || key == "Broken";

    public async Task<ITemplate> Read(string key, CancellationToken stop)
    {
        Reads++;
        // Gives control back first, so that the result or the failure comes through the task.
        await Task.Yield();
        return key == "Broken" ? throw new InvalidDataException("half a file") : new Cubes(key);
    }

    private sealed class Cubes(string key) : ITemplate
    {
        public SceneObject Make(SceneObject? parent) =>
            ModelStage.MakeTemplate(parent, (key + "1", default), (key + "2", Vector3.UnitX));

        public void Dispose()
        {
        }
    }
}
