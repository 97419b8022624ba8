/*
 * Dresses the part's mesh renderers in the materials of a look and keeps the flags and the state
 * number in step. The looks that the part brings go through PutOn, which picks the set or the
 * single material, repairs failed shaders and lets SetOnRenderers assign the result; most flags
 * change only if that succeeds. The cursor colour and the red tint go straight to SetOnRenderers
 * and leave the flags alone, so the look beneath can be worked out again from the _current types.
 * Those types are shared with the operations, which decide what look is due.
 */
using System.Numerics;
using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The materials of each look.</summary>
public sealed partial class Model
{
    private const string MouseMaterial = "Materials/GreenMaterial";
    private List<MatShaderItem>? shaderDic;

    /// <summary>The box around what is drawn of the part, or would be if it were shown; a part that moves has a second surface, which is switched off.</summary>
    public Box WorldBox
    {
        get
        {
            // Starts from the empty box, which remains if no renderer counts; Middle then falls
            // back to the object's position.
            Box box = Box.Empty;
            foreach (Component component in Object.Components)
            {
                box = component is MeshRenderer drawn && (drawn.IsOn || !isActive) ? box.With(drawn.WorldBox) : box;
            }

            return box;
        }
    }

    /// <summary>In the world; the object itself may stand anywhere.</summary>
    public Vector3 Middle => WorldBox is { IsEmpty: false } box ? box.Centre : Place.Position;

    private IEnumerable<MeshRenderer> OwnRenderers => Object.Components.OfType<MeshRenderer>();

    /// <summary>The part's own materials; highlight, translucency and dye are forgotten.</summary>
    public void setNormalMat()
    {
        // A part without a mesh leaves here with its flags and dye unchanged.
        if (!OwnRenderers.Any())
        {
            return;
        }

        // The result isn't checked: the flags below are cleared even when the part brings no
        // normal materials.
        PutOn(normalMats, normalMat);
        isTranslucent = isSeleted = false;
        _currentDyeType = ModelDyeType.None;
        _currentSelectType = ModelSelectType.None;
        _currentTransType = ModelTransType.None;
    }

    /// <summary>
    /// Because setNormalMat also clears the dye, a caller that wants the dye back has to use
    /// RestoreBaseLook instead. The state number follows isActive here, not _currentVisibleType.
    /// </summary>
    public void BecomeNormal()
    {
        setNormalMat();
        SwitchOutline(true);
        current_state_index = isActive ? PartState.Shown : PartState.Hidden;
    }

    /// <summary>
    /// Without translucent materials the part keeps its former look and state. With them it is also
    /// shown, even if it was hidden before.
    /// </summary>
    public void BecomeTranslucent()
    {
        if (PutOn(translucentMats, translucentMat))
        {
            isSeleted = false;
            isTranslucent = true;
            _currentTransType = ModelTransType.Transparent;
            BecomeSingleDisplay();
            current_state_index = PartState.Translucent;
        }
    }

    public void BecomeHight()
    {
        // isBackground holds back only a part with a single material; one with a material for each
        // piece passes regardless.
        bool mayLightUp = isMultiMat || !isBackground;
        if (mayLightUp && PutOn(highlightMats, highlightMat))
        {
            // The outline goes off under a highlight, and BecomeNormal switches it on again.
            SwitchOutline(false);
            SetSelectState();
        }
    }

    /// <summary>The flags of a highlight, without its materials.</summary>
    public void SetSelectState()
    {
        isTranslucent = false;
        _currentSelectType = ModelSelectType.Highlight;
        isSeleted = true;
        current_state_index = PartState.Highlighted;
    }

    /// <summary>
    /// Needs both a translucent and a highlight material, even when the part brings a ready
    /// combination. It sets the two flags but not _currentSelectType and _currentTransType; callers
    /// set those themselves, or a later cancel would find nothing to take away.
    /// </summary>
    public void BecomeHightAndTranslucent()
    {
        bool hasBoth = isMultiMat
            ? translucentMats.Length > 0 && highlightMats.Length > 0
            : translucentMat is not null && highlightMat is not null;
        if (!hasBoth)
        {
            return;
        }

        if (!PutOn(highlightTranslucentMats, highlightTranslucentMat))
        {
            // Reached when no ready combination could be put on. The check above guarantees at
            // least one element, so mixed[0] exists; PutOn then uses the array or that element,
            // according to isMultiMat.
            Material[] mixed = isMultiMat
                ? [.. translucentMats.Select(Mixed)]
                : [Mixed(highlightMat!, translucentMat!)];
            PutOn(mixed, mixed[0]);
        }

        isTranslucent = isSeleted = true;
        current_state_index = PartState.HighlightedTranslucent;
    }

    public void BecomeJKHigh() => PutOnDye(ModelDyeType.DyeJk);

    public void BecomeYDHigh() => PutOnDye(ModelDyeType.DyeYd);

    public void BecomeWDHigh() => PutOnDye(ModelDyeType.DyeWd);

    public void BecomeXTHigh() => PutOnDye(ModelDyeType.DyeXt);

    public void BecomeYCHigh() => PutOnDye(ModelDyeType.DyeYc);

    public void BecomeSDHigh() => PutOnDye(ModelDyeType.DyeSd);

    /// <summary>
    /// Leaves the flags and types as they are, which is how CancelOverCursor finds its way back to
    /// the former look.
    /// </summary>
    public void BecomeMouseColor()
    {
        if (BuiltIn.Load<Material>(MouseMaterial) is { } green)
        {
            SetOnRenderers([green.Copy()]);
        }
    }

    public void ChangeMaterial(Material material)
    {
        if (Object.Get<MeshRenderer>() is { } renderer)
        {
            renderer.Material = material;
        }
    }

    public void ChangeChoseColor(Colour colour) => SetColour("_ChooseColor", colour);

    public void ChangeResColor(Colour colour) => SetColour("_ResponseColor", colour);

    public void ChangeHightColor(Colour colour) => SetColour("_SelectedColor", colour);

    /// <summary>Tints the part red and hands over the material that does it.</summary>
    public void BecomeRed(out Material? material)
    {
        // Works on a copy so that the tint doesn't reach the material that the part came with. The
        // result is null when there is no renderer or its material is missing.
        material = OwnRenderers.FirstOrDefault()?.Material?.Copy();
        if (material is not null)
        {
            material.Colour = new Colour(0.8f, 0, 0);
            SetOnRenderers([material]);
        }
    }

    /// <summary>Takes the answer of a material that was loaded for this part.</summary>
    public void LoadNormalComplete(Task<Material> load)
    {
        // Result is read only after success, so this never waits. A load that failed or was
        // cancelled is logged, and one still running is passed over.
        if (load.IsCompletedSuccessfully)
        {
            normalMat = load.Result;
            setNormalMat();
        }
        else if (load.IsCompleted)
        {
            kelto_log.error_log("normal mat load failed.");
        }
    }

    /// <summary>
    /// Acts only on a material whose shader is the error shader. A blank shaderName stops the
    /// repair before the list is consulted, so the list works only together with a fallback name.
    /// </summary>
    public void FixMaterialShaderIfError(Material? material, string shaderName)
    {
        if (material is null || material.Shader.Name != Shader.ErrorName || string.IsNullOrWhiteSpace(shaderName))
        {
            return;
        }

        // An entry for this material's name wins over the general fallback. If the chosen shader
        // can't be found either, the material stays as it is.
        string name = ShaderNames.Find(item => item.MatName == material.Name)?.ShaderName ?? shaderName;
        if (Shader.Find(name) is { } found)
        {
            material.Shader = found;
        }
    }

    public void FixMaterialsShaderIfError(Material?[] materials, string shaderName)
    {
        foreach (Material? material in materials)
        {
            FixMaterialShaderIfError(material, shaderName);
        }
    }

    /// <summary>
    /// Read at the first repair and kept, so a later change of shaderDicTxt has no effect.
    /// </summary>
    private List<MatShaderItem> ShaderNames
    {
        get
        {
            if (shaderDic is null)
            {
                shaderDic = [];
                if (shaderDicTxt.Length > 0)
                {
                    Guard.Run(Object.Name, () => shaderDic = JsonSerializer.Deserialize<List<MatShaderItem>>(shaderDicTxt)!);
                }
            }

            return shaderDic;
        }
    }

    /// <summary>
    /// Takes red, green and blue from the first material and the alpha from the second: a highlight
    /// of (1, 0.5, 0) over an alpha of 0.3 gives (1, 0.5, 0, 0.3). The copy leaves both sources
    /// unchanged.
    /// </summary>
    private static Material Mixed(Material colour, Material alpha)
    {
        Material mixed = alpha.Copy();
        mixed.Colour = colour.Colour with { A = alpha.Colour.A };
        return mixed;
    }

    private static string Without(string name, string ending) =>
        name.EndsWith(ending, StringComparison.Ordinal) ? name[..^ending.Length] : name;

    /// <summary>A translucent material in the colour of the highlight that belongs to the same piece.</summary>
    private Material Mixed(Material translucent)
    {
        // Pieces are matched by name without the ending: "Rib_T" and "Rib_H" both become "Rib". A
        // piece without a matching highlight keeps its plain translucent material.
        string piece = Without(translucent.Name, "_T");
        Material? highlight = Array.Find(highlightMats, material => Without(material.Name, "_H") == piece);
        return highlight is null ? translucent : Mixed(highlight, translucent);
    }

    private void PutOnDye(ModelDyeType dye)
    {
        bool isOn = dye switch
        {
            ModelDyeType.DyeJk => PutOn(jkhighlightMats, jkhighlightMat),
            ModelDyeType.DyeYd => PutOn(ydhighlightMats, ydhighlightMat),
            ModelDyeType.DyeWd => PutOn(wdhighlightMats, wdhighlightMat),
            ModelDyeType.DyeXt => PutOn(xthighlightMats, xthighlightMat),
            ModelDyeType.DyeYc => PutOn(ychighlightMats, ychighlightMat),
            ModelDyeType.DyeSd => PutOn(sdhighlightMats, sdhighlightMat),
            _ => false,
        };
        // Clears the two flags but not the select and translucency types, so callers check those
        // first if a highlight or translucency should stay on top.
        if (isOn)
        {
            isTranslucent = isSeleted = false;
            _currentDyeType = dye;
        }
    }

    /// <summary>False when the part doesn't bring the materials or has nothing to wear them.</summary>
    private bool PutOn(Material[] several, Material? single)
    {
        // A missing single material becomes an empty array, so both kinds of part fail the same
        // length check below.
        Material[] materials = isMultiMat ? several : single is null ? [] : [single];
        if (materials.Length == 0)
        {
            return false;
        }

        FixMaterialsShaderIfError(materials, normalShaderName);
        return SetOnRenderers(materials);
    }

    /// <summary>
    /// Gives each renderer of the object the same array. The result tells whether there was a
    /// renderer at all, not whether anything changed.
    /// </summary>
    private bool SetOnRenderers(Material[] materials)
    {
        bool hasAny = false;
        foreach (Component component in Object.Components)
        {
            if (component is MeshRenderer renderer)
            {
                hasAny = true;
                // Skips the assignment when the renderer already wears these materials in this
                // order.
                if (!renderer.Materials.AsSpan().SequenceEqual(materials))
                {
                    renderer.Materials = materials;
                }
            }
        }

        // Direct children that carry a CullFaceVectorMono are told of the new materials too, but
        // don't count towards the result.
        for (int i = 0; i < Object.Children.Count; i++)
        {
            Object.Children[i].Get<CullFaceVectorMono>()?.Follow(this, materials);
        }

        return hasAny;
    }

    /// <summary>
    /// Reaches only the first material of the first renderer; further pieces keep their colour.
    /// </summary>
    private void SetColour(string property, Colour colour)
    {
        if (OwnRenderers.FirstOrDefault() is { } renderer)
        {
            renderer.OwnMaterials()[0]?.SetColour(property, colour);
        }
    }

    private void SwitchOutline(bool isOn)
    {
        if (Object.Get<Outline>() is { } outline)
        {
            outline.IsOn = isOn;
        }
    }

    private sealed record MatShaderItem(string MatName, string ShaderName);
}
