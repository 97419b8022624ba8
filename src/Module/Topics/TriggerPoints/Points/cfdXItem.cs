using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A cross of a trigger point, with its looks.</summary>
[InTemplates]
public sealed class cfdXItem : Component
{
    public cfdParentCtrl? ParentCtrl { get; set; }

    public Material? normalMat { get; set; }

    /// <summary>While its trigger point is chosen.</summary>
    public Material? highMat { get; set; }
}
