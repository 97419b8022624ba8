using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Brings many parts into their states over several frames.</summary>
public static class ModelControllExtend
{
    private const int PartsAFrame = 50;

    private sealed class Running
    {
        public int Count { get; set; }
    }

    /// <summary>The layer menu has to wait.</summary>
    public static bool IsCanotClickLayerMenu => World.Current.Single<Running>().Count > 0;

    /// <summary>Shows the parts that the map names, and hides the others.</summary>
    public static void ModelShowStateByName1(this ModelControll registry, Dictionary<string, int> states)
    {
        ILookup<bool, KeyValuePair<string, Model>> parts = registry.currentModelData.ToLookup(part => states.ContainsKey(part.Key));
        registry.Run(Step([.. parts[true]], part => part.Value.resetState(states[part.Key])));
        registry.Run(Step([.. parts[false]], part => part.Value.BecomeHide()));
    }

    private static IEnumerator Step(KeyValuePair<string, Model>[] parts, Action<KeyValuePair<string, Model>> change)
    {
        Running running = World.Current.Single<Running>();
        running.Count++;
        foreach (KeyValuePair<string, Model>[] some in parts.Chunk(PartsAFrame))
        {
            Array.ForEach([.. some.Where(part => !part.Value.IsGone)], change);
            yield return null;
        }

        running.Count--;
    }
}
