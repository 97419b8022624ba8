using Kelto.Engine;

namespace Kelto.Module;

/// <summary>On the root of a template of acupoints: all that the managers of a view need.</summary>
[InTemplates]
public sealed class ACUData : Component
{
    /// <summary>One of <see cref="AcuDataType"/>.</summary>
    public string Type { get; set; } = AcuDataType.ACU;

    /// <summary>Thin lines, by the meridian's id less one.</summary>
    public SceneObject[] acuLineList { get; set; } = [];

    /// <summary>The thick twins, shown for a chosen meridian.</summary>
    public SceneObject[] acuLineCuList { get; set; } = [];

    /// <summary>Measures of bone proportion.</summary>
    public SceneObject[] acuGDFCF { get; set; } = [];

    public SceneObject[] acuBJD { get; set; } = [];

    /// <summary>Every acupoint's spheres.</summary>
    public List<SceneObject> qiu { get; set; } = [];

    /// <summary>Shown, off the meridian proper.</summary>
    public Material? yellowSphere { get; set; }

    /// <summary>Shown, on the meridian proper.</summary>
    public Material? blueSphere { get; set; }

    public Material? selectSphere { get; set; }

    public SceneObject[] r_acuLineList { get; set; } = [];

    public SceneObject[] r_acuLineCuList { get; set; } = [];

    public List<SceneObject> l_acuGDFCF { get; set; } = [];

    public List<SceneObject> r_acuGDFCF { get; set; } = [];

    public List<SceneObject> m_acuGDFCF { get; set; } = [];

    public List<SceneObject> l_acuBjd { get; set; } = [];

    public List<SceneObject> r_acuBJD { get; set; } = [];

    public List<SceneObject> m_acuBJD { get; set; } = [];

    public List<SceneObject> l_qiu { get; set; } = [];

    public List<SceneObject> r_qiu { get; set; } = [];

    public List<SceneObject> m_qiu { get; set; } = [];
}

/// <summary>The kinds of templates with an <see cref="ACUData"/>.</summary>
public static class AcuDataType
{
    public const string ACU = "ACU";
    public const string JinMoLian = "JinMoLian";
}
