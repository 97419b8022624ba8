using System.Numerics;

namespace Kelto.Module;

/// <summary>The view of details of a bone: its marks, structures and forms.</summary>
public class BzjgXtModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 screenLocation)
    : AnatomyModelView(scene, noun, id, screenLocation)
{
    /// <summary>The structure that is picked.</summary>
    public virtual string GetCurSmName() => Noun;

    /// <summary>The colour that marks the picked detail.</summary>
    public virtual string GetRgb() => GetKevrNoun()?.nounType ?? "";
}
