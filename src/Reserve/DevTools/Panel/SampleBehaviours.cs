using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A row of three sample switches.</summary>
public sealed class SimulationTest : Component
{
    public UIToggleManager? toggleManager { get; set; }

    public void CreateToggles() => toggleManager?.CreateUIToggleGroup(
        toggleManager.Object,
        [.. ((string[])["第1页，的撒嘎嘎爱国", "第2页，的撒嘎嘎爱国", "第3页，的撒嘎嘎爱国"])
            .Select((title, i) => new ToggleDefinition { data = i + 1, title = title })],
        chosen => kelto_log.kelto_write_log($"click toggle index :{chosen.data} "));
}

/// <summary>Lights up the area of a muscle's end by a mask over the bones' texture.</summary>
public sealed class NewQZDTest : Component
{
    private const float Side = 2048;

    public SceneObject? obj { get; set; }

    public string textName { get; set; } = "";

    /// <summary>The area in pixels, from the upper left.</summary>
    public float x { get; set; }

    public float y { get; set; }

    public float width { get; set; }

    /// <summary>Every object that wears the material changes with it.</summary>
    public void ChangeSelectColor()
    {
        if (Worn is { } material)
        {
            material.SetTexture("_MaskTex", BuiltIn.Load<Texture>("QZD_Maps/" + textName));
            material.SetVector("_StartPoint", new Vector4(x, Side - width - y, x + width, Side - y) / Side);
            material.SetFloat("_Scale", Side / width);
        }
    }

    public void ResetSelectColor()
    {
        if (Worn is { } material)
        {
            material.SetTexture("_MaskTex", null);
            material.SetVector("_StartPoint", Vector4.Zero);
            material.SetFloat("_Scale", 0);
        }
    }

    private Material? Worn => obj.Alive()?.Get<MeshRenderer>()?.Material;
}
