using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Carries an acupoint's row on an object of a template.</summary>
public sealed class ACUSubmodel : Component
{
    public acu_submodel? acu_Submodel { get; set; }
}
