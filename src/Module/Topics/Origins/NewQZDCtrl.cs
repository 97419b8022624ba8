using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Holds what marks the ends of muscles on their bones.</summary>
public sealed class NewQZDCtrl : Component
{
    private Material? overlay;

    public static NewQZDCtrl? instance => ScenePlaced.Find<NewQZDCtrl>();

    /// <summary>Lies over bones in the colours of its picture.</summary>
    public Material? currentHighAddMat => overlay ??= BuiltIn.Load<Material>("Materials/Landmarks/Ends");
}
