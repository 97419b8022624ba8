using System.Globalization;

namespace Kelto.Module;

/// <summary>A part's name with the number of its state, as lists of states write it: "name:state".</summary>
public sealed class ModelStateClass
{
    public ModelStateClass(string modelName, int stateIndex)
    {
        ModelName = modelName;
        StateIndex = stateIndex;
    }

    public ModelStateClass(string modelState)
    {
        if (modelState.Split(':') is [string name, string state])
        {
            ModelName = name;
            StateIndex = int.TryParse(state, CultureInfo.InvariantCulture, out int index) ? index : 0;
        }
    }

    public string ModelName { get; } = "";

    public int StateIndex { get; }

    public string FormStateString() => $"{ModelName}:{StateIndex}";
}
